/*
 * Draws the workbench's tools as white shapes on coloured tiles, all through one helper, so an
 * entry chooses only its shape and its colour.
 */
import { icon, type Drawings } from './drawing'

// One colour for each kind of work: orders, stock, money, people, papers, the car itself.
const blue = '#3f7cf8'
const cyan = '#1ea7d7'
/**
 * Separate from `ink.orange`: a change of the shared palette leaves the tiles alone.
 */
const orange = '#ff8b3d'
const green = '#22b07d'
const purple = '#7a6cf0'
const red = '#f5695f'

/**
 * Here `color` fills the ground, while the sign stays white: `tile('engine', green)` is a white
 * `engine` on `#22b07d`.
 */
const tile = (name: string, color: string) =>
  icon(name, '#ffffff', { width: 144, view: 40, stroke: 1.8, ground: { shape: 'tile', color } })

/** The tools of the workbench. */
export const tools: Drawings = {
  'home-kucun': tile('car-garage', cyan),
  'home-dingdan': tile('clipboard-list', blue),
  'home-weizhang': tile('traffic-lights', red),
  'home-yycb': tile('coin-yuan', orange),
  'home-gongdan': tile('list-check', blue),
  'home-tb': tile('refresh', blue),
  'home-kctb': tile('package-export', cyan),
  'home-huiyuan': tile('users', purple),
  'home-hetong': tile('contract', green),
  'driver-schedule': tile('calendar-user', purple),
  'home-fxjgcx': tile('tag', orange),
  'home-sms': tile('device-mobile-message', red),
  'home-guanli': tile('car', blue),
  'home-boxshiyong': tile('router', cyan),
  'home-baoyang': tile('engine', green),
  'home-weixiu': tile('tool', orange),
  'home-baoxian': tile('shield-check', purple),
  'home-nianjian': tile('calendar-check', green),
}
