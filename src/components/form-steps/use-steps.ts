import { computed, nextTick, reactive, ref, shallowRef, toValue, type MaybeRefOrGetter } from 'vue'
import { useForm, type FormOptions, type FormRef } from '@/hooks/use-form'
import { ignoreRefusal } from '@/hooks/use-submit'
import { useWhileOpen } from '@/hooks/use-while-open'
import { scrollPage, usePage } from '@/platform/pages'
import { scroll2el } from '@/utils/scroll2el'
import type { FormRules } from '@/vehicle-ui/components/form/rules'

export interface Step {
  title: string
  /** The only rules in force while the step is shown. */
  rules?: MaybeRefOrGetter<FormRules>
  /** On the button that leads on: "下一步 去完善费用信息". */
  nextText?: string
  /** While this doesn't hold, that button (on the last step "完成") is pale and does nothing. */
  ready?(): unknown
  /** After the rules have passed. The step stays when it answers false or is refused. */
  beforeNext?(): unknown
  /** Each time the step has been reached from the one before, and drawn. */
  onEnter?(): unknown
}

export type Steps = ReturnType<typeof useSteps>

/** A form in steps, drawn by `<form-steps>`. The form takes `steps.rules`; each step's cards stay alive by `v-show`. */
export function useSteps(form: FormRef, list: Step[], options?: Pick<FormOptions, 'needs'>) {
  const page = usePage()
  const whileOpen = useWhileOpen()
  const active = ref(0)
  const step = computed(() => list[active.value]!)
  /** The earlier step that is being checked again. */
  const checked = shallowRef<Step>()
  const ready = computed(() => !step.value.ready || !!step.value.ready())

  function goTo(index: number) {
    active.value = index
    scrollPage(page, 0, 200)
  }

  const { busy, submit } = useForm(
    form,
    async () => {
      if ((await whileOpen(step.value.beforeNext?.())) === false) return
      goTo(active.value + 1)
      // What the step loads doesn't hold back its buttons.
      void nextTick().then(step.value.onEnter).catch(ignoreRefusal)
    },
    { ...options, step: true },
  )

  /**
   * For the page to ask before it sends: an answer that came late may have changed an earlier step since it was left.
   * Leads back to the step with the error.
   */
  async function recheck() {
    for (const earlier of list.slice(0, active.value)) {
      checked.value = earlier
      const valid = await whileOpen(form.value!.validate())
      checked.value = undefined
      if (valid) continue
      active.value = list.indexOf(earlier)
      void scroll2el('.ve-form-item__body__right__message')
      return false
    }
    return true
  }

  return reactive({
    titles: list.map(({ title }) => title),
    active,
    rules: computed(() => toValue((checked.value ?? step.value).rules) ?? {}),
    nextText: computed(() => step.value.nextText ?? '下一步'),
    ready,
    busy,
    recheck,
    next: () => (ready.value ? submit() : undefined),
    back: () => (busy.value ? undefined : goTo(active.value - 1)),
  })
}
