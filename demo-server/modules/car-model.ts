/*
 * Searches car models and lets a model join the company's own set, which is the part of
 * `data.models` that has a `tenantModelId`. Saving writes that field on the stored model, so the
 * own-model and series searches can find it from then on, while the search over all models does
 * not look at the field.
 */
import type * as api from '../../src/api/car-model'
import { holds } from '../core/paging'
import { isAmong, recordOf } from '../core/records'
import { refuse, type Answers } from '../core/types'
import type { Model } from '../data/models'

const own = (models: Model[]) => models.filter((model) => model.tenantModelId)
const named = (models: Model[], name?: string) => models.filter((model) => holds(model, name, 'modelName'))

export default {
  '/V5/carModelTenant/searchCarModel': ({ modelName }, { data }) => named(own(data.models), modelName),
  '/V5/carModelSite/searchCarModel': ({ modelName, seriesIdList }, { data }) =>
    named(own(data.models), modelName).filter((model) => isAmong(model.seriesId, seriesIdList)),
  '/V5/carModel/searchCarModel': ({ modelName }, { data }) => named(data.models, modelName),
  '/V5/carModelTenant/save': ({ modelId }, { data }) => {
    const model = recordOf(data.models, modelId)
    if (model.tenantModelId) throw refuse('该车型已存在，请直接选择')
    // Derived from the model's id, so it is as unique as that id: model 12 gets 512.
    model.tenantModelId = 500 + model.id
    return { modelId: model.id, modelName: model.modelName, tenantModelId: model.tenantModelId }
  },
  '/V5/carModelSite/searchCarSeries': ({ seriesName }, { data }) =>
    own(data.models)
      .filter((model) => holds(model, seriesName, 'seriesName'))
      .map((model) => ({ id: model.seriesId, seriesName: model.seriesName })),
} satisfies Answers<typeof api>
