import { showToast } from './feedback'

/** For a part of the app that is fetched when first needed: the user is told when it can't be had. */
export function loadPart<Part>(part: Promise<Part>): Promise<Part> {
  return part.catch((failure: unknown) => {
    void showToast('页面打开失败，请检查网络后重试')
    throw failure
  })
}
