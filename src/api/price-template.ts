import { post, type Id } from './post'

export const tenantPriceTemplateSelectList = post('/V5/tenantPriceTemplate/selectList')<
  { templateNameLike?: string; templateSort?: number },
  { id: Id; templateName: string }[]
>
