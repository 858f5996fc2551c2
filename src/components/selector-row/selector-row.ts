import type { Id } from '@/api/post'
import type { SelectorConfig } from '@/api/selector-config'

/** A record as the chooser lists it. */
export interface SelectorRow {
  key: Id
  label: string
  desc?: string
  option: Record<string, unknown>
}

export type SelectorParams = Record<string, unknown>

export function toRow(record: object, { key, label, desc }: SelectorConfig, text?: string): SelectorRow {
  const fields = record as Record<string, never>
  return {
    key: fields[key]!,
    label: text ?? fields[label]!,
    desc: desc && fields[desc],
    option: { ...record, statusName: fields.statusName ?? fields.statusStr },
  }
}

/** Asks the server for the records of a kind, those that hold the text if one is given. */
export async function findRows(config: SelectorConfig, params: SelectorParams, text?: string) {
  const searched = text && config.keyword ? { [config.keyword]: text } : {}
  const { result } = await config.api!({ ...params, ...searched })
  const records = Array.isArray(result) ? result : result.data
  return records.map((record) => toRow(record, config, config.labelFn?.(record)))
}
