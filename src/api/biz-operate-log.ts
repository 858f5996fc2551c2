import { postForPage, type Id, type PagedResult, type PageQuery } from './post'

/** One change of a record, as its history shows it. */
export interface OperateLog {
  id: Id
  userName: string
  operateTime: string
  node: string
  contentList?: string[] | null
}

/** `bizType` 5: traffic violations. */
export const bizOperateLogGetList = postForPage('/V5/bizOperateLog/getList')<
  { bizId: Id; bizType: Id } & PageQuery,
  PagedResult<OperateLog>
>
