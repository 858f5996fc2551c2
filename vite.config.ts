import vue from '@vitejs/plugin-vue'
import components from 'unplugin-vue-components/vite'
import { defineConfig, type UserConfig } from 'vite'
import { chunkGroups } from './build/chunks.ts'
import { demoServer } from './build/demo.ts'
import { packageImports } from './build/packages.ts'
import { pages } from './build/pages.ts'
import { rpx } from './build/rpx.ts'
import { tagResolver, writeTagTypes } from './build/tags.ts'
import manifest from './package.json' with { type: 'json' }

const port = Number(process.env.PORT || 5173)

process.env.VITE_APP_VERSION ??= manifest.version

/** What the app, its tests and the kit's page build with. */
export const shared: UserConfig = {
  base: './',
  plugins: [vue(), components({ dirs: [], dts: false, resolvers: [tagResolver()] }), pages()],
  resolve: { alias: { '@': `${import.meta.dirname}/src` } },
  css: { postcss: { plugins: [rpx()] } },
  define: {
    __VUE_OPTIONS_API__: false,
    __VUE_PROD_DEVTOOLS__: false,
  },
}

/**
 * For a server that lives as long as one run of tests or pictures: nothing may reload a page or reset the demo data
 * meanwhile. It watches no file, and bundles the packages at its start instead of when a page first asks for one.
 */
export const steady = (): UserConfig => ({
  server: { watch: null, hmr: false },
  optimizeDeps: { noDiscovery: true, include: packageImports() },
})

export default defineConfig(() => {
  writeTagTypes()
  const { server, optimizeDeps } = process.env.STEADY ? steady() : {}
  return {
    ...shared,
    plugins: [...shared.plugins!, demoServer()],
    // Several servers run from one checkout, and each locks its cache.
    cacheDir: `.cache/vite-${port}`,
    server: { ...server, port, strictPort: true, host: true },
    optimizeDeps,
    preview: { port, strictPort: true },
    build: {
      outDir: process.env.OUT_DIR || 'dist',
      emptyOutDir: true,
      // Web views on phones in the yard are often years old.
      target: ['chrome80', 'safari15'],
      modulePreload: { polyfill: false },
      rolldownOptions: { output: { codeSplitting: { groups: chunkGroups } } },
    },
  }
})
