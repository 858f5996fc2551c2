/*
 * Maps the bare name of each section file to its loader.
 */
import type { Component } from 'vue'

const files = import.meta.glob<{ default: Component }>('./sections/*.vue')

export const sections = Object.fromEntries(
  Object.entries(files).map(([file, load]) => [file.replace(/^.*\/|\.vue$/g, ''), load]),
)
