/*
 * Mounts the wheel in a real browser and compares its scroll offset, 44 px a row, with the bound
 * positions both ways: a drag must come out as reports, and changed props must move the wheel.
 */
import { expect, test, vi } from 'vitest'
import { page } from 'vitest/browser'
import { drag } from '../../../../testing/drag'
import { mount } from '../../../../testing/mount'
import Wheel from './wheel.vue'

const hours = Array.from({ length: 24 }, (_, hour) => `${hour}时`)
const minutes = Array.from({ length: 60 }, (_, minute) => `${minute}分`)

test('runs with the finger, reports every row and halts on one', async () => {
  const reported = vi.fn()
  const { props } = await mount(Wheel, {
    columns: [hours, minutes],
    positions: [8, 30],
    // `mount` writes back only `onUpdate:` events, so this handler must store the positions
    // itself.
    onChange: (positions: number[]) => {
      reported(positions)
      props.positions = positions
    },
  })
  const [hourWheel, minuteWheel] = page.getByRole('listbox').elements()
  expect(minuteWheel!.scrollTop).toBe(30 * 44)

  // Row 8 stands at 352 px; 170 more gives 522, between rows 11 and 12, so the wheel has to
  // settle.
  await drag(hourWheel!, { y: -170 })

  // It may stand on a row for a frame before that has been reported.
  await vi.waitFor(() => {
    expect([hourWheel!.scrollTop > 10 * 44, hourWheel!.scrollTop % 44]).toEqual([true, 0])
    const halted = hourWheel!.scrollTop / 44
    // Halting on row 12 needs exactly [9, 30] to [12, 30]: a skipped or repeated row fails.
    expect(reported.mock.calls.map(([positions]) => positions)).toEqual(
      Array.from({ length: halted - 8 }, (_, row) => [9 + row, 30]),
    )
  })
})

test('follows positions and columns set from outside', async () => {
  const { props } = await mount(Wheel, { columns: [hours], positions: [3] })
  const wheel = page.getByRole('listbox').element()
  props.positions = [20]
  await expect.poll(() => wheel.scrollTop).toBe(20 * 44)
  // Index 2 of the shortened list is still hour 20, now at 88 px instead of 880.
  Object.assign(props, { columns: [hours.slice(18)], positions: [2] })
  await expect.element(page.getByRole('option', { selected: true })).toHaveTextContent('20时')
  expect(wheel.scrollTop).toBe(2 * 44)
})
