/*
 * Takes the member and enterprise client pages through adding, editing, labelling, blocking and
 * searching, and compares what the app sent with what it shows. A test prepares records or a
 * coming answer, starts recording a request, acts on the page and checks the recording afterwards.
 * Where timing matters, `app.hold` keeps an answer back, the test acts while the page waits, and
 * calling the returned function lets the answer through. An answer set with `app.next` is used up
 * by a coming request, so it must be set before the step that sends it.
 */
import type { czcCustMemberBlock } from '../src/api/member'
import { expect, test, type App } from './support/app'
import { button, row, tab } from './support/controls'
import { chooseOption } from './support/fees'
import { takePhoto } from './support/hand-over'
import { attachContract, chooseFromList } from './support/new-order'

const area = 'pages/market/memberManage'
/**
 * Without `exact`, a label would also match longer ones that contain it, and `first()` might then
 * pick the wrong field.
 */
const field = (app: App, name: string) =>
  app.top.getByRole('group', { name, exact: true }).first().getByRole('textbox')
const card = (app: App, text: string) => app.top.locator('.ve-card', { hasText: text })
const answer = (app: App, name: string) =>
  app.page.getByRole('alertdialog').getByRole('button', { name }).tap()

async function search(app: App, text: string) {
  await app.top.locator('.ve-search-bar input').fill(text)
  await app.top.getByText('搜索', { exact: true }).tap()
}

test('a member is created from the photo of an identity card, labelled, blocked and restored', async ({
  app,
}) => {
  await app.open(`${area}/list`)
  await button(app, '新增个人会员').tap()
  // A wrong name is typed first, so that the later check can tell that the reading of the photo
  // replaced it.
  await field(app, '姓名').fill('写错了')
  const front = await takePhoto(app, button(app, '证件正面'))
  await expect(field(app, '证件号')).toHaveValue(/^\d{18}$/)
  const memberName = await field(app, '姓名').inputValue()
  expect(memberName).not.toBe('写错了')
  // The answer has 长期 in place of a date, which must tick the checkbox and later be saved as
  // `identityLong: 1`.
  await app.next('/ocr/resolveIdCardBack', { result: { endDate: '长期' } })
  const back = await takePhoto(app, button(app, '证件反面'))
  await expect(row(app, '证件到期日').getByRole('checkbox')).toBeChecked()
  // Typing and erasing leaves the number empty after the field has been touched; the first 确认 must
  // then stop at the message.
  await row(app, '手机号').getByRole('textbox').fill('1')
  await row(app, '手机号').getByRole('textbox').fill('')

  const saved = app.calls('/V5/czcCustMember/createUpdate')
  await button(app, '确认').tap()
  await expect(app.top.getByText('请输入手机号')).toBeVisible()
  await field(app, '手机号').fill('13100001111')
  await button(app, '确认').tap()
  const member = card(app, '13100001111')
  await expect(member).toContainText('自驾短租 0 单')
  // 确认 was tapped twice, yet the list has one entry: the try without a phone number sent nothing.
  // `toEqual` also fails on any further field that has a value.
  expect(saved).toEqual([
    {
      memberName,
      phone: '13100001111',
      emergencyContactPhone: null,
      cardType: 0,
      cardNumber: expect.any(String),
      cardAddress: expect.any(String),
      identityLong: 1,
      idCardFrontFileId: front,
      idCardReverseFileId: back,
    },
  ])

  await member.getByText('会员标签').tap()
  await chooseOption(app, '会员标签', '失信会员')
  await button(app, '确认').tap()
  await expect(member).toContainText('失信会员')

  await member.getByText('拉黑', { exact: true }).tap()
  const blocks = app.calls('/V5/czcCustMember/block')
  await row(app, '失信类型').getByRole('button').tap()
  // The kinds are tapped as 恶意损坏, then 拖欠租金, but the request is expected to name them the other
  // way round, so the order of tapping must not matter.
  for (const kind of ['恶意损坏', '拖欠租金']) await app.top.getByText(kind).tap()
  await button(app, '确认').tap()
  await field(app, '具体原因').fill('欠租两个月')
  // While the answer is held back, the double click confirms twice. The check on `blocks` wants
  // exactly one request, as an array given to `toMatchObject` has to match in length.
  const block = await app.hold('/V5/czcCustMember/block')
  await button(app, '确认').dblclick()
  await block()
  await expect(member).toContainText('已拉黑')
  expect(blocks).toMatchObject([{ blockTypeListStr: '拖欠租金 | 恶意损坏', reason: '欠租两个月' }])

  // Holds back the member's details, so that the reason is typed and confirmed before they arrive.
  // The confirmation must not be lost: the card turns 正常 without a second tap.
  const loaded = await app.hold('/V5/czcCustMember/detail')
  await member.getByText('恢复').tap()
  await field(app, '具体原因').fill('已结清')
  await app.tapAtOnce(button(app, '确认'))
  await loaded()
  await expect(member).toContainText('正常')
  await member.getByText('13100001111').tap()
  await expect(card(app, '证件上传')).toContainText('长期')
  await expect(card(app, '驾驶证号').getByText('暂无数据')).toHaveCount(2)
})

