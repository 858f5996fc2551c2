import type { EnterpriseDetail } from '../../src/api/main'
import { channels } from './names'

/** The company's switches: everything that can be on is on. */
export const createEnterprise = (): EnterpriseDetail => ({
  userServiceTypes: [1, 2],
  channelOrderSync: 1,
  channelOrderMaintenance: 2,
  ruzozirEnabled: 1,
  userShortRentChannels: channels.map((channel) => channel.sourceId),
  contractServiceType: [0],
  config: {
    userEcontractEnabled: 1,
    userContractServiceType: [0, 1],
    orderLabelEnabledList: [1, 2],
    tboxEnabled: true,
    pmtqEtcEnabled: 1,
    channelStoreSync: 1,
  },
})
