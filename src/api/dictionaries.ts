/*
 * Fetches dictionary entries, for several codes as a record of lists or for one code as a single
 * list.
 */
import { post, postForList } from './post'

export interface DictItem {
  value: string | number | null
  name: string
  isEnabled?: number | string | null
  desc?: string | null
}

/**
 * The whole record may be null, so check it before looking up a list.
 */
export const dictGetInfo = post('/dict/getInfo')<
  { codeList: string[]; includeDisabled?: number },
  Record<string, DictItem[]> | null
>

export const dictGetSelectInfo = postForList('/dict/getSelectInfo')<
  { dictCode: string; nameLike?: string },
  DictItem[]
>