test('an order shows that its lessee has been blocked', async ({ app }) => {
  // Keeps members whose status is zero or unset. With one already blocked, the final check would
  // pass without the call below having had any effect.
  const normal = (await app.world.read('members')).filter(({ memberStatus }) => !memberStatus)
  const order = await app.world.find('shortOrders', ({ memberId }) =>
    normal.some(({ id }) => id === memberId),
  )
  // The type argument ties the payload to the signature of the API function. It is a type-only
  // import, so the API module isn't loaded at run time.
  await app.world.call<typeof czcCustMemberBlock>('/V5/czcCustMember/block', {
    id: order.memberId!,
    blockTypeList: [1],
    blockTypeListStr: '拖欠租金',
    reason: '欠租',
  })
  await app.open(`pages/order/short-order/detail/index?id=${order.id}`)
  await expect(app.top.getByText('已拉黑')).toBeVisible()
})

test('an edit waits for its member, keeps the old photo after a failed upload and warns of a new name', async ({
  app,
}) => {
  // The member needs a stored front photo, because the closing check wants its file id unchanged
  // after the failed upload.
  const { id, idCardFrontFileId } = await app.world.find(
    'members',
    (member) => member.ecAuthenticationStatus === 1 && member.idCardFrontFileId,
  )
  await app.next('/V5/czcCustMember/detail', { code: 500, message: '系统繁忙' })
  const saved = app.calls('/V5/czcCustMember/createUpdate')
  await app.open(`${area}/member/components/add?id=${id}`)
  await expect(app.toast('系统繁忙')).toBeVisible()
  await field(app, '姓名').fill('王新')
  await field(app, '手机号').fill('13100002222')
  // The member has not been loaded yet, so this tap must not save. The typed name gives way to the
  // loaded one, and `saved` ends up with a single request.
  await button(app, '确认').tap()
  await expect(field(app, '姓名')).not.toHaveValue('王新')

  await app.next('/uploadFile/commonUpload', { drop: true })
  const slot = app.top.locator('.paper-tile').first()
  // The wait for the file chooser has to begin before the tap that opens it.
  const chooser = app.page.waitForEvent('filechooser')
  await slot.getByText('重新上传').tap()
  await (await chooser).setFiles('public/static/images/id_card1.png')
  await expect(app.toast('网络异常,请稍后再试')).toBeVisible()
  await expect(slot.locator('img')).toHaveAttribute('src', /^blob:/)
  // A revoked blob address would still stand in `src`, so the attribute alone proves little.
  // Fetching it shows that the picture behind it still exists.
  expect(await slot.locator('img').evaluate(async (img: HTMLImageElement) => (await fetch(img.src)).ok)).toBe(
    true,
  )

  await field(app, '姓名').fill('王新')
  await button(app, '确认').tap()
  await expect(app.page.getByText('是否修改姓名？')).toBeVisible()
  // Cancelling sends nothing and leaves the new name in the form. Once the phone number is changed
  // as well, the next warning has to name both.
  await answer(app, '取消')
  await field(app, '手机号').fill('13100002222')
  await button(app, '确认').tap()
  await expect(app.page.getByText('是否修改姓名和手机号？')).toBeVisible()
  await answer(app, '确定')
  await expect(app.toast('操作成功')).toBeVisible()
  expect(saved).toMatchObject([{ id, memberName: '王新', phone: '13100002222', idCardFrontFileId }])
})

