/** What the company offers and the user may do, for each kind of order. */
export interface OrderTabAccess {
  /** The company's record has been read. */
  epLoad: boolean
  shortOrder: boolean
  longOrder: boolean
  shortOrderOpen: boolean
  longOrderOpen: boolean
  shortOrderAdd: boolean
  longOrderAdd: boolean
}
