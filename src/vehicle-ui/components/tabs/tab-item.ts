export interface TabItem {
  label?: string
  /** Shown as a badge unless it is the number 0; the text "0" is shown. */
  num?: number | string | null
}