/** A member's form with a photo whose text may be changed. The first try to save it is refused. */
async function openPhotographed(app: App) {
  const { id } = await app.world.find(
    'members',
    (member) => member.ecAuthenticationStatus === -1 && member.idCardFrontFileId,
  )
  // Set before the page opens, but used up by the first save, whenever that comes. `saved` records
  // refused tries too: the test with K1 and K2 finds both in it.
  await app.next('/V5/czcCustMember/createUpdate', { code: 500, message: '系统繁忙' })
  const saved = app.calls('/V5/czcCustMember/createUpdate')
  await app.open(`${area}/member/components/add?id=${id}`)
  return { id, saved }
}

test('a member is saved with the name on the new photo, but not in place of one just typed', async ({
  app,
}) => {
  const { id, saved } = await openPhotographed(app)

  // Presses 确认 while the reading of the photo is still held back, so the save has to wait for it.
  // Returns what that save should contain.
  async function photographAndSave(name: string) {
    await app.next('/ocr/resolveIdCardFront', { result: { name } })
    const answer = await app.hold('/ocr/resolveIdCardFront')
    const asked = app.call('/ocr/resolveIdCardFront')
    const idCardFrontFileId = await takePhoto(app, app.top.getByText('重新上传').first())
    // Makes sure that the reading is under way; otherwise the tap could come before there is
    // anything to wait for.
    await asked
    await app.tapAtOnce(button(app, '确认'))
    await answer()
    return { id, memberName: name, idCardFrontFileId }
  }
  const first = await photographAndSave('王芳')
  await expect(app.toast('系统繁忙')).toBeVisible()
  expect(saved).toMatchObject([first])

  // The typed 王小芳 and the 王方 of the next photo disagree. The form may not choose silently: it
  // shows a message, and `saved` stays at the one earlier request.
  await field(app, '姓名').fill('王小芳')
  await photographAndSave('王方')
  // Waiting for the message first gives the form time to decide; only then does the unchanged
  // count mean something.
  await expect(app.toast('填写内容已自动更正，请核对后再提交')).toBeVisible()
  expect(saved).toHaveLength(1)
})

test('what is typed while a photo is read stands, and a photo that can’t be read holds nothing up', async ({
  app,
}) => {
  const { id, saved } = await openPhotographed(app)
  // K1 meets an unreadable photo, and its save is sent all the same, to be refused by the answer
  // set in openPhotographed. K2 meets a readable one: the number typed meanwhile stands, while the
  // untouched name becomes 王芳.
  const readings = { K1: { code: 500, message: '图片无法识别' }, K2: { result: { name: '王芳' } } }
  for (const [cardNumber, reading] of Object.entries(readings)) {
    await app.next('/ocr/resolveIdCardFront', reading)
    const answer = await app.hold('/ocr/resolveIdCardFront')
    await takePhoto(app, app.top.getByText('重新上传').first())
    await field(app, '证件号').fill(cardNumber)
    await app.tapAtOnce(button(app, '确认'))
    await answer()
  }
  await expect(app.toast('操作成功')).toBeVisible()
  expect(saved).toMatchObject([
    { id, cardNumber: 'K1' },
    { id, cardNumber: 'K2', memberName: '王芳' },
  ])
})

test('a photo is still read though the one that was to take its place did not go up', async ({ app }) => {
  await app.open(`${area}/member/components/add`)
  await app.next('/ocr/resolveIdCardFront', { result: { name: '王芳' } })
  const answer = await app.hold('/ocr/resolveIdCardFront')
  const tile = app.top.locator('.paper-tile').first()
  await takePhoto(app, tile)
  // This upload fails while the reading of the first photo is still held. As the first photo stays
  // in place, its reading must still count and fill in 王芳 once released.
  await app.next('/uploadFile/commonUpload', { drop: true })
  const chooser = app.page.waitForEvent('filechooser')
  await tile.getByText('重新上传').tap()
  await (await chooser).setFiles('public/static/images/id_card1.png')
  await expect(app.toast('网络异常,请稍后再试')).toBeVisible()
  await answer()
  await expect(field(app, '姓名')).toHaveValue('王芳')
})

