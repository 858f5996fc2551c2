export interface TabItem {
  label?: string
  /** Shown as a badge unless it is 0. */
  num?: number | string | null
}
