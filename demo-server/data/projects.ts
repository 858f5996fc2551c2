import type { Random } from './random'

type Row = [name: string, brand: string, price: number]

const maintenance: Row[] = [
  ['更换机油', '金润', 268],
  ['更换机油滤清器', '原厂', 45],
  ['更换空气滤清器', '原厂', 68],
  ['更换空调滤清器', '清风', 88],
  ['更换刹车油', '原厂', 160],
  ['更换防冻液', '金润', 120],
  ['更换火花塞', '原厂', 240],
  ['四轮定位', '', 150],
]

const repair: Row[] = [
  ['前保险杠喷漆', '', 450],
  ['车门钣金', '', 600],
  ['更换轮胎', '远行', 520],
  ['更换刹车片', '原厂', 380],
  ['更换蓄电池', '恒动', 560],
  ['更换前挡风玻璃', '明澈', 1280],
  ['更换后视镜', '原厂', 320],
  ['空调检修', '', 260],
]

const ofType = (type: number, firstId: number, rows: Row[]) =>
  rows.map(([name, brand, price], index) => ({ id: firstId + index, type, name, brand, price }))

/** The work that the company has done on its cars, with what it usually costs. Type 1 is maintenance, 0 repair. */
export const projects = [...ofType(1, 8401, maintenance), ...ofType(0, 8451, repair)]

const engineWork = /机油|空气滤清器|火花塞/

/** The work of one visit: up to three projects that follow each other in the list. */
export function drawProjects(type: number, random: Random, electric = false) {
  const needed = projects.filter((work) => work.type === type && !(electric && engineWork.test(work.name)))
  const first = random.between(0, 5) % needed.length
  return needed.slice(first, first + random.between(1, 3))
}
