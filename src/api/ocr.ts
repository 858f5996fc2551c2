import { post } from './post'

type Photo = { fileId: string }

/** What could be read on the main page of a vehicle licence. */
export interface LicenceFront {
  plateNum?: string | null
  vin?: string | null
  engineNum?: string | null
  model?: string | null
  registerDate?: string | null
  issueDate?: string | null
  owner?: string | null
  useCharacter?: string | null
}

type Reading = string | number | null

/** And on its second page. */
export interface LicenceBack {
  overallDimension?: { length?: Reading; width?: Reading; height?: Reading } | null
  appprovedPassengerCapacity?: Reading
  /** "1850kg" */
  grossMass?: string | null
  unladenMass?: string | null
}

export const ocrResolveDrivingLicense = post('/ocr/resolveDrivingLicense')<Photo, LicenceFront>
export const ocrResolveBackDrivingLicense = post('/ocr/resolveBackDrivingLicense')<Photo, LicenceBack>

export const ocrResolveIdCardFront = post('/ocr/resolveIdCardFront')<
  Photo,
  { name?: string | null; number?: string | null; address?: string | null } | null
>
/** Here and on a driving licence the last day is a date, or "长期". */
export const ocrResolveIdCardBack = post('/ocr/resolveIdCardBack')<Photo, { endDate?: string | null } | null>
export const ocrResolveDriveCardFront = post('/ocr/resolveDriveCardFront')<
  Photo,
  { number?: string | null; validEndDate?: string | null } | null
>
export const ocrResolveDriveCardBack = post('/ocr/resolveDriveCardBack')<Photo, unknown>
