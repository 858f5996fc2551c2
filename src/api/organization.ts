/*
 * Two list calls that answer with organizations; each filter is optional, so an empty query object
 * is valid.
 */
import { postForList, type Id } from './post'

/** A department or a store. */
export interface Organization {
  id: Id
  orgId: Id
  orgName: string
}

export const orgCurrentList = postForList('/org/currentList')<{ orgName?: string }, Organization[]>
export const orgSelectAuthListByOrgNameLike = postForList('/org/selectAuthListByOrgNameLike')<
  { orgNameLike?: string; type?: number },
  Organization[]
>
