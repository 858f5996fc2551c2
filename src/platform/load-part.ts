import { showToast } from './feedback'

let underWay = 0

/** For a part of the app that is fetched when first needed: the user is told when it can't be had. */
export function loadPart<Part>(part: Promise<Part>): Promise<Part> {
  underWay++
  document.body.setAttribute('aria-busy', 'true')
  return part
    .catch((failure: unknown) => {
      void showToast('页面打开失败，请检查网络后重试')
      throw failure
    })
    .finally(() => --underWay || document.body.removeAttribute('aria-busy'))
}
