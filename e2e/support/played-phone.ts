import { readFileSync, readdirSync } from 'node:fs'
import { join } from 'node:path'
import { expect, test as base, type App } from './app'

type System = 'android' | 'ios'

/** A call of the app to the phone, as the bridge hands it over. */
interface Call {
  callbackId: string
  pluginId: string
  methodName: string
  options: { eventName?: string; callbackId?: string }
}

/** What a played plugin is told; each method knows its own options. */
interface Options {
  [name: string]: string
}

declare global {
  /** Reports an event of a plugin to the app ("App.backButton"). */
  var reportEvent: (name: string, data: object) => void
  var Capacitor: { fromNative(result: object): void }
}

const bridge = readFileSync(
  'node_modules/@capacitor/android/capacitor/src/main/assets/native-bridge.js',
  'utf8',
)

const plugin = {
  android: {
    name: /@CapacitorPlugin\(\s*name = "(\w+)"|@CapacitorPlugin[^]*?\bclass (\w+)/,
    method: /@PluginMethod[^{]*?(?:void|fun) (\w+)\(/g,
  },
  ios: {
    name: /(?:jsName = |CAP_PLUGIN\(\w+, )"(\w+)"/,
    method: /(?:(?:CAPPluginMethod|\.init)\((?:name: "|selector: #selector\()|CAP_PLUGIN_METHOD\()(\w+)/g,
  },
}
const inherited = ['removeListener', 'checkPermissions', 'requestPermissions']

/** The names that the native sources answer to: a call that no native side has fails, as it would on the phone. */
function pluginHeaders(system: System) {
  const source = new RegExp(`(^|/)${system}/(?!.*Tests?/).*\\.(java|kt|swift|m)$`)
  return ['node_modules/@capacitor', 'node_modules/@capawesome', 'phone'].flatMap((folder) =>
    (readdirSync(folder, { recursive: true }) as string[])
      .filter((file) => source.test(file))
      .flatMap((file) => {
        const text = readFileSync(join(folder, file), 'utf8')
        const name = plugin[system].name.exec(text)?.slice(1).find(Boolean)
        const own = [...text.matchAll(plugin[system].method)].map(([, method]) => method!)
        const methods = [...own, ...inherited].map((method) => ({ name: method, rtype: 'promise' }))
        return name ? { name, methods: [...methods, { name: 'addListener' }] } : []
      }),
  )
}

/**
 * Stands where the phone's native code would, beneath Capacitor's own bridge. Each call becomes a request, so that a
 * scenario waits for it, or holds its answer, like any other. Runs in the browser, and uses nothing from outside itself.
 */
function playNative(system: System, headers: unknown) {
  const listeners = new Map<string, Call>()

  async function receive(call: Call) {
    const { pluginId, methodName, options, callbackId } = call
    if (methodName === 'addListener') return void listeners.set(callbackId, call)
    if (methodName === 'removeListener') return void listeners.delete(options.callbackId!)
    if (pluginId === 'Console') return
    const body = JSON.stringify(options)
    const answer = await fetch(`/native/${pluginId}.${methodName}`, { method: 'POST', body })
    Capacitor.fromNative({ ...call, ...JSON.parse(await answer.text()) })
  }

  const port = {
    postMessage: (call: Call | string) => void receive(typeof call === 'string' ? JSON.parse(call) : call),
  }
  Object.assign(window, {
    Capacitor: { PluginHeaders: headers },
    WEBVIEW_SERVER_URL: location.origin,
    ...(system === 'android' ? { androidBridge: port } : { webkit: { messageHandlers: { bridge: port } } }),
    reportEvent(name: string, data: object) {
      for (const call of listeners.values())
        if (`${call.pluginId}.${call.options.eventName}` === name)
          Capacitor.fromNative({ ...call, success: true, save: true, data })
    },
  })
}

const picture: Buffer = readFileSync('public/static/images/id_card1.png')
const nothing = () => undefined
const pathOf = (uri: string) => decodeURI(uri.replace('file://', ''))

/** What a plugin rejects with. */
const refusal = (message: string, code?: string, more?: object) => ({
  message,
  code,
  data: { code, message, ...more },
})

/** The app's phone. Its plugins answer as their native sources do, with the demo server behind them. */
export class PlayedPhone {
  /** All that outlives the app. */
  readonly preferences = new Map<string, string>()
  /** What the user has refused for good: the system asks no more. Storage is a matter of Android 10 and older. */
  readonly refused = new Set<'camera' | 'storage'>()
  /** What the phone showed or did outside the app, such as "settings". */
  readonly done: string[] = []
  /** Failures that the app's own scripts would hide. */
  readonly faults: string[] = []
  private readonly files = new Map<string, Buffer>()

  constructor(
    readonly app: App,
    readonly system: System,
  ) {}

  async switchOn() {
    const { page } = this.app
    const given = [this.system, pluginHeaders(this.system)].map((value) => JSON.stringify(value)).join()
    await page.addInitScript(`if (window === top) { (${playNative})(${given})\n${bridge}\n}`)
    await page.route('**/_capacitor_file_/**', (route) => route.fulfill({ body: picture }))
    await page.route('**/native/*', async (route) => {
      const name = route.request().url().split('/').pop()!
      const outcome = await this.call(name, route.request().postDataJSON() as Options).then(
        (data) => ({ success: true, data }),
        (error: object) => ({ success: false, error }),
      )
      await route.fulfill({ json: outcome })
    })
    // The rental server answers no web page of another origin, such as the app on a phone.
    page.on('request', (request) => {
      if (['fetch', 'xhr'].includes(request.resourceType()) && !request.url().includes('/native/'))
        this.faults.push(`the web view itself asks for ${request.url()}`)
    })
  }

  /** Starts the app at this address, with what its last start has left in Preferences. */
  async start(address = '') {
    const { page } = this.app
    if (page.url() !== 'about:blank') await page.evaluate(() => localStorage.clear())
    await page.goto('about:blank')
    await this.app.open(address, null, false)
  }

  /** The same, signed in. */
  async open(address: string) {
    const session = await (await this.app.page.request.get('/demo/session?as=demo')).text()
    this.preferences.set('userInfoStore', JSON.stringify(session))
    await this.start(address)
  }

  /** Reports an event of a plugin, such as "App.backButton". */
  async report(event: string, data: object = {}) {
    await this.app.atRest()
    await this.tell(event, data)
  }

  private tell(event: string, data: object) {
    return this.app.page.evaluate(([name, news]) => reportEvent(name, news), [event, data] as const)
  }

  private async call(name: string, options: Options) {
    const play = this.plugins[name]
    if (!play) this.faults.push(`${name} is not played`)
    return play?.(options)
  }

  private write(path: string, content = picture) {
    this.files.set(path, content)
    return `file://${encodeURI(path)}`
  }

  private read(uri: string) {
    const content = this.files.get(pathOf(uri))
    if (!content) throw refusal('file does not exist')
    return content
  }

  /** The file plugins ask for the storage, even where they write into the app's own folders. */
  private needStorage(code: string) {
    if (this.refused.has('storage')) throw refusal('user denied permission request.', code)
  }

  /** The transfer plugin takes a place for an address: Android refuses some letters and reads "+" as a blank. */
  private placeOf(address: string) {
    const refused = { android: /[\s"<>[\\\]^`{|}]/, ios: /[^!-~]/ }[this.system]
    if (refused.test(address))
      throw refusal("The method's input parameters aren't valid.", 'OS-PLUG-FLTR-0004')
    const path = address.replace('file://', '')
    return decodeURIComponent(this.system === 'android' ? path.replaceAll('+', ' ') : path)
  }

  private fetch = (url: string, options: object = {}) =>
    this.app.page.request.fetch(url, options).catch(() => {
      throw refusal('Failed to connect to server.', 'OS-PLUG-FLTR-0008')
    })

  private readonly plugins: Record<string, (options: Options) => unknown> = {
    'Preferences.keys': () => ({ keys: [...this.preferences.keys()] }),
    'Preferences.get': ({ key }) => ({ value: this.preferences.get(key) ?? null }),
    'Preferences.set': ({ key, value }) => void this.preferences.set(key, value),
    'Preferences.remove': ({ key }) => void this.preferences.delete(key),

    'Device.getInfo': () => ({ platform: this.system, manufacturer: 'maker', model: '华', osVersion: '10' }),
    'Device.getId': () => ({ identifier: 'a1b2c3' }),
    'Network.getStatus': () => ({ connected: true, connectionType: 'wifi' }),
    'SystemBars.setStyle': nothing,
    'SplashScreen.hide': nothing,
    'Keyboard.setAccessoryBarVisible': nothing,
    'ScreenOrientation.lock': nothing,
    'LiveUpdate.ready': nothing,
    'App.exitApp': () => void this.done.push('exit'),

    'PhoneTools.notificationsAllowed': () => ({ value: true }),
    'PhoneTools.openSettings': () => void this.done.push('settings'),
    'PhoneTools.openDocument': ({ uri }) => void this.done.push(`show ${this.read(uri).subarray(0, 4)}`),
    'PhoneTools.saveImage': ({ uri }) => void this.done.push(`save ${this.read(uri).subarray(1, 4)}`),
    'PhoneTools.compressVideo': ({ uri, target }) =>
      void this.write(pathOf(target), this.read(uri).subarray(1000)),

    'Filesystem.checkPermissions': () => ({
      publicStorage: this.refused.has('storage') ? 'denied' : 'granted',
    }),
    'Filesystem.requestPermissions': () => this.plugins['Filesystem.checkPermissions']!({}),
    'Filesystem.mkdir': nothing,
    'Filesystem.getUri': ({ path }) => ({ uri: `file:///cache/${encodeURI(path)}` }),
    'Filesystem.stat': ({ directory, path }) => {
      if (directory === 'EXTERNAL') this.needStorage('OS-PLUG-FILE-0007')
      return { size: this.read(directory ? `/storage/app/files/${path}` : path).length }
    },
    'Filesystem.deleteFile': nothing,

    'Camera.checkPermissions': () => ({ camera: this.refused.has('camera') ? 'denied' : 'granted' }),
    'Camera.getPhoto': () => {
      if (this.refused.has('camera')) throw refusal('User denied access to camera')
      return {
        path: this.write(this.system === 'ios' ? '/tmp/photo-1.jpg' : '/storage/app/files/Pictures/1.jpg'),
      }
    },
    'Camera.pickImages': () => ({
      photos: [1, 2].map((name) => ({ path: this.write(`/cache/${name}.jpg`) })),
    }),
    'FilePicker.pickVideos': () => {
      // A short one: Android counts whole seconds.
      const duration = this.system === 'android' ? 0 : 0.8
      const video = { name: '交车 1.mp4', size: picture.length, duration, width: 1920, height: 1080 }
      return { files: [{ ...video, path: this.write(`/picked/${video.name}`) }] }
    },
    'FilePicker.pickFiles': () => {
      const name = '新建 Word 文档 [1]+2.docx'
      return { files: [{ name, size: picture.length, path: this.write(`/picked/${name}`) }] }
    },
    'FilePicker.copyFile': ({ from, to }) => void this.write(pathOf(to), this.read(from)),

    'CapacitorHttp.request': async ({ url, method, headers, data }) => {
      const answer = await this.fetch(url, { method, headers, data })
      return { status: answer.status(), headers: answer.headers(), data: await answer.text() }
    },
    'FileTransfer.uploadFile': async ({ url, path, fileKey, headers }) => {
      this.needStorage('OS-PLUG-FLTR-0006')
      const place = this.placeOf(path)
      const buffer = this.read(place)
      const news = { type: 'upload', url, lengthComputable: true, contentLength: buffer.length }
      // An iPhone reports nothing before the answer has come.
      if (this.system === 'android')
        await this.tell('FileTransfer.progress', { ...news, bytes: buffer.length / 2 })
      const multipart = { [fileKey]: { name: place.split('/').pop()!, mimeType: 'image/png', buffer } }
      const answer = await this.fetch(url, { method: 'POST', headers, multipart })
      return { responseCode: String(answer.status()), response: await answer.text() }
    },
    'FileTransfer.downloadFile': async ({ url, path }) => {
      this.needStorage('OS-PLUG-FLTR-0006')
      const answer = await this.fetch(url)
      this.write(this.placeOf(path), await answer.body())
      return { path }
    },
  }
}

export const test = base.extend<{ system: System; phone: PlayedPhone }>({
  system: ['android', { option: true }],
  async phone({ app, system }, use) {
    const phone = new PlayedPhone(app, system)
    await phone.switchOn()
    await use(phone)
    expect(phone.faults).toEqual([])
  },
})
