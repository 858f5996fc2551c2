/** Listeners take what the other end sends; both ends agree on the names. */
// eslint-disable-next-line @typescript-eslint/no-explicit-any
export type Listener = (...values: any[]) => void

/** One end of the line between a page and the page that it opened. */
export interface PageChannel {
  emit(name: string, ...values: unknown[]): void
  /** Messages sent before anybody listened are delivered now. */
  on(name: string, listener: Listener): void
}

class ChannelEnd implements PageChannel {
  other?: ChannelEnd
  private listeners = new Map<string, Listener[]>()
  private waiting: { name: string; values: unknown[] }[] = []

  emit(name: string, ...values: unknown[]) {
    this.other?.receive(name, values)
  }

  on(name: string, listener: Listener) {
    this.listeners.set(name, [...(this.listeners.get(name) ?? []), listener])
    const kept = this.waiting.filter((message) => message.name === name)
    this.waiting = this.waiting.filter((message) => message.name !== name)
    for (const { values } of kept) listener(...values)
  }

  private receive(name: string, values: unknown[]) {
    const listeners = this.listeners.get(name)
    if (listeners) for (const listener of listeners) listener(...values)
    else this.waiting.push({ name, values })
  }
}

export function createChannel(): { opener: PageChannel; page: PageChannel } {
  const opener = new ChannelEnd()
  const page = new ChannelEnd()
  opener.other = page
  page.other = opener
  return { opener, page }
}
