import { postForPage, type Id, type PagedResult, type PageQuery } from './post'

/** Another rental company, from which cars are borrowed or to which they are lent. */
export interface Peer {
  id: Id
  industryName: string
}

export const sameIndustryInfoFindPageList = postForPage('/V5/sameIndustryInfo/findPageList')<
  { industryName?: string } & PageQuery,
  PagedResult<Peer>
>
