/*
 * Sends calls over HTTP to servers started by `connect` and checks refusals, overrides and the
 * rights of two posts. Each `connect` gets its own world, so an override or a change made through
 * one can't reach another.
 */
import { expect, test } from 'vitest'
import { connect } from './test-client'

test('answers only what is signed, by somebody signed in, and known', async () => {
  const { ask } = await connect()
  const search = { siteName: '黄龙' }
  const path = '/V5/siteLease/searchForStaff'
  expect(await ask(path, search)).toMatchObject({ code: 200, result: [{ siteName: '西湖黄龙店' }] })
  // Headers given here replace the computed ones, so just the signature is wrong while the ticket
  // still holds.
  expect(await ask(path, search, { sign: '0'.repeat(32) })).toMatchObject({ code: 500, message: '签名错误' })
  expect(await ask(path, search, { ticket: 'no-such-ticket' })).toMatchObject({ code: 9000 })
  expect((await ask('/V5/no/such')).message).toContain('/V5/no/such')
})

test('a override changes the next answer, in its own world only', async () => {
  const [one, other] = [await connect(), await connect()]
  await one.next({ path: '/main/indexInfo', code: 500, message: '系统繁忙' })
  expect(await other.ask('/main/indexInfo')).toMatchObject({ code: 200 })
  expect(await one.ask('/main/indexInfo')).toMatchObject({ code: 500, message: '系统繁忙' })
  // An override without `times` counts as 1: the answer before this one used it up.
  expect(await one.ask('/main/indexInfo')).toMatchObject({ code: 200 })
})

test('staff get the rights of their post', async () => {
  const rights = async (username: string) => {
    const { ask } = await connect(username)
    return (await ask<{ key: string }[]>('/main/menus')).result.map((menu) => menu.key)
  }
  const [boss, driver] = [await rights('demo'), await rights('driver')]
  expect(boss).toEqual(expect.arrayContaining(['zeltapp:order:short-order.givecar', 'zelapp:1:databoard']))
  // A right listed twice would make the array longer than its set.
  expect(new Set(boss).size).toBe(boss.length)
  expect(driver).toContain('zeltapp:workOrder.giveCar')
  expect(driver).not.toContain('zeltapp:order:short-order.cancel')
})
