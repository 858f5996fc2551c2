import type { CardTone } from '@/vehicle-ui/components/card/tones'

/** By a bill's `payStatus`. */
export const billTones: Record<number, CardTone> = { 0: 'yellow', 1: 'blue', 9: 'gray' }
