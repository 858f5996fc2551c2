import { post } from './post'

export interface DictItem {
  value: string | number | null
  name: string
  isEnabled?: number | string | null
  desc?: string | null
}

export const dictGetInfo = post('/dict/getInfo')<
  { codeList: string[]; includeDisabled?: number },
  Record<string, DictItem[]> | null
>

export const dictGetSelectInfo = post('/dict/getSelectInfo')<
  { dictCode: string; nameLike?: string },
  DictItem[]
>
