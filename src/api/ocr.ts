import { post } from './post'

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

export const ocrResolveDrivingLicense = post('/ocr/resolveDrivingLicense')<{ fileId: string }, LicenceFront>
export const ocrResolveBackDrivingLicense = post('/ocr/resolveBackDrivingLicense')<
  { fileId: string },
  LicenceBack
>
