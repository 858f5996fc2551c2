/** By the `sourceId` of an account. */
export const channelIds = { wukong: 2, feizhu: 5, tiexing: 7, feizu: 8 }

type OnChannel = { sourceId?: number }

/** 铁行 and 飞租 are connected by the service's staff: they have no login, and no orders are fetched by hand. */
export const hasLogin = ({ sourceId }: OnChannel) =>
  sourceId !== undefined && sourceId !== channelIds.tiexing && sourceId !== channelIds.feizu

/** The server logs in by itself and is polled; on 悟空 the user asks for a code. */
export const isCheckedByServer = ({ sourceId }: OnChannel) => sourceId === channelIds.feizhu

export const needsVerifying = (account: OnChannel & { verifyFlag: number }) =>
  account.verifyFlag === 0 && (account.sourceId === channelIds.wukong || isCheckedByServer(account))
