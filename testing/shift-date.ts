/**
 * Moves `Date` by so many milliseconds. It keeps running, and timers stay as they are. Uses nothing from outside
 * itself: scenarios hand it to the browser as text.
 */
export function shiftDate(offset: number) {
  const machineNow = Date.now
  Date.now = () => machineNow() + offset
  globalThis.Date = new Proxy(Date, {
    construct(date, given, target) {
      return Reflect.construct(date, given.length ? given : [date.now()], target) as Date
    },
  })
}
