import { addMonths, codeDate, dateText, day } from '../core/clock'
import type { Basics } from './basics'
import { fileIds } from './files'
import { createRandom } from './random'

/** A policy as it is kept: its state follows from its dates. */
export interface Policy {
  id: number
  insureCode: string
  insureKind: number
  carId: number
  siteId: number
  insureCompany: number
  insureNo?: string
  beginDate: string
  endDate: string
  insuredSum?: number
  insureAmt?: number
  carInsureDetail?: { id: number; insureKindType?: number; insuredSum?: number; insureAmt?: number }[]
  policyImgFileId?: string
  experiencedPorsen?: string
  experiencedPhone?: string
  /** Set once it was refunded. */
  backDate?: string
  backAmount?: number
}

export const policyCode = (id: number, beginDate: string) => `BX${codeDate(beginDate)}${id}`

const agents = [
  { insureCompany: 8010, experiencedPorsen: '许文静', experiencedPhone: '13757108821' },
  { insureCompany: 8011, experiencedPorsen: '马骏', experiencedPhone: '13858062417' },
  { insureCompany: 8012, experiencedPorsen: '邵丽', experiencedPhone: '15958130962' },
]

/**
 * Each car has a policy of both kinds. Some run out within the month, and one of those is renewed already; some cars
 * still show last year's; those of a car that was disposed of are refunded. The newest first.
 */
export function createPolicies({ now, cars }: Basics) {
  const random = createRandom('policies')
  let id = 560000
  return cars
    .flatMap((car, index) =>
      [0, 1].flatMap((insureKind) => {
        const agent = random.pick(agents)
        const endsSoon = index % 16 === 1 + insureKind * 2
        const end = now + (endsSoon ? random.between(3, 28) : random.between(70, 340)) * day
        const years = [...(index % 7 === 0 ? [-1] : []), 0, ...(index === 1 && endsSoon ? [1] : [])]
        return years.map((year): Policy => {
          const beginDate = dateText(addMonths(end, 12 * (year - 1)) + day)
          return {
            id: ++id,
            insureCode: policyCode(id, beginDate),
            insureKind,
            carId: car.id,
            siteId: car.siteId,
            ...agent,
            insureNo: `${insureKind ? 'PDAA' : 'PDZA'}${beginDate.slice(0, 4)}3301${random.between(100000, 999999)}`,
            beginDate,
            endDate: dateText(addMonths(end, 12 * year)),
            policyImgFileId:
              index % 4 === 3 ? undefined : fileIds[insureKind ? 'commercialInsurance' : 'insurance'],
            ...(insureKind
              ? { carInsureDetail: cover(id, random.between(12, 30) * 10_000) }
              : { insuredSum: 200_000, insureAmt: random.pick([950, 1100, 1620]) }),
            ...(car.operateStatus === 40 && !year && { backDate: dateText(now - 12 * day), backAmount: 420 }),
          }
        })
      }),
    )
    .sort((a, b) => b.beginDate.localeCompare(a.beginDate))
}

const cover = (policyId: number, carValue: number) => [
  { id: policyId * 100, insureKindType: 1, insuredSum: carValue, insureAmt: carValue / 50 },
  { id: policyId * 100 + 1, insureKindType: 2, insuredSum: 2_000_000, insureAmt: 1865.5 },
]
