/*
 * Checks that the order page leaves a remembered tab the user has no right to: long orders were
 * open last, only short ones are permitted, so the tab 短租订单 must show.
 */
import { expect, test } from 'vitest'
import { page } from 'vitest/browser'
import { signIn } from '../../../testing/demo'
import { mount } from '../../../testing/mount'
import { useListQueryStore } from '@/stores/modules/list-query'
import { useUserInfoStore } from '@/stores/modules/user'
import Order from './order.vue'

test('a kind that was left open, and that this user may not see, gives way to the other', async () => {
  await mount({ render: () => null })
  await signIn()
  useUserInfoStore().permissons = ['zeltapp:order:short-order']
  useListQueryStore().updateOrderActiveTab('long-order')
  await mount(Order)
  await expect.element(page.getByRole('tab', { name: '短租订单' })).toBeVisible()
})
