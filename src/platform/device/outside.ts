import { feedback, showToast } from '../feedback'
import type { ChooseFailure } from '../files'
import { isAsking } from './ask-for-files'
import { isNative } from './native'

let open = 0
let openedAt = 0
let unanswered = false

/** Marks the time that the user spends in a camera, gallery or file picker which the app itself opens. */
export async function inPicker<T>(choose: () => Promise<T>): Promise<T> {
  // It takes a moment to come up: a second tap must not open another one above it.
  if (open && performance.now() - openedAt < 1000) {
    throw { errMsg: 'choose:fail open already', cancelled: true } satisfies ChooseFailure
  }
  // An iPhone hands what it still makes ready to the chooser that was opened last, and that one's own choice to nobody.
  if (unanswered) {
    void showToast('正在处理所选文件，请稍候')
    throw { errMsg: 'choose:fail still busy', cancelled: true } satisfies ChooseFailure
  }
  openedAt = performance.now()
  open++
  try {
    const choice = choose()
    if (isNative) {
      unanswered = true
      const goOn = () => void (unanswered = false)
      chooserAnswered(choice).then(goOn, goOn)
    }
    return await choice
  } finally {
    open--
  }
}

/**
 * For a form that waits until what the user chose is ready: a phone or a browser works on it after the chooser has
 * closed. Some never say that they were closed, but a touch shows it. A phone then has another minute, or this rejects.
 */
export function chooserAnswered(choice: Promise<unknown>) {
  return new Promise<unknown>((resolve, reject) => {
    choice.then(resolve, (failure: ChooseFailure) => (failure.cancelled ? resolve : reject)(failure))
    function onTouch() {
      // It opens from there.
      if (feedback.sheet) return
      document.removeEventListener('pointerdown', onTouch, true)
      if (isNative) setTimeout(reject, 60_000)
      // A browser hands the files over as it closes.
      else if (isAsking()) resolve(undefined)
    }
    document.addEventListener('pointerdown', onTouch, true)
  })
}

let leavesBefore = 0

/** For a screen of the system that does not tell when it closes: the app is about to go behind it. */
export const expectErrand = () => void (leavesBefore = performance.now() + 3000)

/** If the app goes out of sight now, it is behind something that it has opened for a form. */
export const onErrand = () => open > 0 || performance.now() < leavesBefore

/** Not every gallery keeps to the number that it is given. */
export function atMost<T>(count: number, photos: T[]): T[] {
  if (photos.length > count) void showToast(`最多选择${count}张照片`)
  return photos.slice(0, count)
}
