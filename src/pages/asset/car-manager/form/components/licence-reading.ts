/*
 * Turns the text recognised on either side of a driving licence into values named after the form's
 * fields, then merges them into the form. The two readers only translate names and units;
 * `takeReading` alone changes the form.
 */
import { ocrResolveBackDrivingLicense, ocrResolveDrivingLicense } from '@/api/ocr'
import { hasValue } from '@/utils'
import type { VehicleForm } from './vehicle-form'

export type LicenceReading = Partial<Record<keyof VehicleForm, unknown>>

export async function readFront(fileId: string): Promise<LicenceReading> {
  const { result } = await ocrResolveDrivingLicense({ fileId })
  // Without a result every field becomes `undefined`, so nothing is filled and the reading counts
  // as incomplete.
  const { plateNum, vin, engineNum, model, registerDate, issueDate, owner, useCharacter } = result ?? {}
  return {
    licenseNo: plateNum,
    vin,
    engineNum,
    brandModel: model,
    registerDate,
    issuanceDate: issueDate,
    driveNatureOwner: owner,
    driverUseNature: useCharacter,
  }
}

export async function readBack(fileId: string): Promise<LicenceReading> {
  const { result } = await ocrResolveBackDrivingLicense({ fileId })
  // Weights lose their unit: "1500kg" becomes "1500", and text without "kg" stays whole.
  const { overallDimension: size, appprovedPassengerCapacity, grossMass, unladenMass } = result ?? {}
  return {
    length: size?.length,
    width: size?.width,
    height: size?.height,
    ac: appprovedPassengerCapacity,
    grossMass: grossMass?.split('kg')[0],
    unladenMass: unladenMass?.split('kg')[0],
  }
}

/** Fills the fields that are still empty, and tells whether everything on the page could be read. */
export function takeReading(form: VehicleForm, reading: LicenceReading) {
  for (const [field, value] of Object.entries(reading)) {
    // Any falsy form value counts as empty, so a 0 is replaced too.
    if (hasValue(value) && !form[field as keyof VehicleForm]) Object.assign(form, { [field]: value })
  }
  // Judges the reading and not the form: a field missing here gives false even if the form already
  // had it.
  return Object.values(reading).every(hasValue)
}
