import dayjs from 'dayjs'
import type { Id } from '@/api/post'
import { openPage } from '@/platform/pages'

/** The booked model's prices, from the month in which the rental starts. */
export const openPriceCalendar = (
  order: { originalModelName?: string | null; startTime?: string | null },
  priceModelId?: Id | null,
) =>
  openPage('/pages/order/price-calendar', {
    priceModelName: order.originalModelName,
    priceModelId,
    start: dayjs(order.startTime ?? undefined).format('YYYY-MM-01 00:00:00'),
  })
