/*
 * Covers the notices for orders kept by 铁行, first as plain text from `tiexingNotice`, then through
 * the mounted component. There `finishChange` takes the server's answer and either explains the
 * refusal, shows a toast or announces the change with `order_hotUpdate`, which the tests count as
 * leaving the page.
 */
import { expect, onTestFinished, test, vi } from 'vitest'
import { page } from 'vitest/browser'
import { mount } from '../../../../testing/mount'
import { onEvent } from '@/platform/events'
import { feedback, hideToast } from '@/platform/feedback'
import Intercept from './index.vue'
import { tiexingNotice, type TiexingOrder, type TiexingScene } from './notice'

/**
 * Meets the conditions of the `givecar` notice, so each case below changes only what it is about.
 * The tags in the code must appear as plain text.
 */
const order: TiexingOrder = {
  orderSource: 2,
  channelOrderMaintenance: 1,
  channelType: '-3',
  channelOrderCode: '<b>7261</b>',
  carLicenseNo: '浙AP1037',
  orderStatus: 100,
}
/**
 * Undefined when there is no notice, since the optional chain skips the joining too.
 */
const said = (fields: TiexingOrder, scene: TiexingScene) =>
  tiexingNotice({ ...order, ...fields }, scene)
    ?.phrases.map((phrase) => phrase.text)
    .join('')

// With status 100 `givecar` asks for a match, unless `carModelName` is set; `returnCar` expects
// another status and stays silent.
test.each<[TiexingScene, TiexingOrder, string | undefined]>([
  ['giveCarSubmit', {}, '订单<b>7261</b>在铁行平台交车失败！请前往铁行平台查看浙AP1037的车辆情况。'],
  [
    'editShortOrderLicenseNo',
    {},
    '订单<b>7261</b>在铁行平台更换车辆失败！请前往铁行平台查看浙AP1037的车辆情况。',
  ],
  [
    'givecar',
    {},
    '请先前往PC端后台-业务>渠道管理>OTA渠道管理模块，完成当前渠道订单车辆的匹配，再进行交车操作',
  ],
  ['givecar', { carModelName: '别克GL8' }, undefined],
  ['returnCar', {}, undefined],
  ['giveCarSubmit', { channelOrderMaintenance: 2 }, undefined],
  ['notCallTiexing', { channelType: 5 }, undefined],
  ['notCallTiexing', { orderSource: 1 }, undefined],
])('%s of an order with %o', (scene, fields, text) => {
  expect(said(fields, scene)).toBe(text)
})

async function mountIntercept() {
  let intercept!: InstanceType<typeof Intercept>
  await mount(Intercept, { ref: (instance: typeof intercept) => (intercept = instance) })
  // The toast is shared state: one left by an earlier test would spoil the expectations on
  // `feedback`.
  hideToast()
  const left = vi.fn()
  onTestFinished(onEvent('order_hotUpdate', left))
  return { intercept, left }
}
const button = (name: string) => page.getByRole('button', { name })
/**
 * The request itself succeeds; `success` 0 inside the result is the platform's refusal.
 */
const answer = (success: number, msg = '平台繁忙') => ({
  code: 200,
  message: '操作成功',
  result: { success, msg },
})

test('a refusal of 铁行 is explained before the page leaves, and nothing reads like success', async () => {
  const { intercept, left } = await mountIntercept()
  const onlyHere = vi.fn()
  expect(intercept.open(order, 'notCallTiexing', onlyHere)).toBe(true)
  await button('关闭').click()

  // Not awaited yet, because it ends only after the notice has been acknowledged below.
  const finished = intercept.finishChange(answer(0), order, 'giveCarSubmit', '交车成功')
  await expect.element(page.getByRole('dialog')).toHaveTextContent('订单<b>7261</b>在铁行平台交车失败！')
  // Refusals carry no `asks`, so there is nothing to decline.
  await expect.element(button('关闭')).not.toBeInTheDocument()
  expect(left).not.toHaveBeenCalled()
  await button('我已知晓').click()
  await finished
  expect(left).toHaveBeenCalledOnce()
  expect(onlyHere).not.toHaveBeenCalled()
  expect(feedback.toast).toBeUndefined()
})

test('a refusal of another platform leaves the page as it is', async () => {
  const { intercept, left } = await mountIntercept()
  await intercept.finishChange(answer(0), { ...order, channelType: 5 }, 'giveCarSubmit', '交车成功')
  expect(feedback.toast?.title).toBe('平台繁忙')
  // With an empty `msg` the toast falls back to a general text.
  await intercept.finishChange(answer(0, ''), { ...order, channelType: 5 }, 'giveCarSubmit', '交车成功')
  expect(feedback.toast?.title).toBe('操作失败')
  expect(left).not.toHaveBeenCalled()

  await intercept.finishChange(answer(1), order, 'giveCarSubmit', '交车成功')
  // Once in the whole test, so neither refusal above announced a change.
  expect(left).toHaveBeenCalledOnce()
})
