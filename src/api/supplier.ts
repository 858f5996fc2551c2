import { postForList, postForPage, type Id, type PagedResult, type PageQuery } from './post'

/** A company that repairs, sells, inspects or insures cars. */
export interface Supplier {
  id: Id
  supplierName: string
  /** 0 repairs, 1 maintenance, 3 car dealers, 6 annual inspection, 7 insurance. */
  supplierType: number
  address?: string | null
  /** 1: the company works with them. */
  status: number
}

interface SupplierSearch {
  supplierName?: string
  supplierType?: number
  status?: number
}

export const supplierFindList = postForList('/supplier/findList')<SupplierSearch, Supplier[]>
export const supplierGetList = postForPage('/supplier/getList')<
  SupplierSearch & PageQuery,
  PagedResult<Supplier>
>
