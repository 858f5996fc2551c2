/*
 * Runs the contract tab of a long-term order against the demo world and checks what a user can do
 * there. The first tests replace the next answer of the record list with contracts in chosen
 * states and read the buttons off the cards, first with the full rights and then with a few at a
 * time. The later ones go through the dialogs: the pre-check of a generation, and the exchange of
 * a scanned contract, whose result is read back from the world.
 */
import { beforeAll, expect, onTestFinished, test, vi } from 'vitest'
import { page } from 'vitest/browser'
import { signIn, world } from '../../../testing/demo'
import { holdAnswer } from '../../../testing/hold'
import { mount } from '../../../testing/mount'
import { told } from '../../../testing/told'
import type { ContractSignRecord } from '@/api/contract'
import { openPage } from '@/platform/pages'
import { useUserInfoStore } from '@/stores/modules/user'
import ContractTab from './contract-tab.vue'

// With `spy` the module keeps its real functions and only records their calls; `openPage` alone is
// replaced below, so no page is opened.
vi.mock('@/platform/pages', { spy: true })
vi.mocked(openPage).mockResolvedValue({} as never)

// The rights are loaded once for all tests, so a test that changes them has to put them back.
beforeAll(async () => {
  await signIn()
  await useUserInfoStore().setUserPermission()
})

const button = (name: string | RegExp) => page.getByRole('button', { name, exact: true })

/**
 * Mounts the tab on an order with exactly one paper contract, which already has its file. The
 * index picks the kind: 0 ordinary, 1 paid, 2 paper.
 */
async function showLong(contractIndex: number) {
  const order = await world.find(
    'longOrders',
    ({ papers }) => papers.length === 1 && papers[0]!.contractFileId,
  )
  const permissionPrefix = 'zeltapp:order:long-order'
  const shown = await mount(ContractTab, {
    kind: 'long-order',
    orderId: order.id,
    contractIndex,
    permissionPrefix,
  })
  return { ...shown, order }
}

/**
 * The lessee has signed and the lessor has not, which is when 去签署 is offered, provided that
 * `signWay` is 1.
 */
const lessorsTurn = { signWay: 1, lesseeSignStatus: 2, hireSignStatus: 1 }
type Case = [status: number, buttons: string, more?: Partial<ContractSignRecord>]

// The buttons are one string in the order of the card, so a changed order fails too. With status
// 7, 去作废 needs the lessee's side at 2 and the lessor's at 1; with both at 1 only the lessee's void
// link is left.
test.each<[string, number, Case[]]>([
  [
    'an ordinary',
    0,
    [
      [2, '复制合同链接 更多 修改合同 发送签署短信 预览'],
      [3, '复制合同链接 下载 作废 预览'],
      [4, '预览'],
      [8, '复制合同链接 下载 预览'],
    ],
  ],
  [
    'a paid',
    1,
    [
      [-2, '生成电子合同 无需签署'],
      [-1, '原因 重新生成 无需签署'],
      [1, '发起签署 无需签署 预览'],
      [2, '复制合同链接 撤回 去签署 预览', lessorsTurn],
      [2, '复制合同链接 撤回 预览', { ...lessorsTurn, signWay: 2 }],
      [3, '复制合同链接 下载 预览 发起作废'],
      [7, '复制作废链接 下载 预览', { signWay: 1, lesseeInvalidedStatus: 1, hireInvalidedStatus: 1 }],
      [7, '下载 去作废 预览', { signWay: 1, lesseeInvalidedStatus: 2, hireInvalidedStatus: 1 }],
      [9, ''],
      [10, '维护', { contractAttribute: 2 }],
    ],
  ],
])('what each state of %s contract offers', async (_, index, cases) => {
  const result = cases.map(([contractStatus, , more], id) => ({ id, contractStatus, ...more }))
  await world.next('/V5/czsOrderInfo/signRecord', { result })
  const { element } = await showLong(index)
  // Gives one string for each card, joined from its links and buttons in document order.
  const offered = () =>
    [...element.querySelectorAll('.record-card')].map((card) =>
      [...card.querySelectorAll('.text-link, .ve-operate-list button')]
        .map((one) => one.textContent.trim())
        .join(' '),
    )
  await expect.poll(offered).toEqual(cases.map(([, buttons]) => buttons))
})

