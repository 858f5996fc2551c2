import { post, type Id } from './post'

/** An order of either kind: `refType` 1 short-term, 2 long-term. */
interface OrderReference {
  refType: 1 | 2
  refId: Id
  refCode?: string
}

/** The customer's phone no longer opens the car. */
export const carControlInterceptRefControl = post('/V5/carControl/interceptRefControl')<OrderReference, null>
/** Sends the key to the customer's phone again. */
export const carControlReCarKey = post('/V5/carControl/ReCarKey')<OrderReference, null>
