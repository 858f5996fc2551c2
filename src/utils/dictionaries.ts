import { reactive } from 'vue'
import { dictGetInfo, type DictItem } from '@/api/dictionaries'
import { httpRequest } from './http'
import { askOptions } from './missing-options'

export interface DictOption {
  value: string | number
  label: string
  disabled: boolean
  desc?: string | null
}

export const enumApiTable = {
  longOrderDict: '/V5/czsOrderInfo/getEnums',
  shortOrderDict: '/V5/sOrder/getEnums',
  syncChannelDicr: '/V5/channelAccount/getEnums',
  syncOrderDicr: '/V5/channelSyncRecord/getEnums',
  syncRecordDict: '/V5/channelSyncStore/getEnums',
  syncWorkOrderDict: '/V5/workOrderV5/getEnums',
  carManagerToListDict: '/V5/carInfo/toList',
  costToListDict: '/V5/cost/enumData',
  carInspectDict: '/V5/inspection/getEnums',
  carMaintenance: '/V5/carMaintenance/getEnums',
  carStockDict: '/V5/carStock/getEnums',
  carTboxVehicle: '/V5/carTboxVehicle/getEnums',
  carViolationDict: '/V5/violation/getEnums',
  channelSyncPrice: '/V5/channelSyncPrice/getEnums',
  insureDict: '/V5/carInsurance/pageData',
  clientInfoDict: '/V5/clientInfo/getEnums',
  memberDict: '/V5/czcCustMember/getEnums',
  contractEnums: '/V5/czcCustMember/getEnums',
  contractListsEnums: '/V5/zeltContract/enumList',
} as const

export type EnumKey = keyof typeof enumApiTable
export type EnumLists = Record<string, DictOption[]>

/** Option lists by module and by dictionary code, loaded once a run and shared by every page. */
export const enumCache = reactive<Partial<Record<EnumKey, EnumLists>>>({})
export const dictCache = reactive<Record<string, DictOption[]>>({})

const readsAsNumber = (value: unknown) => value !== undefined && !Number.isNaN(Number(value))

export function dictToOptions(list?: DictItem[] | null): DictOption[] {
  return (list ?? []).map(({ value, name, isEnabled, desc }) => ({
    value: readsAsNumber(value) ? Number(value) : value!,
    label: name,
    disabled: isEnabled !== 1 && isEnabled !== '1',
    desc,
  }))
}

type Callback = (lists: EnumLists) => void
const waiting = new WeakMap<EnumLists, Callback[]>()
/** Records that were handed out and stayed empty: the next answer fills them, so that open forms get it too. */
const unfilled: typeof enumCache = {}

/**
 * The module's option lists by name. The record is there at once and fills when the server answers; `callback` gets it
 * filled.
 */
export function loadEnums(key: EnumKey, callback?: Callback, useCache = true): EnumLists {
  const cached = enumCache[key]
  if (cached && useCache) {
    const callbacks = waiting.get(cached)
    if (callback && callbacks) callbacks.push(callback)
    else callback?.(cached)
    return cached
  }
  const entry = unfilled[key] ?? reactive({})
  void askOptions(key, () => fill(key, entry, callback))
  return entry
}

async function fill(key: EnumKey, entry: EnumLists, callback?: Callback) {
  delete unfilled[key]
  enumCache[key] = entry
  waiting.set(entry, callback ? [callback] : [])
  try {
    const { result } = await httpRequest<Record<string, DictItem[]>>({
      url: enumApiTable[key],
      method: 'POST',
    })
    const lists = Object.entries(result).map(([name, list]) => [name, dictToOptions(list)] as const)
    Object.assign(entry, Object.fromEntries(lists))
  } catch (failure) {
    waiting.delete(entry)
    if (enumCache[key] === entry) {
      delete enumCache[key]
      unfilled[key] = entry
    }
    // A list that can't be read counts as refused.
    throw { failure }
  }
  const callbacks = waiting.get(entry) ?? []
  waiting.delete(entry)
  for (const callback of callbacks) callback(entry)
}

/** The shared dictionaries; codes that were missing appear when the answer arrives. */
export function loadDicts(codes?: string[]) {
  if (!codes) return undefined
  const missing = codes.filter((code) => !(code in dictCache))
  if (missing.length) void askOptions(codes.join(), () => request(missing))
  return dictCache
}

async function request(codeList: string[]) {
  const { result } = await dictGetInfo({ codeList, includeDisabled: 1 })
  if (result) for (const code of codeList) dictCache[code] = dictToOptions(result[code])
}

export function clearCache(cache: typeof enumCache | typeof dictCache) {
  for (const key of Object.keys(cache)) delete (cache as Record<string, unknown>)[key]
}
