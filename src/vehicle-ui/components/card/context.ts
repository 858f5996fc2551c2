import type { InjectionKey } from 'vue'

/** Opens the card around a component, and the cards around that. */
export const unfoldKey: InjectionKey<() => void> = Symbol('ve-card')
