import { localFile } from '../files'
import { plainRequest } from '../http'

const algorithm = 'RSASSA-PKCS1-v1_5'
const bytes = (base64: string) => Uint8Array.from(atob(base64), (character) => character.charCodeAt(0))

/** Rejects unless the signature at the address shows that the file comes from the owner of the settings' key. */
export async function checkSignature(path: string, address: string) {
  const key = await crypto.subtle.importKey(
    'spki',
    bytes(import.meta.env.VITE_UPDATE_PUBLIC_KEY as string),
    { name: algorithm, hash: 'SHA-256' },
    false,
    ['verify'],
  )
  const { data } = await plainRequest({ url: address })
  const content = await localFile(path)!.arrayBuffer()
  const fits = await crypto.subtle.verify(algorithm, key, bytes(String(data)), content)
  if (!fits) throw { errMsg: 'install:fail signature' }
}
