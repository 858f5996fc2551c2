import { LiveUpdate } from '@capawesome/capacitor-live-update'
import { plainRequest, type DownloadOptions } from '../http'
import { signatureAddress } from './transfer'

/** The plugin fetches the package itself, and keeps it only when the signature fits the public key. */
export async function downloadPackage({ url: address, onProgress }: DownloadOptions) {
  // Without a key it would keep whatever comes.
  if (!address.startsWith('https:') || !import.meta.env.VITE_UPDATE_PUBLIC_KEY) {
    throw { errMsg: 'downloadPackage:fail not to be trusted' }
  }
  // With escapes: a blank or a Chinese letter ends the app on an older iPhone.
  const url = new URL(address).href
  const { data } = await plainRequest({ url: signatureAddress(url) })
  const bundleId = `web-${Date.now()}`
  const listener = await LiveUpdate.addListener('downloadBundleProgress', ({ progress }) =>
    onProgress?.(Math.floor(progress * 100)),
  )
  try {
    await LiveUpdate.downloadBundle({ url, bundleId, signature: String(data).replace(/\s/g, '') })
  } finally {
    void listener.remove()
  }
  return { statusCode: 200, filePath: bundleId }
}

export const installPackage = (bundleId: string) => LiveUpdate.setNextBundle({ bundleId })

export const restart = () => LiveUpdate.reload()

/** A web build that does not come this far in time gives way to the one that the installed app came with. */
export const confirmStart = () => LiveUpdate.ready()
