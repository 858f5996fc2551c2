/*
 * Reports an import, static, lazy or re-exporting, that leads from one first-level folder of
 * src/pages into another.
 */
import { dirname, join, relative, sep } from 'node:path'

const source = join(import.meta.dirname, '../src')

function areaOf(file) {
  const [room, area] = relative(source, file).split(sep)
  return room === 'pages' ? area : undefined
}

/** A lint rule: one area of src/pages (a folder of its first level) imports nothing from another. */
export const areasApart = {
  create(context) {
    function check({ source: name }) {
      // An export without a source and a computed import have no string to judge, and package
      // names match neither prefix.
      if (typeof name?.value !== 'string' || !/^(@\/|\.)/.test(name.value)) return
      const area = areaOf(
        name.value.startsWith('@/')
          ? join(source, name.value.slice(2))
          : join(dirname(context.filename), name.value),
      )
      // Targets outside pages have no area and pass.
      if (!area || area === areaOf(context.filename)) return
      context.report({
        node: name,
        message: `What pages/${area} shares with other areas lies in src/components.`,
      })
    }
    return { 'ImportDeclaration, ImportExpression, ExportNamedDeclaration, ExportAllDeclaration': check }
  },
}
