import type { Component } from 'vue'
import { findPage } from 'virtual:pages'

/** A page that was open before opens again without a way through the browser's loader. */
const loaded = new Map<string, Component>()

export async function loadPage(path: string) {
  const page = loaded.get(path) ?? (await findPage(path))
  loaded.set(path, page)
  return page
}
