import { runnerImport, type Connect, type Plugin } from 'vite'

type Demo = typeof import('../demo-server/index')

/** The demo server as it is now, untouched by the plugins of the app and of the test runner. */
async function loadDemo() {
  const { module } = await runnerImport<Demo>(`${import.meta.dirname}/../demo-server/index.ts`, {
    configFile: false,
    resolve: { alias: { '@': `${import.meta.dirname}/../src` } },
  })
  return module
}

/** Serves the demo server beside the app, in one process: in development, in tests and with the built app. */
export function demoServer(): Plugin {
  return {
    name: 'app-demo-server',
    configureServer(server) {
      let loaded: Promise<Demo> | undefined
      // Only a server that watches the files takes the demo server anew after a change.
      const demo = () =>
        server.config.server.watch === null
          ? (loaded ??= loadDemo())
          : (server.ssrLoadModule('/demo-server/index.ts') as Promise<Demo>)
      server.middlewares.use((request, response, next) => {
        demo()
          .then(({ handle }) => handle(request, response, next))
          .catch(next)
      })
    },
    async configurePreviewServer(server) {
      // On a busy machine a test's request could meet a connection that is just being closed for idleness.
      Object.assign(server.httpServer, { keepAliveTimeout: 600_000 })
      server.middlewares.use((await loadDemo()).handle as Connect.NextHandleFunction)
    },
  }
}
