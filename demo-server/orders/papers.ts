import type { LongOrderContract } from '../../src/api/long-order'
import { refuse } from '../core/types'
import type { Order } from '../data/orders'

const paperTypes = { 1: '租赁合同', 2: '续租合同', 3: '换车合同' }

type PaperFile = Pick<
  LongOrderContract,
  'contractFileId' | 'contractNo' | 'contractName' | 'contractFileName'
>

/** The file of a contract on paper, or its lack. Forms name the file in either of two fields. */
export function paperFile({
  contractFileId,
  contractNo,
  contractFileName,
  contractName,
}: PaperFile): PaperFile {
  if (!contractFileId)
    return { contractFileId: null, contractNo: null, contractName: null, contractFileName: null }
  if (!contractNo) throw refuse('请输入合同编号')
  const name = contractFileName ?? contractName
  return { contractFileId, contractNo, contractName: name, contractFileName: name }
}

/** A step of a long-term order has its place for a contract, also while no file is attached. `refId` is the step's record. */
export function addPaper(
  order: Order,
  contractType: keyof typeof paperTypes,
  file: PaperFile,
  refId = order.id,
) {
  const id = Math.max(order.id * 100, ...order.papers.map((paper) => Number(paper.id ?? 0) + 1))
  order.papers.push({
    id,
    refId,
    contractType,
    contractTypeName: paperTypes[contractType],
    ...paperFile(file),
  })
}

/** Replaces or clears the files of contracts that the order has. */
export function changePapers(order: Order, contracts: LongOrderContract[]) {
  order.papers = order.papers.map((paper) => {
    const sent = contracts.find(({ id }) => String(id) === String(paper.id))
    return sent ? { ...paper, ...paperFile(sent) } : paper
  })
}
