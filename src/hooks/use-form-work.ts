import { nextTick, onScopeDispose } from 'vue'
import { showToast } from '@/platform/feedback'
import type { HttpAnswer } from '@/platform/http'
import { usePage, type Page } from '@/platform/pages'
import { currentPress, secondTap } from '@/platform/press'

type Ask = () => Promise<unknown>
type Stop = 'failed' | keyof typeof notices
type Change = 'replaced' | 'filled'

/** What a tap says that sends nothing. Of any other failure the user has been told. */
const notices = {
  unanswered: '网络异常,请稍后再试',
  replaced: '填写内容已自动更正，请核对后再提交',
  filled: '金额已自动填入，请核对后再提交',
}

interface PageWork {
  running: Set<Promise<unknown>>
  /** What failed, and whether the form can't be sent without it. */
  missing: Map<Ask, boolean>
  /** Called when the taps that wait may no longer send the form, and why. */
  waiting: Set<(stop: Stop) => void>
  /** The press that changed what the user must see before it is sent. */
  changed?: { press: number; how: Change }
  /** One for each number field: tells, once, whether the page has replaced what the user entered there. */
  entries: Set<() => boolean>
}

const pages = new WeakMap<Page, PageWork>()

function workOf(page: Page) {
  const work: PageWork = pages.get(page) ?? {
    running: new Set(),
    missing: new Map(),
    waiting: new Set(),
    entries: new Set(),
  }
  pages.set(page, work)
  return work
}

/**
 * What a form's button waits for: a lookup, a quote, a question to the user, whatever will still change the form.
 * `useSubmit`, and with it forms, steps and dialogs, waits by itself, and only then checks the rules.
 *
 *     const work = useFormWork()
 *     const answer = await work.during(findMember({ phone }))
 */
export function useFormWork() {
  const page = usePage()
  const work = workOf(page)
  let gone = false
  let newest: Ask | undefined
  onScopeDispose(() => (gone = true))

  function stopTaps(why: Stop) {
    if (!gone) for (const stop of [...work.waiting]) stop(why)
  }

  /**
   * A tap that waits for this sends nothing if it fails, or if it answers false, as a question does that the user
   * cancels; the next tap may. Give it the whole work, up to the last change of the form.
   */
  function during<Answer>(running: Promise<Answer>): Promise<Answer> {
    const watched: Promise<unknown> = running
      .then(
        (answer) => answer === false && stopTaps('failed'),
        (failure?: Partial<HttpAnswer>) =>
          stopTaps((failure?.statusCode ?? 200) === 200 ? 'failed' : 'unanswered'),
      )
      .finally(() => work.running.delete(watched))
    work.running.add(watched)
    return running
  }

  /** A question that failed may be asked again until the caller asks another one. */
  function askAnew<Answer>(ask: () => Promise<Answer>, isNeeded: boolean): Promise<Answer> {
    const asked: Ask = (newest = async () => {
      if (newest !== asked || gone) return undefined
      return during(ask()).catch((failure) => {
        work.missing.set(asked, isNeeded)
        throw failure
      })
    })
    return asked() as Promise<Answer>
  }

  function showFirst(how: Change) {
    work.changed = { press: currentPress(), how }
    stopTaps(how)
  }

  return {
    during,
    /** The same for what the form can't be sent without: after a failure the next tap asks again. */
    needed: <Answer>(ask: () => Promise<Answer>) => askAnew(ask, true),
    /** The same for what follows from a choice: after a failure it is asked for again once staff confirm one as it is. */
    wanted: <Answer>(ask: () => Promise<Answer>) => askAnew(ask, false),
    /**
     * For a control whose value was confirmed as it is: that replaces nothing, and asks for what was `wanted`. What is
     * `needed` may replace what staff have entered since, so it waits for the tap that sends, which tells them.
     */
    confirmed: () => askAgain(work, false),
    /** A text or a choice of the user was replaced: they must see that before it is sent. */
    replaced: () => showFirst('replaced'),
    /** The same for an amount of money that came late into a field that nobody had touched. */
    filled: () => showFirst('filled'),
    /** The same for a number field, by itself. */
    watchEntry(isReplaced: () => boolean) {
      work.entries.add(isReplaced)
      onScopeDispose(() => work.entries.delete(isReplaced))
    },
  }
}

function askAgain({ missing }: PageWork, needed: boolean) {
  for (const [ask, isNeeded] of [...missing]) {
    if (isNeeded !== needed) continue
    missing.delete(ask)
    ask().catch(() => undefined) // It has stopped the taps that wait, and will be asked for again.
  }
}

/** The second half of a double tap must not send what the first was stopped for. */
export const secondTapOver = () => new Promise((resolve) => setTimeout(resolve, secondTap))

/** Before a form is sent: says, once, that the page has put other numbers in the place of those that were entered. */
export function tellReplaced(page: Page): boolean {
  const replaced = [...workOf(page).entries].filter((isReplaced) => isReplaced())
  if (replaced.length) void showToast(notices.replaced)
  return replaced.length > 0
}

const isChange = (why?: Stop) => why === 'replaced' || why === 'filled'

/** Waits for the page's unfinished work. Tells whether the form is still what the user meant to send. */
export async function finishFormWork(page: Page): Promise<boolean> {
  const work = workOf(page)
  let stopped = (work.changed?.press === currentPress() ? work.changed.how : undefined) as Stop | undefined
  function stop(why: Stop) {
    // What was changed must be told, whatever fails beside it.
    if (isChange(why) || !isChange(stopped)) stopped = why
  }
  work.waiting.add(stop)
  askAgain(work, true)
  // What the tap has just changed may set work going too.
  await nextTick()
  while (work.running.size) {
    await Promise.all(work.running)
    // What follows from an answer may start more work.
    await new Promise((resolve) => setTimeout(resolve))
  }
  work.waiting.delete(stop)
  if (!stopped) return true
  if (stopped === 'unanswered') void showToast(notices.unanswered)
  // What is said now need not be said again.
  else if (stopped !== 'failed' && !tellReplaced(page)) void showToast(notices[stopped])
  await secondTapOver()
  return false
}
