/*
 * Answers the store lists and the details of one store, each time without the store's internal
 * rules. The rules still shape the answers: they hide return stores and fill the site
 * configuration.
 */
import type * as api from '../../src/api/store'
import { findRecord, recordOf } from '../core/records'
import { fits, holds } from '../core/paging'
import type { Answers } from '../core/types'
import type { CompanyStore } from '../data/stores'

/**
 * Copies everything but the rules; the stored record keeps them.
 */
const shown = ({ rules: _, ...store }: CompanyStore) => store

export default {
  '/V5/siteLease/searchForStaff': ({ siteName, siteStatusList }, { data, user }) =>
    data.stores
      .filter((store) => user.siteIdList.includes(store.id))
      .filter((store) => holds(store, siteName, 'siteName') && fits(store, 'siteStatus', siteStatusList))
      .map(shown),
  '/site/changeHomeSite': () => null,
  '/V5/siteLease/getSiteList': ({ siteNameLike, siteStatusList, siteId }, { data }) => {
    // With noReturnAt [3], store 3 drops out of the list. An unknown siteId or a store without
    // such a rule bars nothing.
    const barred = findRecord(data.stores, siteId)?.rules.noReturnAt ?? []
    return data.stores
      .filter((store) => !barred.includes(store.id))
      .filter((store) => holds(store, siteNameLike, 'siteName') && fits(store, 'siteStatus', siteStatusList))
      .map(shown)
  },
  '/V5/siteLease/siteDetail': ({ id }, { data }) => {
    const store = recordOf(data.stores, id)
    // One rule serves short and long rentals alike.
    const config = { isOnsiteService: store.rules.onsiteService ? 1 : 0 }
    return { ...shown(store), shortSiteConfig: config, longSiteConfig: config }
  },
} satisfies Answers<typeof api>
