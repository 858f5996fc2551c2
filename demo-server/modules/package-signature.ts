import type { RawAnswers } from '../core/server'

/** Made once for the demo package; the key that made it is gone. Its public half stands in the settings. */
const signature =
  'lrWjk23yv/5zaBldllegVV75pGeXLQhjGmt+OI2RZz7ga0MhUqgtA7Plu1YCP8fdA4Ukfu3YjNe6URuX+pH5lD5/Mr' +
  'naKKZu/hn9zVCbHQ+voFKgymS4A5inOMYm+HuonZ2nwhP6MbGlEuD4uwfJYlcpOAVgn+x1nX3tXCZwQVwGzAUnjZUq' +
  'UxCd0KT2szykOyIR6koANReZvPeKv8UzgfcDTHe8MXpj4mu24RbdW0hu4WXUmUIwK9NPJW8z7A9o8axdeWgO2IOyAt' +
  'XpQNb+SI6246WYFwtbC1qmHhOJ36g6UIzLB/COn3e4YZCXDc+9vZhfflaYZ+5pEGMWpEukMQ=='

export const outside: RawAnswers = {
  'GET /demo/package.zip.sig': ({ response }) => {
    response.writeHead(200, { 'content-type': 'text/plain' })
    response.end(signature)
  },
}
