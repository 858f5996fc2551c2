/*
 * Drags a floating button to each side of its container and checks where it comes to rest, then
 * that only the plain click reaches `onClickBtn`.
 */
import { expect, test, vi } from 'vitest'
import { page } from 'vitest/browser'
import { drag } from '../../testing/drag'
import { mount } from '../../testing/mount'
import FloatDragButton from './float-drag-button.vue'

test('dragged out of the way it docks at the nearer side, below the bar; only a tap is a tap', async () => {
  const clickBtn = vi.fn()
  const { element } = await mount(FloatDragButton, { onClickBtn: clickBtn }, { default: () => '横屏' })
  const button = page.getByRole('button', { name: '横屏' })
  // Measured from the container's edges, so the numbers don't depend on where it is mounted.
  const place = () => {
    const frame = element.getBoundingClientRect()
    const box = button.element().getBoundingClientRect()
    return { left: box.left - frame.left, right: frame.right - box.right, top: box.top - frame.top }
  }
  await expect.element(button).toBeVisible()
  expect(place().right).toBe(12)

  // Starting 12 px from the right, a move of 60% of the width brings the left side nearer. The
  // docking may take time, hence `waitFor`.
  await drag(button.element(), { x: -element.clientWidth * 0.6, y: -150 })
  await vi.waitFor(() => expect(place().left).toBe(12))
  // The full height upwards would overshoot the container; the button must stop at 100.
  await drag(button.element(), { x: element.clientWidth * 0.6, y: -element.clientHeight })
  await vi.waitFor(() => expect(place()).toMatchObject({ right: 12, top: 100 }))
  expect(clickBtn).not.toHaveBeenCalled()

  await button.click()
  expect(clickBtn).toHaveBeenCalledOnce()
})
