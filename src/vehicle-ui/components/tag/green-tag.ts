/** The properties of a tag for what is done: settled, signed, paid. */
export const greenTag = { color: 'var(--success)', background: 'var(--success-tint)' }
