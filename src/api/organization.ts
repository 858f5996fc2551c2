import { post, type Id } from './post'

/** A department or a store. */
export interface Organization {
  id: Id
  orgId: Id
  orgName: string
}

export const orgCurrentList = post('/org/currentList')<{ orgName?: string }, Organization[]>
export const orgSelectAuthListByOrgNameLike = post('/org/selectAuthListByOrgNameLike')<
  { orgNameLike?: string; type?: number },
  Organization[]
>
