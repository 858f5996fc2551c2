import { postForList, type Id } from './post'

export const tenantPriceTemplateSelectList = postForList('/V5/tenantPriceTemplate/selectList')<
  { templateNameLike?: string; templateSort?: number },
  { id: Id; templateName: string }[]
>

/** The daily prices of a price model for three months, from the day `calendarDateS`. */
export const tenantPriceTemplateGetCalendar = postForList('/V5/tenantPriceTemplate/getCalendar')<
  { priceModelId?: Id; calendarDateS: string },
  { calendarDate: string; calendarDateStr: string; price?: number | null }[]
>
