import { build, createServer, preview, type Plugin } from 'vite'

const throwing = (text: string) => `throw new Error(${JSON.stringify(text)})`

/** A file that is half written fails the pages that need it, not the whole build. */
function forgiving(): Plugin {
  const missing = '\0missing:'
  return {
    name: 'app-forgiving',
    enforce: 'post',
    configResolved({ plugins }) {
      const vue = plugins.find(({ name }) => name === 'vite:vue')!
      const hook = vue.transform as { handler(code: string, id: string, options: unknown): unknown }
      const compile = hook.handler
      hook.handler = async function (code, id, options) {
        try {
          return await compile.call(this, code, id, options)
        } catch (error) {
          return id.includes('type=style') ? '' : throwing(`${id}: ${(error as Error).message}`)
        }
      }
    },
    resolveId: (source) => (/^(@\/|\.|\/)/.test(source) ? `${missing}${source} does not exist` : undefined),
    load: (id) => (id.startsWith(missing) ? throwing(id.slice(1)) : undefined),
  }
}

/** The app as it is now, with Vue's warnings, in one script. */
async function buildDraft(outDir: string) {
  process.env.NODE_ENV = 'development'
  await build({
    mode: 'development',
    logLevel: 'error',
    plugins: [forgiving()],
    build: {
      outDir,
      target: 'esnext',
      minify: false,
      cssCodeSplit: false,
      reportCompressedSize: false,
      rolldownOptions: {
        shimMissingExports: true,
        output: { codeSplitting: false, strictExecutionOrder: true },
      },
    },
  })
}

/** Compiles each module when it is asked for: quick for a page or two. Another server's port is passed over. */
export async function serveSources() {
  process.env.STEADY = '1'
  return (await createServer({ logLevel: 'error', server: { strictPort: false } })).listen()
}

/** For many pages: from one script a page opens for a third of the work that hundreds of modules cost. */
export async function serveDraft() {
  const outDir = `.cache/draft-${process.env.PORT}`
  try {
    await buildDraft(outDir)
  } catch {
    // The fault may lie in a file that these pages don't use; if they do, they will tell.
    return serveSources()
  }
  return preview({ logLevel: 'error', build: { outDir }, preview: { strictPort: false } })
}
