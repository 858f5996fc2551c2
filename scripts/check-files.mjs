import { createRequire } from 'node:module'
import { join } from 'node:path'
import { root } from './setup.mjs'

// The compiler's command checks all that a file imports, and through the tags that is half the app. Put together from
// the same parts, it can be asked about single files, and reads of the others only the types that those use.
const part = createRequire(createRequire(import.meta.url).resolve('vue-tsc'))
const ts = part('typescript')
const vue = part('@vue/language-core')
const { proxyCreateProgram } = part('@volar/typescript')

/** What holds for every file without being imported: the tags, the routes, the events. */
const declares = /(\.d|\/src\/routes|\/src\/config\/events)\.ts$/

const vueFiles = { extension: 'vue', isMixedContent: true, scriptKind: ts.ScriptKind.Deferred }

/** Prints the type errors in those of a project's files that lie at or below the paths. Tells how many files and errors. */
export function checkFiles(project, paths) {
  const config = join(root, project)
  const json = ts.readConfigFile(config, ts.sys.readFile).config
  const { options, fileNames } = ts.parseJsonConfigFileContent(json, ts.sys, root, {}, config, [], [vueFiles])
  const files = fileNames.filter((file) => paths.some((path) => `${file}/`.startsWith(`${path}/`)))
  if (!files.length) return { files: 0, errors: 0 }

  const { vueOptions } = vue.createParsedCommandLine(ts, ts.sys, config)
  const host = ts.createCompilerHost(options)
  host.jsDocParsingMode = ts.JSDocParsingMode.ParseForTypeErrors
  const program = proxyCreateProgram(ts, ts.createProgram, () => [
    vue.createVueLanguagePlugin(ts, options, vueOptions, (id) => id),
  ])({
    host,
    rootNames: [...files, ...fileNames.filter((file) => declares.test(file))],
    options: { ...options, allowNonTsExtensions: true },
  })
  const errors = files.flatMap((file) => {
    const source = program.getSourceFile(file)
    return [...program.getSyntacticDiagnostics(source), ...program.getSemanticDiagnostics(source)]
  })
  process.stdout.write(ts.formatDiagnostics(errors, host))
  return { files: files.length, errors: errors.length }
}
