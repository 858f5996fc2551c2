/*
 * Answers the document recognition calls with made-up data. Each call that takes a file seeds its
 * own random source with a word for the kind of document and the file id, and draws its fields
 * from it. The backs of the driving licence and the driver's card give fixed answers.
 */
import type * as api from '../../src/api/ocr'
import { dateText, day } from '../core/clock'
import type { Answers } from '../core/types'
import { homeAddress, identityNumber, personName } from '../data/customers'
import { createRandom, type Random } from '../data/random'

/**
 * A quarter of the documents are valid for good; the rest expire 200 to 3000 days after `now`.
 */
const lastDay = (random: Random, now: number) =>
  random.chance(0.25) ? '长期' : dateText(now + random.between(200, 3000) * day)

/** No picture is looked at: each file reads as a car or a person of its own, the same one every time. */
export default {
  '/ocr/resolveDrivingLicense': ({ fileId }, { data }) => {
    // The word before the id keeps one file from yielding the same draws when it is read as
    // another kind of document.
    const random = createRandom(`licence ${fileId}`)
    // Counted back from the company's clock, so the date moves along with it while the drawn
    // number of days stays the same.
    const registered = dateText(data.now() - random.between(3, 60) * day)
    return {
      plateNum: `浙A${random.between(1, 9)}K${random.between(100, 999)}`,
      vin: `LSVAB4BR${random.between(1, 9)}SN${random.between(100000, 999999)}`,
      engineNum: `DMB${random.between(100000, 999999)}`,
      model: '大众汽车牌SVW71521AF',
      registerDate: registered,
      issueDate: registered,
      owner: '澜帆汽车租赁有限公司',
      useCharacter: '租赁',
    }
  },
  '/ocr/resolveBackDrivingLicense': () => ({
    overallDimension: { length: '4678', width: '1806', height: '1474' },
    appprovedPassengerCapacity: '5',
    grossMass: '1740kg',
    unladenMass: '1265kg',
  }),
  '/ocr/resolveIdCardFront': ({ fileId }) => {
    const random = createRandom(`identity ${fileId}`)
    // The fields are drawn in the order written, so swapping them would change what a known file
    // reads as.
    return { name: personName(random), number: identityNumber(random), address: homeAddress(random) }
  },
  '/ocr/resolveIdCardBack': ({ fileId }, { data }) => ({
    endDate: lastDay(createRandom(`identity ${fileId}`), data.now()),
  }),
  '/ocr/resolveDriveCardFront': ({ fileId }, { data }) => {
    const random = createRandom(`driver ${fileId}`)
    return { number: identityNumber(random), validEndDate: lastDay(random, data.now()) }
  },
  '/ocr/resolveDriveCardBack': () => ({}),
} satisfies Answers<typeof api>
