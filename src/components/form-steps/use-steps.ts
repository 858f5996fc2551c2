import { computed, nextTick, reactive, ref, toValue, type MaybeRefOrGetter } from 'vue'
import { useForm, type FormOptions, type FormRef } from '@/hooks/use-form'
import { ignoreRefusal } from '@/hooks/use-submit'
import { useWhileOpen } from '@/hooks/use-while-open'
import { scrollPage, usePage } from '@/platform/pages'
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
    options,
  )

  return reactive({
    titles: list.map(({ title }) => title),
    active,
    rules: computed(() => toValue(step.value.rules) ?? {}),
    nextText: computed(() => step.value.nextText ?? '下一步'),
    ready,
    busy,
    next: () => (ready.value ? submit() : undefined),
    back: () => (busy.value ? undefined : goTo(active.value - 1)),
  })
}