test('each operation of a paid contract has a right of its own', async () => {
  const user = useUserInfoStore()
  const all = user.permissons
  // The store outlives this test, so the full rights are restored even if an expectation fails.
  onTestFinished(() => void (user.permissons = all))
  // Meets the field conditions of every action at once, so that only status and rights decide what
  // is shown.
  const ready = { ...lessorsTurn, lesseeInvalidedStatus: 2, hireInvalidedStatus: 1, contractAttribute: 2 }
  const result = [-2, -1, 1, 2, 3, 7, 10].map((contractStatus, id) => ({ id, contractStatus, ...ready }))
  await world.next('/V5/czsOrderInfo/signRecord', { result })
  const { element } = await showLong(1)
  // The set folds labels that several cards share, such as 预览. 原因 is set aside, so that each entry
  // below must leave exactly one label.
  const offered = () =>
    [
      ...new Set(
        [...element.querySelectorAll('.ve-operate-list button')].map((one) => one.textContent.trim()),
      ),
    ]
      .filter((label) => label !== '原因')
      .join(' ')
  // Keys are the rights granted together, separated by a space: the two generating operations need
  // `handContract` and a code of their own.
  const operations = {
    contractInitiateCancellation: '发起作废',
    contractPreview: '预览',
    contractNoNeedSign: '无需签署',
    'handContract contractGet': '生成电子合同',
    'handContract contractAgain': '重新生成',
    contractInitiateSigning: '发起签署',
    contractGoSigning: '去签署',
    contractWithdraw: '撤回',
    contractToCancel: '去作废',
    contractMaintenance: '维护',
    'contract.download': '下载',
  }
  for (const [rights, operation] of Object.entries(operations)) {
    user.permissons = rights.split(' ').map((right) => `zeltapp:order:long-order.${right}`)
    await expect.poll(offered).toBe(operation)
  }
})

// Were the name rendered as markup, the tags would vanish from the text content and the expected
// text would not match.
test("a lessee's name in the pre-check is text, never markup", async () => {
  await world.next('/V5/zeltContract/checkContractData', { result: { 9902: '<i>张三</i> 1380000 联系电话' } })
  await showLong(0)
  await button('手动生成电子合同').click()
  await expect
    .element(page.getByRole('alertdialog'))
    .toHaveTextContent('承租人信息 <i>张三</i> 1380000当前订单承租人的联系电话格式错误')
})

test('a new scan replaces the old one only with its number', async () => {
  const { order } = await showLong(2)
  const [old] = order.papers
  await button('编辑合同附件').click()
  const dialog = page.getByRole('dialog')
  await expect.element(dialog).toHaveTextContent(old!.contractName!)

  // Plays the file page: the third argument of `openPage` holds the callbacks, and the test calls
  // the one that returns a file.
  async function upload() {
    await dialog.getByText(old!.contractName!).click()
    await button(/^文件/).click()
    await vi.waitFor(() => expect(openPage).toHaveBeenCalled())
    const [, , answers] = vi.mocked(openPage).mock.lastCall!
    // Without this, the wait in the second upload would be satisfied by the first upload's call.
    vi.mocked(openPage).mockClear()
    answers!.getFileObj!({ fileIdStr: '990077', fileName: '新合同.pdf', openUrl: '/new', fileIndex: 1 })
  }

  // When no number can be fetched, the new file is dropped and the old scan stays in the dialog.
  await world.next('/V5/czsOrderInfo/getContractNo', { code: 500, message: '取号失败' })
  await upload()
  await told('取号失败')
  await expect.element(dialog).toHaveTextContent(old!.contractName!)

  // The number is held back until 确认 has been pressed, so the test covers a user who confirms
  // before it arrives.
  const number = holdAnswer('/V5/czsOrderInfo/getContractNo')
  await upload()
  await button('确认').click()
  await number()
  await button('确定').click()
  const saved = async () => (await world.find('longOrders', { id: order.id })).papers[0]!
  await expect.poll(saved).toMatchObject({ contractFileId: '990077', contractName: '新合同.pdf' })
  await expect.element(page.getByText(`合同编号：${(await saved()).contractNo}`)).toBeVisible()
})
