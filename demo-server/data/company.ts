import { staff } from './staff'

/** The whole company: every record that the server knows. Made anew for each world. */
export function createCompany() {
  return { staff: structuredClone(staff) }
}

export type Company = ReturnType<typeof createCompany>
