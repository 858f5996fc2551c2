/*
 * Draws each tab twice: an outline in the resting grey under `_default`, and its `filled/` shape
 * in the accent colour under `_selected`.
 */
import { icon, ink, type Drawings } from './drawing'

const resting = '#333333'

export const tabs: Drawings = {
  home_default: icon('home', resting, { stroke: 1.75 }),
  home_selected: icon('filled/home', ink.accent),
  order_default: icon('clipboard-list', resting, { stroke: 1.75 }),
  order_selected: icon('filled/clipboard-list', ink.accent),
  user_default: icon('user', resting, { stroke: 1.75 }),
  user_selected: icon('filled/user', ink.accent),
}
