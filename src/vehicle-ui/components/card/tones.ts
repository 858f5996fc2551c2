/** Header tint and sub-title colour of a card, chosen from a record's status. */
export const tones = {
  blue: { tint: '#d5e5ff', text: 'var(--accent)' },
  yellow: { tint: '#fff3d5', text: '#e59b1c' },
  danger: { tint: '#fde7e7', text: '#fe615a' },
  gray: { tint: '#eaecef', text: 'var(--text-soft)' },
  purple: { tint: '#f5e8ff', text: '#722ed1' },
  green: { tint: '#d4ffd8', text: 'var(--success)' },
  pink: { tint: '#fde7e7', text: 'var(--danger)' },
}

/** "none" draws a plain header; "red" one without a tint. */
export type CardTone = keyof typeof tones | 'none' | 'red'
