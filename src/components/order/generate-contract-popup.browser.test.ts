/*
 * Checks when the popup leads straight to the contract tab and when it asks first. Each case
 * plants the company's settings, calls `show`, and then reads the target from the mocked
 * `openPage` and the choice from `triggerNewContract` in storage.
 */
import { beforeAll, beforeEach, expect, test, vi } from 'vitest'
import { page } from 'vitest/browser'
import { mount } from '../../../testing/mount'
import { openPage } from '@/platform/pages'
import { getStorage, setStorage } from '@/platform/storage'
import GenerateContractPopup from './generate-contract-popup.vue'

vi.mock('@/platform/pages', { spy: true })

let popup: InstanceType<typeof GenerateContractPopup>

/**
 * Plants the company's settings as a demo answer, so it has to come before `show`. In the list of
 * services, 0 covers short-term orders: [0] makes the popup ask for one, [1] doesn't.
 */
const company = (userEcontractEnabled: number, userContractServiceType: number[] | null) =>
  fetch('/demo/next', {
    method: 'POST',
    body: JSON.stringify({
      path: '/enterprise/detail',
      result: { config: { userEcontractEnabled, userContractServiceType } },
    }),
  })

const workOrder = { id: 3, refId: 7, workCode: 'GD1', status: 4, orderInfo: { orderType: 1 } }
const detail = (folder: string, contractIndex: number) => [
  `/pages/order/${folder}/detail/index`,
  { id: 7, tab: 'contract', contractIndex },
]

beforeAll(async () => setStorage('userInfoStore', await (await fetch('/demo/session')).text()))
beforeEach(async () => {
  // Also drops the calls of the test before, on which `not.toHaveBeenCalled` relies.
  vi.mocked(openPage)
    .mockReset()
    .mockResolvedValue({} as never)
  await mount(GenerateContractPopup, { ref: (instance: typeof popup) => (popup = instance) })
})

// Three ways to have none: the switch is off, the kind isn't in the list, or there is no list.
test('a company without paid contracts for the kind of order goes straight on', async () => {
  await company(0, [0, 1])
  await popup.show({ id: 7 }, 'long-order')
  expect(vi.mocked(openPage).mock.lastCall).toEqual(detail('long-order', 0))
  await company(1, [1])
  await popup.show({ id: 7 }, 'short-order')
  expect(vi.mocked(openPage).mock.lastCall).toEqual(detail('short-order', 0))
  await company(1, null)
  // A work order opens its own page, with its `id` as workOrderId and its `refId` as orderId.
  await popup.show(workOrder, 'workOrder')
  expect(vi.mocked(openPage).mock.lastCall).toEqual([
    '/pages/work/workOrder/detail/index',
    {
      tab: 2,
      associationorderTab: 3,
      workOrderId: 3,
      orderId: 7,
      workCode: 'GD1',
      orderType: 1,
      status: 4,
      contractIndex: 0,
    },
  ])
  // Follows contractIndex: 0 without a paid contract, 1 with one.
  expect(getStorage('triggerNewContract')).toBe(0)
})

test('with paid contracts the user chooses', async () => {
  await company(1, [0])
  await popup.show({ id: 7 }, 'short-order')
  expect(openPage).not.toHaveBeenCalled()
  await page.getByRole('button', { name: '收费电子合同' }).click()
  expect(vi.mocked(openPage).mock.lastCall).toEqual(detail('short-order', 1))
  expect(getStorage('triggerNewContract')).toBe(1)
})
