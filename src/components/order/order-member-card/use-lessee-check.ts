import { shallowRef, type Ref, type WatchSource } from 'vue'
import type { FormRef } from '@/hooks/use-form'
import { useWhileOpen } from '@/hooks/use-while-open'
import type { useLessee } from './use-lessee'

type Card = Pick<ReturnType<typeof useLessee>, 'waitMemberPhoneFetchingDone'>

/**
 * A form with the customer card, checked only once it is known whose phone it holds: the lookup may still change the
 * lessee, or empty their name. After a failed lookup the form doesn't pass.
 */
export function useLesseeCheck(
  form: FormRef,
  card: Readonly<Ref<Card | null>>,
  dialogShown?: WatchSource<boolean>,
) {
  const whileOpen = useWhileOpen(dialogShown)
  return shallowRef<NonNullable<FormRef['value']>>({
    async validate(report) {
      // The tap on the button may be what leaves the phone's field and starts the lookup.
      await whileOpen(new Promise((resolve) => setTimeout(resolve)))
      const known = await whileOpen(new Promise<boolean>(card.value!.waitMemberPhoneFetchingDone))
      return known && whileOpen(form.value!.validate(report))
    },
  })
}
