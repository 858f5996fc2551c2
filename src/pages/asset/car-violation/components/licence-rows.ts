import type { DriveLicenseRecord } from '@/api/violation'

/** A row's title and its question, by `driveLicenseUseState`. */
export const licenceTexts: Record<number, { label: string; name: string }> = {
  1: { label: '行驶证借出', name: '是否收取押金' },
  2: { label: '行驶证归还', name: '是否归还押金' },
}

/** Always both rows: the first stored one is the lending, the second the return. */
export const licenceRows = (stored?: DriveLicenseRecord[] | null): DriveLicenseRecord[] =>
  [1, 2].map((driveLicenseUseState, index) => ({
    ...licenceTexts[driveLicenseUseState],
    driveLicenseUseState,
    driveLicenseUseTime: '',
    depositState: null,
    depositAmount: null,
    fileIdList: [],
    ...stored?.[index],
  }))
