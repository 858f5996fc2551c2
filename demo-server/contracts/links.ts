/*
 * Builds a contract's signing and file addresses on the given origin; file type 1 ends in pdf,
 * type 2 in png.
 */
import type { Contract, Signatures } from '../data/contracts'
import { contractNoOf } from '../views/contract'

export const signingLink = ({ id }: Contract, side: keyof Signatures, origin: string) =>
  `${origin}/signing/${id}/${side}`

export const fileAddress = (contract: Contract, contractFileType: 1 | 2, origin: string) =>
  `${origin}/prod/api/contractFiles/${contract.id}/${contractNoOf(contract)}.${contractFileType === 1 ? 'pdf' : 'png'}`
