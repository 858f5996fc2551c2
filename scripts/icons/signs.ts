/*
 * Builds the table of small drawings by calling `icon` with a shape, a colour and, where needed,
 * options for view, width, stroke or ground. The keys are what callers ask for, so several may
 * give the same picture: `back` and `prev` pass identical arguments. Signs that show a state
 * change both shape and colour: `icon-checkbox` is a `circle` in `off`, `icon-checkbox-select` a
 * `filled/circle-check` in `accent`. A key is therefore free to change its look without touching
 * its twin.
 */
import { icon, ink, type Drawings } from './drawing'

/**
 * The shared palette, which the tabs and the work order chart also draw from, so a change in `ink`
 * reaches them too. The literal colours further down, such as `#c3c9d6` of `icon-clear`, do not
 * follow it.
 */
const { accent, danger, faint, off, orange, soft, text, white } = ink

/** A rise is red and a fall green, as staff know it from share prices. */
const rise = '#f9654e'
/**
 * Colour and direction go together: `down` and `datadown` take this one, `up` and `dataup` take
 * `rise`. Neither comes from `ink`, so a new `danger` there leaves these arrows as they are.
 */
const fall = '#45b753'

/**
 * Shared by all the chevrons, so an edit here changes them in step, and their entries differ only
 * in direction and colour. To alter a single one, give it an object of its own, such as `{
 * ...chevron, stroke: 2 }`.
 */
const chevron = { view: 18, stroke: 1.8 }
/**
 * No stroke is given because the carets are `filled/` shapes; no other filled sign in the table
 * has one either. The width is half of the 96 that `close` and `filter-more` ask for.
 */
const caret = { view: 14, width: 48 }

/** The small pictures that `ve-icon` shows by name. */
export const signs: Drawings = {
  // Ways on and back
  back: icon('chevron-left', text, chevron),
  prev: icon('chevron-left', text, chevron),
  next: icon('chevron-right', text, chevron),
  'arrow-right': icon('chevron-right', faint, chevron),
  'icon-more': icon('chevron-right', faint, chevron),
  arrow_right_0: icon('chevron-right', faint, chevron),
  arrow_right_2: icon('chevron-right', off, chevron),
  arrow_top: icon('chevron-up', text, chevron),
  arrow_bottom: icon('chevron-down', text, chevron),
  arrow_top_1: icon('chevron-up', soft, chevron),
  arrow_bottom_1: icon('chevron-down', soft, chevron),
  select_down: icon('filled/caret-down', soft, caret),
  'icon-select-up': icon('filled/caret-up', faint, caret),
  'icon-select-down': icon('filled/caret-down', faint, caret),
  'icon-triangle-up': icon('filled/caret-up', accent, caret),
  'icon-triangle-down': icon('filled/caret-down', accent, caret),
  'to-top': icon('arrow-bar-to-up', white, { ground: { shape: 'circle', color: accent } }),

  // Chosen or not
  'icon-checkbox': icon('circle', off, { stroke: 1.6 }),
  'icon-checkbox-select': icon('filled/circle-check', accent),
  'icon-map-check': icon('circle', off, { stroke: 1.6 }),
  'icon-map-check-selected': icon('filled/circle-check', accent),
  icon_change: icon('circle', off, { stroke: 1.6 }),
  icon_changed: icon('filled/circle-check', accent),
  'sort-choice': icon('check', accent),
  steps: icon('check', accent, { view: 32, stroke: 3, ground: { shape: 'circle', color: '#dfeaff' } }),

  // Typing, searching, narrowing down
  'icon-clear': icon('filled/circle-x', '#c3c9d6'),
  'icon-map-search': icon('search', faint),
  'icon-openeye': icon('eye', faint),
  'icon-closeeye': icon('eye-off', faint),
  filter: icon('filter', text, { stroke: 1.8 }),
  filtergray: icon('filter', soft),
  'filter-more': icon('adjustments-horizontal', text, { width: 96, stroke: 1.8, view: 28 }),
  'icon-refresh': icon('refresh', faint),
  'icon-refresh-y': icon('refresh', accent),

  // What a tap does
  add: icon('plus', accent),
  edit: icon('edit', accent),
  change: icon('arrows-exchange', accent),
  delete: icon('trash', danger),
  delete_1: icon('trash', soft, { stroke: 1.8 }),
  delete_2: icon('trash', danger),
  'delete-data': icon('x', soft),
  'img-delete': icon('x', white, { view: 34, stroke: 2.6, ground: { shape: 'circle', color: '#191c27b3' } }),
  close: icon('circle-x', white, { width: 96, stroke: 1.4 }),
  calendar: icon('calendar-event', accent),
  link: icon('link', accent),
  location: icon('map-pin', accent),
  tel_1: icon('filled/phone', accent),
  'screen-orientation': icon('arrows-maximize', text, { stroke: 1.8 }),
  catalog: icon('list', text),
  'read-all': icon('checks', soft),

  // Hints and states
  help: icon('help-circle', faint),
  headertip: icon('help-circle', soft),
  headertipsgray: icon('help-circle', faint),
  'info-circle': icon('info-circle', accent),
  alert: icon('alert-circle', orange),
  warning: icon('filled/alert-circle', danger),
  loading: icon('loader-2', white),
  loading_1: icon('loader-2', accent),
  up: icon('arrow-narrow-up', rise, { view: 18, stroke: 2.4 }),
  down: icon('arrow-narrow-down', fall, { view: 18, stroke: 2.4 }),
  dataup: icon('arrow-narrow-up', rise, { view: 18, stroke: 2.4 }),
  datadown: icon('arrow-narrow-down', fall, { view: 18, stroke: 2.4 }),

  // The staff member, the notices, the cars
  'icon-user-member': icon('user', soft),
  'icon-user-phone': icon('phone', soft),
  'icon-user-card': icon('id-badge-2', soft),
  'icon-update': icon('circle-arrow-up', accent, { stroke: 1.8 }),
  icon_notice: icon('message-dots', accent, { stroke: 1.8 }),
  'more-icon': icon('layout-grid', accent, { stroke: 1.8 }),
  bell: icon('bell', text, { stroke: 1.8 }),
  'bell-ringing': icon('filled/bell-ringing', orange),
  car: icon('car', accent),
  wx: icon('brand-wechat', white, { ground: { shape: 'circle', color: '#07c160' }, stroke: 1.8, view: 36 }),
}
