import { runnerImport, type Connect, type Plugin } from 'vite'

type Demo = typeof import('../demo-server/index')

/** Serves the demo server beside the app, in one process: in development, in tests and with the built app. */
export function demoServer(): Plugin {
  return {
    name: 'app-demo-server',
    configureServer(server) {
      server.middlewares.use((request, response, next) => {
        server
          .ssrLoadModule('/demo-server/index.ts')
          .then((demo) => (demo as Demo).handle(request, response, next))
          .catch(next)
      })
    },
    async configurePreviewServer(server) {
      const { module } = await runnerImport<Demo>(`${import.meta.dirname}/../demo-server/index.ts`, {
        configFile: false,
        resolve: { alias: { '@': `${import.meta.dirname}/../src` } },
      })
      server.middlewares.use(module.handle as Connect.NextHandleFunction)
    },
  }
}
