import type * as api from '../../src/api/car-control'
import type { Answers } from '../core/types'

/** The keys are on the customers' phones, which nobody plays here. */
export default {
  '/V5/carControl/interceptRefControl': () => null,
  '/V5/carControl/ReCarKey': () => null,
} satisfies Answers<typeof api>
