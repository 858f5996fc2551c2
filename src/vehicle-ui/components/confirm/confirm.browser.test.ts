/*
 * Drives the confirmation and the modal through their buttons and compares the events they emit,
 * order included. Each test opens a dialog through the shared helper, which returns the live props
 * and the log of events.
 */
import { expect, test, vi } from 'vitest'
import { page, userEvent } from 'vitest/browser'
import { mount } from '../../../../testing/mount'
import VeModal from '../modal/modal.vue'
import VeConfirm from './confirm.vue'

const button = (name: string) => page.getByRole('button', { name })

/** Mounts a dialog, opens it and writes down what it emits, in order. */
async function open(dialog: typeof VeModal | typeof VeConfirm, given = {}) {
  const log: string[] = []
  // Builds the listeners onClose, onCancel and onConfirm, which all write to one log, so that the
  // order across events can be compared.
  const events = Object.fromEntries(
    ['close', 'cancel', 'confirm'].map((name) => [
      `on${name[0]!.toUpperCase()}${name.slice(1)}`,
      () => log.push(name),
    ]),
  )
  const { props } = await mount(dialog, { modelValue: false, class: 'dialog', ...events, ...given })
  // The dialog is mounted closed and opened afterwards, so it goes through the same change as in
  // use.
  props.modelValue = true
  await vi.waitFor(() => expect(document.querySelector('.dialog.shown')).not.toBeNull())
  return { props, log }
}

test('with asyncClose two quick taps confirm once, and the dialog works again when it is reopened', async () => {
  const { props, log } = await open(VeConfirm, { asyncClose: true })
  const confirm = button('确认').element() as HTMLElement
  // Two direct clicks with no await between them, so the second arrives before the dialog can
  // render again.
  confirm.click()
  confirm.click()
  expect(log).toEqual(['confirm'])

  await userEvent.click(button('取消'))
  expect(props.modelValue).toBe(false)
  // Reopening must lift the block on confirming, or the last click would log nothing.
  props.modelValue = true
  await userEvent.click(button('确认'))
  expect(log).toEqual(['confirm', 'cancel', 'close', 'confirm'])
})

// The two dialogs differ on their cancel button: the confirmation emits cancel before close, the
// modal close before cancel. The icon emits close alone.
test.each([
  ['a confirmation', VeConfirm, {}, '取消', ['cancel', 'close']],
  ['a modal', VeModal, {}, '关闭', ['close', 'cancel']],
  ['the icon below a modal', VeModal, { closable: true, hideFooter: true }, '关闭', ['close']],
  ['the confirm button of a modal', VeModal, {}, '确认', ['confirm']],
])('%s emits in its order', async (_, dialog, given, name, events) => {
  const { props, log } = await open(dialog, given)
  await userEvent.click(button(name))
  expect(log).toEqual(events)
  // Confirming leaves the modal open; the other ways out close it.
  expect(props.modelValue).toBe(events[0] === 'confirm')
})

test('a busy modal takes no second confirmation, yet can be closed', async () => {
  const { log } = await open(VeModal, { okLoading: true, title: '取消订单' })
  const [cancel, confirm] = page.getByRole('dialog').getByRole('button').elements() as HTMLElement[]
  confirm!.click()
  cancel!.click()
  expect(log).toEqual(['close', 'cancel'])
})
