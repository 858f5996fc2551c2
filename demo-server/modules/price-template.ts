/*
 * Lists price templates by name and makes up a price calendar from a model's dayPrice; no calendar
 * is stored.
 */
import type * as api from '../../src/api/price-template'
import { addMonths, day, readTime, timeText } from '../core/clock'
import { holds } from '../core/paging'
import { recordOf } from '../core/records'
import type { Answers } from '../core/types'

export default {
  '/V5/tenantPriceTemplate/selectList': ({ templateNameLike }, { data }) =>
    data.priceTemplates.filter((template) => holds(template, templateNameLike, 'templateName')),
  // The company asks the same on every day, as its quotes do.
  '/V5/tenantPriceTemplate/getCalendar': ({ priceModelId, calendarDateS }, { data }) => {
    const price = recordOf(data.models, priceModelId).dayPrice
    const first = readTime(calendarDateS)
    // The span of three months divided by the length of a day gives the number of entries. From 1
    // January of a common year that is 31 + 28 + 31 = 90, ending on 31 March; 1 April is not
    // included.
    return Array.from({ length: (addMonths(first, 3) - first) / day }, (_, index) => {
      const calendarDate = timeText(first + index * day)
      return { calendarDate, calendarDateStr: calendarDate.slice(0, 10), price }
    })
  },
} satisfies Answers<typeof api>
