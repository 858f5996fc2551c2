import type { Id } from '@/api/post'
import type { SelectorConfig } from '@/api/selector-config'
import type { SelectorOption, SelectorType } from '@/api/selector-config-table'
import { openPage } from '@/platform/pages'

/** What the chooser is asked. */
export interface SelectorInit<Type extends SelectorType = SelectorType> {
  type: Type
  /** Laid over the type's own entry, field by field. */
  config?: Partial<SelectorConfig>
  params?: Record<string, unknown>
  value?: Id | Id[] | null
  multiple?: boolean
  /** Gives the rows to offer, instead of asking the server; the chooser follows while they come. */
  outData?: () => readonly object[]
  /** Left out of what the server lists. */
  disabledValue?: Id | null
  required?: boolean
  /** Shows the action "新增车型", answered by `operationClick`. */
  operation?: boolean
}

interface SelectorAnswers<Type extends SelectorType> {
  /** With several choices: lists, and their texts joined by " | ". */
  selectorConfirm: (
    value: Id | Id[] | undefined,
    text: string | undefined,
    option: SelectorOption<Type> | SelectorOption<Type>[] | undefined,
  ) => void
  operationClick?: () => void
}

/** Opens the chooser; it closes by itself once it has answered. */
export async function openSelector<Type extends SelectorType>(
  init: SelectorInit<Type>,
  answers: SelectorAnswers<Type>,
  title?: string,
) {
  const channel = await openPage('/pages/utils/selector', { title }, { ...answers })
  channel.emit('selectorInit', init)
}
