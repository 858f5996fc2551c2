import { shallowReactive } from 'vue'

export interface ToastOptions {
  title: string
  icon?: 'none' | 'success' | 'error'
  duration?: number
  /** Taps do nothing while it shows. */
  mask?: boolean
}

export interface ModalOptions {
  title?: string
  content?: string
  showCancel?: boolean
  cancelText?: string
  confirmText?: string
  confirmColor?: string
}

interface Question<Options, Answer> {
  options: Options
  answer: (value: Answer) => void
}

/** What the stage draws above all pages. */
export const feedback = shallowReactive({
  toast: undefined as (ToastOptions & { key: number }) | undefined,
  loading: undefined as { title?: string; mask?: boolean } | undefined,
  modals: [] as Question<ModalOptions, boolean>[],
  sheet: undefined as Question<{ items: string[]; title?: string }, number> | undefined,
})

let toastTimer: ReturnType<typeof setTimeout> | undefined
let toasts = 0

/** A new toast replaces the old one. Resolves when its time is over. */
export function showToast(toast: string | ToastOptions): Promise<void> {
  const options = typeof toast === 'string' ? { title: toast } : toast
  clearTimeout(toastTimer)
  feedback.toast = { ...options, key: ++toasts }
  const duration = options.duration ?? 2000
  toastTimer = setTimeout(() => (feedback.toast = undefined), duration)
  return new Promise((resolve) => setTimeout(resolve, duration))
}

export function hideToast() {
  clearTimeout(toastTimer)
  feedback.toast = undefined
}

/** The system's dialog. Resolves true on confirm, false on cancel or a back press. */
export function showModal(options: ModalOptions): Promise<boolean> {
  return new Promise((resolve) => {
    const modal = {
      options,
      answer(confirmed: boolean) {
        feedback.modals = feedback.modals.filter((item) => item !== modal)
        resolve(confirmed)
      },
    }
    feedback.modals = [...feedback.modals, modal]
  })
}

/** Resolves with the position of the chosen entry, -1 when none was chosen. */
export function showActionSheet(items: string[], title?: string): Promise<number> {
  feedback.sheet?.answer(-1)
  return new Promise((resolve) => {
    feedback.sheet = {
      options: { items, title },
      answer(index) {
        feedback.sheet = undefined
        resolve(index)
      },
    }
  })
}

export function showLoading(title?: string, mask = false) {
  feedback.loading = { title, mask }
}

export function hideLoading() {
  feedback.loading = undefined
}

const layers = new Set<() => void>()

/** A layer beneath the dialogs and over all pages: a back press closes it. The result is to be called when it has gone. */
export function coverPages(close: () => void) {
  layers.add(close)
  return () => void layers.delete(close)
}

/** Answers the uppermost question with "no", or closes the layer beneath. True when there was one. */
export function dismissFeedback(): boolean {
  const modal = feedback.modals[feedback.modals.length - 1]
  const close = [...layers].pop()
  if (feedback.sheet) feedback.sheet.answer(-1)
  else if (modal) modal.answer(false)
  else if (!close) return false
  else {
    layers.delete(close)
    close()
  }
  return true
}
