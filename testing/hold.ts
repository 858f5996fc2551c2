import { onTestFinished, vi } from 'vitest'

/** Keeps the answer to the next call of a path from the app. The result lets it arrive, and waits until it has. */
export function holdAnswer(path: string) {
  const { fetch } = window
  const restore = () => void (window.fetch = fetch)
  onTestFinished(restore)
  let deliver: ((answer: Response) => void) | undefined
  let text: Promise<string> | undefined
  window.fetch = (address, options) => {
    if (!String(address).endsWith(path)) return fetch(address, options)
    restore()
    text = fetch(address, options).then((answer) => answer.text())
    return new Promise((resolve) => (deliver = resolve))
  }
  return async function release() {
    await vi.waitUntil(() => deliver)
    const body = await text!
    deliver!(Object.assign(new Response(), { text: async () => body }))
    await new Promise((resolve) => setTimeout(resolve))
  }
}

/** Keeps an upload or a download from starting, after `passing` others, until it is released. */
export function holdTransfer(passing = 0) {
  const { send } = XMLHttpRequest.prototype
  const restore = () => void (XMLHttpRequest.prototype.send = send)
  onTestFinished(restore)
  let held: { transfer: XMLHttpRequest; start: () => void } | undefined
  XMLHttpRequest.prototype.send = function (body) {
    if (passing-- > 0) return send.call(this, body)
    restore()
    held = { transfer: this, start: () => send.call(this, body) }
  }
  const begun = async () => (await vi.waitUntil(() => held)).transfer
  return { begun, release: () => begun().then(() => held!.start()) }
}
