/*
 * Serves the privacy policy and the service agreement as complete HTML pages. `send` binds an
 * agreement when the routes are set up, and the handler it returns renders the page on each
 * request and writes the response itself.
 */
import type { RawAnswers, RawRequest } from '../core/server'
import { privacyPolicy, serviceAgreement, type Agreement } from '../data/agreements'

const style = `
  body { margin: 0; padding: 20px 20px 48px; color: #3b4257; background: #fff; font: 15px/1.8 system-ui, sans-serif }
  h1 { margin: 8px 0 16px; color: #191c27; font-size: 21px; line-height: 1.4 }
  h2 { margin: 28px 0 8px; color: #191c27; font-size: 16px }
  p { margin: 0 0 10px }
  small { color: #8491a8; font-size: 13px }`

/**
 * The first entry of a section is its heading and the rest are paragraphs, so a section of three
 * texts becomes one `h2` and two `p`.
 */
const page = ({ title, intro, sections }: Agreement) => `<!doctype html>
<html lang="zh-CN">
<meta charset="utf-8">
<meta name="viewport" content="width=device-width, initial-scale=1">
<title>${title}</title>
<style>${style}</style>
<h1>${title}</h1>
<p><small>2025年3月1日起施行</small></p>
<p>${intro}</p>
${sections
  .map(([heading, ...texts]) => `<h2>${heading}</h2>${texts.map((text) => `<p>${text}</p>`).join('')}`)
  .join('\n')}`

const send =
  (agreement: Agreement) =>
  ({ response }: RawRequest) => {
    response.writeHead(200, { 'content-type': 'text/html;charset=utf-8' })
    response.end(page(agreement))
  }

export const outside: RawAnswers = {
  'GET /documents/privacy': send(privacyPolicy),
  'GET /documents/agreement': send(serviceAgreement),
}
