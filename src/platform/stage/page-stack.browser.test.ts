import { expect, test } from 'vitest'
import { page } from 'vitest/browser'
import { mount } from '../../../testing/mount'
import TitleBar from './title-bar.vue'

test('draws', async () => {
  await mount(TitleBar, { title: '标题' })
  await expect.element(page.getByText('标题')).toBeVisible()
})
