import { showToast } from '../feedback'
import type { ChooseFailure } from '../files'

let open = 0
let openedAt = 0

/** Marks the time that the user spends in a camera, gallery or file picker which the app itself opens. */
export async function inPicker<T>(choose: () => Promise<T>): Promise<T> {
  // It takes a moment to come up: a second tap must not open another one above it.
  if (open && performance.now() - openedAt < 1000) {
    throw { errMsg: 'choose:fail open already', cancelled: true } satisfies ChooseFailure
  }
  openedAt = performance.now()
  open++
  try {
    return await choose()
  } finally {
    open--
  }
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
