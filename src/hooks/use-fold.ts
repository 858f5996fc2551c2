import { reactive } from 'vue'
import { scroll2el } from '@/utils/scroll2el'

/** One foldable card of a form. */
export interface FoldGroup {
  key: string
  /** Paths of the fields in the card; without any list, validation leaves the card alone. */
  props?: string[]
}

/** Which cards of a form are open; `foldStatus[key]` is bound to a card's `initFold`. */
export function useFold(groups: FoldGroup[]) {
  const foldStatus = reactive<Record<string, boolean>>(
    Object.fromEntries(groups.map(({ key }) => [key, true])),
  )

  /** Opens the cards that hold an error, closes the others and scrolls to the first message. */
  function foldValidate(errors?: readonly { field: string }[], scroll = true) {
    if (!errors?.length) return
    for (const { key, props } of groups) {
      if (props) foldStatus[key] = props.some((path) => errors.some(({ field }) => path.includes(field)))
    }
    if (scroll) void scroll2el('.ve-form-item__body__right__message')
  }

  /** Adds a card that comes with loaded data; `value` says whether it starts open. */
  function foldAddItem({ value, ...group }: FoldGroup & { value: boolean }) {
    groups.push(group)
    foldStatus[group.key] = value
  }

  return { foldStatus, foldValidate, foldAddItem }
}
