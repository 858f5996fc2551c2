import { createHash } from 'node:crypto'
import type { IncomingHttpHeaders } from 'node:http'

const constant = process.env.VITE_SIGNING_CONSTANT || '00000000-0000-4000-8000-0000000000de'

/** Computes the signature as the real server does: one byte for each UTF-16 unit of the text. */
export function signatureFits(headers: IncomingHttpHeaders, body: string) {
  const text = (body || 'undefined') + headers.nonce + headers.timestamp + constant
  return headers.sign === createHash('md5').update(Buffer.from(text, 'latin1')).digest('hex')
}
