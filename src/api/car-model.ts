import { post, postForList, type Id } from './post'

export interface CarModel {
  id: Id
  /** The company's own entry for the model. */
  tenantModelId?: Id | null
  modelName: string
  seriesId: Id
  seriesName: string
}

interface ModelSearch {
  modelName?: string
  status?: number
}

/** The company's models; those of its stores; every model there is. */
export const carModelTenantSearchCarModel = postForList('/V5/carModelTenant/searchCarModel')<
  ModelSearch,
  CarModel[]
>
export const carModelSiteSearchCarModel = postForList('/V5/carModelSite/searchCarModel')<
  ModelSearch & { siteId?: Id; seriesIdList?: Id[] },
  CarModel[]
>
export const carModelSearchCarModel = postForList('/V5/carModel/searchCarModel')<ModelSearch, CarModel[]>

/** Makes a model of the general library one of the company's. */
export const carModelTenantSave = post('/V5/carModelTenant/save')<
  { modelId: Id; modelName: string },
  { modelId: Id; modelName: string; tenantModelId: Id }
>

export const carModelSiteSearchCarSeries = postForList('/V5/carModelSite/searchCarSeries')<
  { seriesName?: string; status?: number; siteId?: Id },
  { id: Id; seriesName: string }[]
>
