/*
 * Mounts the preview with two addresses that fail to load, then with none. The second photo keeps
 * the loading picture until the first has ended, and an empty list shows a text instead.
 */
import { expect, test } from 'vitest'
import { mount } from '../../../testing/mount'
import OtaImgPreview from './ota-img-preview.vue'

test('photos load one after another, and one that fails holds up none', async () => {
  const { element, props } = await mount(OtaImgPreview, { urlList: ['/missing-1.png', '/missing-2.png'] })
  const shown = () => [...element.querySelectorAll('img')].map((photo) => photo.getAttribute('src'))
  expect(shown()).toEqual(['/missing-1.png', './static/images/img-loading.png'])
  await expect.poll(shown).toEqual(['/missing-1.png', '/missing-2.png'])
  props.urlList = []
  await expect.poll(() => element.textContent).toContain('暂无数据')
})