test('search, status and filter of the members add up, and a change of tab forgets them', async ({ app }) => {
  const asked = app.calls('/V5/czcCustMember/pageList')
  // `asked` grows as requests go out, so `last` looks anew at each call. `expect.poll` repeats it
  // until the expected request has come, and an empty list merely gives undefined.
  const last = () => asked[asked.length - 1]
  const page = { pageNumber: 1, pageSize: 10 }
  await app.open(`${area}/list`)
  await search(app, '13')
  await tab(app, '已拉黑').tap()
  await app.top.getByText('筛选').tap()
  await chooseOption(app, '电子合同认证状态', '认证失败')
  await button(app, '确认筛选').tap()
  await expect
    .poll(last)
    .toEqual({ ...page, memberNamePhoneLike: '13', memberStatus: 1, ecAuthenticationStatus: 0 })
  await app.top.getByText('筛选', { exact: true }).tap()
  await button(app, '重置').tap()
  await button(app, '确认筛选').tap()
  await search(app, '')
  // Resetting the filter drops `ecAuthenticationStatus`, and the emptied search stays as an empty
  // string. `memberStatus` remains, as it belongs to the tab; only the change of tab below leaves
  // the bare page.
  await expect.poll(last).toEqual({ ...page, memberNamePhoneLike: '', memberStatus: 1 })
  await tab(app, '企业客户').tap()
  await tab(app, '个人会员').tap()
  await expect.poll(last).toEqual(page)
})

for (const [services, userServiceTypes] of [
  ['long-term rental alone', [2]],
  ['no service', []],
] as const) {
  test(`a company with ${services} sees no members`, async ({ app }) => {
    // `as const` makes the list readonly, so a copy is handed over.
    await app.world.set('enterprise', { userServiceTypes: [...userServiceTypes] })
    const asked = app.calls('/V5/czcCustMember/pageList')
    await app.open(`${area}/list`)
    await expect(
      userServiceTypes.length ? tab(app, '已拉黑') : app.top.getByText('暂未开通服务'),
    ).toBeVisible()
    await tab(app, '企业客户').tap()
    // The length of the list doubles as the expected count: [2] gives one button, [] gives none.
    await expect(button(app, '新增企业客户')).toHaveCount(userServiceTypes.length)
    expect(asked).toEqual([])
  })
}

test('an enterprise client is added with a contract, whose period is whole or empty', async ({ app }) => {
  const signer = await app.world.find('staff', { username: 'demo' })
  await app.open(`${area}/list`)
  await tab(app, '企业客户').tap()
  await button(app, '新增企业客户').tap()
  await field(app, '企业客户名称').fill('杭州新桥贸易有限公司')
  await button(app, '新增合同').tap()
  // The first contract gets a start and no end, the second a file and a signer but no period. Half
  // a period is refused, while none at all can be saved.
  await row(app, '合同有效期').getByText('开始时间').tap()
  await app.top.locator('.ve-popup').getByText('确认', { exact: true }).tap()
  // The popup has to be gone before the next tap, which it could otherwise cover.
  await app.top.locator('.ve-popup').waitFor({ state: 'detached' })
  await button(app, '新增合同').tap()
  await attachContract(app, '框架协议.pdf', '上传合同')
  await chooseFromList(app, '签约人', signer.realname)
  const saved = app.calls('/V5/clientInfo/save')
  await button(app, '确认').tap()
  await expect(app.toast('请完善合同有效期')).toBeVisible()
  await app.top.getByRole('region', { name: '新增合同 1' }).getByRole('button', { name: '删除' }).tap()
  // With the first contract deleted, the second moves up and takes the number 1, and its file has
  // to come along.
  await expect(app.top.getByRole('region', { name: '新增合同 1' })).toContainText('框架协议.pdf')
  await button(app, '确认').tap()
  await card(app, '杭州新桥贸易有限公司').getByText('企业名称').tap()
  await expect(card(app, '上传合同信息')).toContainText('框架协议.pdf')
  expect(saved).toEqual([
    {
      clientName: '杭州新桥贸易有限公司',
      contractList: [{ fileId: expect.any(String), signUserId: signer.id, signUserName: signer.realname }],
    },
  ])
})

test('a verified client is renamed after a warning, and has to be verified anew', async ({ app }) => {
  // `contractList` is read before the edit and compared after it: the renaming resets the status
  // from 2 to -1 but must leave the contracts as they were.
  const { id, contractList } = await app.world.find('clients', { ecAuthenticationStatus: 2 })
  await app.open(`${area}/clientInfo/components/add?id=${id}`)
  await expect(row(app, '电子合同认证状态')).toContainText('认证中')
  await field(app, '企业客户名称').fill('之江医疗')
  await button(app, '确认').tap()
  await answer(app, '确定')
  await expect(app.toast('操作成功')).toBeVisible()
  expect(await app.world.find('clients', { id })).toMatchObject({
    clientName: '之江医疗',
    ecAuthenticationStatus: -1,
    contractList,
  })
})
