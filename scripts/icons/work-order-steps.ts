/*
 * Builds a flow chart as one SVG text, 375 by 724 units, with a drawing width of 1125, three for
 * each unit. The helpers return fragments that are joined in paint order, so the background must
 * come before what lies on it. Boxes take their centre and arrows absolute points; nothing is laid
 * out by itself, and moving a box means moving the arrows that meet it.
 */
import { ink, svg, type Drawing } from './drawing'
import { words } from './scenes'

const { accent, text, soft, white } = ink
const line = '#b6c3da'

/**
 * Lets a text take the same `x` as its box. The `who` label ends at its `x` instead, so longer
 * names grow away from the box.
 */
const middle = 'text-anchor="middle"'

/** A state of the work order. */
const state = (x: number, y: number, name: string, color = accent) =>
  `<rect x="${x - 44}" y="${y - 16}" width="88" height="32" rx="16" fill="${color}"/>` +
  words(x, y + 5, 14, name, white, `${middle} font-weight="700"`)

/** What somebody does, between two states. */
const step = (x: number, y: number, name: string, who = '') =>
  `<rect x="${x - 44}" y="${y - 15}" width="88" height="30" rx="6" fill="${white}" stroke="${line}"/>` +
  words(x, y + 5, 13, name, text, middle) +
  (who && words(x - 52, y + 4, 11, who, soft, 'text-anchor="end"'))

/**
 * Each inner array turns into text with a comma, so `[187, 100], [187, 123]` gives `187,100
 * 187,123`. The head sits on the last point only and reaches 1.5 units past it: one marker unit
 * times the stroke width. Ending at 123, it thus touches the box whose top is at 140 - 16 = 124.
 */
const arrow = (...points: [x: number, y: number][]) =>
  `<polyline points="${points.join(' ')}" fill="none" stroke="${line}" stroke-width="1.5" marker-end="url(#tip)"/>`

/**
 * The columns are 115 apart and the boxes 88 wide. The centre box spans 143 to 231 and the right
 * one starts at 258, hence the literal 231 and 257 in the side arrows, which do not follow these
 * constants.
 */
const left = 72
const centre = 187
const right = 302
const closed = '#98a2b5'

/** How a work order goes on, for new staff. */
export const workOrderSteps: Drawing = {
  width: 1125,
  svg: svg(
    375,
    724,
    `<defs><marker id="tip" markerWidth="7" markerHeight="8" refX="6" refY="4" orient="auto"><path d="M0 0 7 4 0 8Z" fill="${line}"/></marker></defs>` +
      `<path d="M0 0H375V724H0Z" fill="#f7f8fa"/>` +
      arrow([centre, 46], [centre, 69]) +
      arrow([centre, 100], [centre, 123]) +
      arrow([centre, 156], [centre, 179]) +
      arrow([centre, 210], [centre, 233]) +
      arrow([centre, 266], [centre, 289]) +
      arrow([centre, 320], [centre, 343]) +
      state(centre, 30, '待指派') +
      step(centre, 85, '指派负责人', '门店管家') +
      state(centre, 140, '待处理') +
      step(centre, 195, '接受', '负责人') +
      state(centre, 250, '待开始') +
      step(centre, 305, '去处理', '负责人') +
      state(centre, 360, '进行中') +
      // Turned down, passed on, called off
      arrow([231, 140], [257, 140]) +
      step(right, 140, '拒绝') +
      arrow([right, 156], [right, 179]) +
      state(right, 196, '已关闭', closed) +
      arrow([231, 250], [257, 250]) +
      step(right, 250, '申请改派') +
      arrow([right, 266], [right, 289]) +
      step(right, 305, '审核改派') +
      // One way for each kind
      arrow([centre, 377], [centre, 429]) +
      arrow([centre, 400], [left, 400], [left, 429]) +
      arrow([centre, 400], [right, 400], [right, 429]) +
      ['交车工单', '还车工单', '换车工单']
        .map((kind, index) => {
          // The index picks both column and colour, so the three lists must keep the same order
          // and length. The `!` checks nothing at run time: a fourth kind would get undefined for
          // both.
          const x = [left, centre, right][index]!
          return words(
            x,
            446,
            13,
            kind,
            ['#ff7d00', '#3491fa', '#722ed1'][index]!,
            `${middle} font-weight="700"`,
          )
        })
        .join('') +
      arrow([left, 454], [left, 473]) +
      arrow([centre, 454], [centre, 473]) +
      arrow([right, 454], [right, 473]) +
      step(left, 490, '完成交车') +
      step(centre, 490, '完成取车') +
      step(right, 490, '完成换车') +
      arrow([centre, 506], [centre, 529]) +
      arrow([right, 506], [right, 529]) +
      step(centre, 545, '车辆入库') +
      step(right, 545, '车辆入库') +
      arrow([centre, 561], [centre, 603]) +
      arrow([left, 506], [left, 620], [141, 620]) +
      arrow([right, 561], [right, 620], [233, 620]) +
      state(centre, 620, '已完成', '#23b26d') +
      words(24, 676, 12, '订单已取消时，进行中的工单由负责人关闭。', soft) +
      words(24, 698, 12, '申请改派后，审核前工单暂停处理。', soft),
  ),
}
