/*
 * Draws a contract as a PDF or PNG when its file is fetched, and records a signature when a side's
 * signing link is opened. Both file kinds are drawn from the same title and lines, built from the
 * contract at that moment, so a file fetched after a signature shows it. Both routes read the
 * contract's id and a last part from the end of the path and answer 404 for an unknown contract.
 */
import { createRequire } from 'node:module'
import type * as resvg from '@resvg/resvg-js'
import { contentOf } from '../contracts/content'
import { sign } from '../contracts/steps'
import { findRecord } from '../core/records'
import type { RawAnswers } from '../core/server'
import type { Company } from '../data/company'
import { contractStatuses, type Contract } from '../data/contracts'
import { pdf } from '../pictures/pdf'
import { contractNoOf, tenantName } from '../views/contract'

/** The contract as it is printed. */
function linesOf(contract: Contract, data: Company) {
  const content = contentOf(contract, data)
  const signature = (time?: string) => (time ? `已于 ${time} 签署` : '未签署')
  // Label and value pairs. A missing value may stay undefined here and is printed as a dash below,
  // but a fee without a value is printed as 0. With neither plate nor model the joined car text is
  // empty, and the line then ends after its colon.
  const rows = [
    ['合同编号', `${contractNoOf(contract)}（${contractStatuses[contract.contractStatus]}）`],
    ['订单编号', content.orderCode],
    ['出租方', tenantName],
    ['承租方', content.clientName ?? content.memberName],
    ['证件号码', content.cardNumber],
    ['租赁车辆', [content.carLicenseNo, content.carModelName].filter(Boolean).join(' ')],
    ['租赁期限', `${content.startTime} 至 ${content.endTime}（${content.rentDays}）`],
    ['取车门店', content.siteName],
    ['还车门店', content.returnSiteName],
    ['交车里程', content.startCarMileageContract],
    ['交车油(电)量', content.startCarOilContract],
    ...(content.contractFee ?? []).map(({ name, value }) => [name, `${value ?? 0} 元`]),
  ]
  return [
    ...rows.map(([label, value]) => `${label}：${value ?? '-'}`),
    '',
    '一、承租方应按约定用途使用车辆，并按时归还。',
    '二、租赁期间的违章、停车与通行费用由承租方承担。',
    '三、车辆发生事故时，承租方应立即报案并通知出租方。',
    '',
    `承租方：${signature(contract.signed.lessee)}`,
    `出租方：${signature(contract.signed.lessor)}`,
  ]
}

/** The same page as a picture of a kind that a phone's album takes. */
async function picture(title: string, lines: string[]) {
  // Loaded when first needed; by then the runner that loaded this module takes no more imports.
  const { renderAsync } = createRequire(import.meta.url)('@resvg/resvg-js') as typeof resvg
  // Replaces only the characters that would open a tag or an entity, so "<" becomes "&#60;". The
  // text stands between tags, not in an attribute, so quotes can stay. The title needs no escaping
  // because it is one of two fixed strings.
  const escape = (text: string) => text.replace(/[<&]/g, (sign) => `&#${sign.charCodeAt(0)};`)
  // The page is 595 by 842 units, drawn at twice that size in pixels. Lines start at 122 and are
  // 24 apart, so the thirtieth sits at 122 + 29 * 24 = 818 and is the last one that fits. Long
  // lines are not wrapped.
  const svg = `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 595 842" width="1190" height="1684" font-family="Noto Sans CJK SC, PingFang SC, Microsoft YaHei">
<path fill="#fff" d="M0 0h595v842H0z"/><text x="297" y="72" font-size="20" text-anchor="middle">${title}</text>
${lines.map((line, index) => `<text x="60" y="${122 + index * 24}" font-size="11">${escape(line)}</text>`).join('')}</svg>`
  return (await renderAsync(svg)).asPng()
}

export const raw: RawAnswers = {
  'GET /contractFiles/*': async ({ response, url, server: { data } }) => {
    // Counts from the end of the path: "/contractFiles/7/a.pdf" gives the id "7" and the name
    // "a.pdf".
    const [id, name = ''] = url.pathname.split('/').slice(-2)
    const contract = findRecord(data.contracts, id)
    if (!contract) return response.writeHead(404).end()
    const title = contract.contractType === 1 ? '汽车租赁合同' : '汽车续租合同'
    // The content type and the drawing function are chosen as a pair, so they cannot get out of
    // step. A name that does not end in .pdf gets the picture.
    const [type, draw] = name.endsWith('.pdf')
      ? (['application/pdf', pdf] as const)
      : (['image/png', picture] as const)
    const file = await draw(title, linesOf(contract, data))
    response.writeHead(200, { 'content-type': type, 'content-length': file.length }).end(file)
  },
}

/** The signing service: whoever opens a side's link has signed for that side. */
export const outside: RawAnswers = {
  'GET /signing/*': ({ response, url, server: { data } }) => {
    const [id, side] = url.pathname.split('/').slice(-2)
    const contract = findRecord(data.contracts, id)
    // Checks the side as well, because it comes from the address as free text and sign takes only
    // these two.
    if (!contract || (side !== 'lessee' && side !== 'lessor')) return response.writeHead(404).end()
    // Must run before the page is built, since the status printed there is read from the contract
    // after signing. A falsy result means that nothing was signed, and only the heading differs
    // then.
    const heading = sign(contract, side, data) ? '签署成功' : '没有待您签署的文件'
    // Opening the link changes the contract and the page shows its present status, so a browser
    // must ask again instead of showing a stored copy.
    response.writeHead(200, { 'content-type': 'text/html;charset=utf-8', 'cache-control': 'no-store' })
    response.end(`<!doctype html>
<html lang="zh-CN">
<meta name="viewport" content="width=device-width, initial-scale=1">
<title>电子合同签署</title>
<body style="padding: 64px 20px; font: 15px/1.8 system-ui, sans-serif; text-align: center">
<h1>${heading}</h1>
<p>合同 ${contractNoOf(contract)}：${contractStatuses[contract.contractStatus]}</p>`)
  },
}
