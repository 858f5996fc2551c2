let presses = 0
let watching = false

/**
 * A number for each touch, click and key press. What happens under the same number was caused by the same press: the
 * tap on a button also takes the focus from a field, for instance.
 */
export function currentPress() {
  if (!watching) {
    watching = true
    for (const type of ['pointerdown', 'keydown']) document.addEventListener(type, () => presses++, true)
  }
  return presses
}

/** Milliseconds in which the second half of a double tap comes: it must not hit what the first has brought. */
export const secondTap = 300
