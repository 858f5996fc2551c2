import {
  zeltContractDeleteContractFile,
  zeltContractDownloadContractFile,
  zeltContractNullify,
  zeltContractRevoke,
  zeltContractSendLesseeSignMsg,
  type ContractSignRecord,
} from '@/api/contract'
import type { ApiResponse, Id } from '@/api/post'
import { isOrderState } from '@/config/order-codes'
import { useWhileOpen } from '@/hooks/use-while-open'
import { setClipboard } from '@/platform/device'
import { showModal, showToast } from '@/platform/feedback'
import { openDocument } from '@/platform/files'
import { downloadFile } from '@/platform/http'
import { openPage } from '@/platform/pages'
import type { OperateItem } from '@/vehicle-ui/components/operate-list/operate-item'
import { statusIn } from './contract-status'

export type ContractOperation = OperateItem<ContractSignRecord>

/** Gives a list its actions, in this order, each with its right: the list's prefix and the code. */
export const withRights = (prefix: string, table: [action: ContractOperation, code?: string][]) =>
  table.map(([action, code]): ContractOperation => ({ ...action, permission: code && `${prefix}.${code}` }))

export const voidQuestion = '合同已完成签署，确认作废吗?'

/** Puts a side's link on the clipboard, and tells whether it is there. */
export async function copyLink(
  linkOf: (query: { id: Id }) => Promise<ApiResponse<string>>,
  { id }: ContractSignRecord,
) {
  const { result } = await linkOf({ id })
  const copied =
    !!result &&
    (await setClipboard(result).then(
      () => true,
      () => false,
    ))
  if (!copied) void showToast('复制失败')
  return copied
}

/** Gives the function that shows a contract's PDF in the phone's viewer. */
export function usePreviewContract() {
  const whileOpen = useWhileOpen()
  return async function previewContract({ id, payType }: ContractSignRecord) {
    const { result: url } = await whileOpen(zeltContractDownloadContractFile({ id, contractFileType: 1 }))
    if (!url) return void showToast('打开失败')
    const file = await whileOpen(downloadFile({ url }).catch(() => undefined))
    const opened =
      file?.statusCode === 200 &&
      (await openDocument(file.filePath).then(
        () => true,
        () => false,
      ))
    if (!opened) void showToast('打开失败')
    else if (payType === 1) await zeltContractDeleteContractFile({ contractFilePath: url })
  }
}

export interface ContractList {
  /** A contract has changed. */
  reload(): unknown
  /** Opens the list's download sheet. */
  download(contract: ContractSignRecord): unknown
}

/** What may be done with an electronic contract. A list chooses from them, and gives them their rights. */
export function useContractActions(list: ContractList) {
  const whileOpen = useWhileOpen()
  const ask = (content: string) => whileOpen(showModal({ title: '提示', content }))

  function succeed() {
    void showToast('操作成功')
    list.reload()
  }

  /** A method that sends, after the question if there is one. */
  const sends =
    (send: (contract: ContractSignRecord) => Promise<unknown>, question?: string) =>
    async (contract: ContractSignRecord) => {
      if (question && !(await ask(question))) return
      await send(contract)
      succeed()
    }

  const revoke = ({ id }: ContractSignRecord) => zeltContractRevoke({ id })
  const withdraw = {
    label: '撤回',
    show: statusIn(2),
    method: sends(revoke, '合同撤回后，承租方短信失效，无法完成签署，确认撤回吗？'),
  }

  return {
    ask,
    succeed,
    preview: { label: '预览', method: usePreviewContract() },
    download: { label: '下载', show: statusIn(3, 7, 8), method: list.download },
    withdraw,
    /** What both sides have signed is withdrawn only from an order that was called off, and without a question. */
    withdrawUnsigned: {
      ...withdraw,
      async method(contract: ContractSignRecord) {
        if (contract.lesseeSignStatus === 1 || contract.hireSignStatus === 1) await withdraw.method(contract)
        else if (isOrderState(contract.orderStatus, 'cancelled', 'void')) await sends(revoke)(contract)
      },
    },
    sends,
  }
}

/** Those of an ordinary contract. The records of the whole company name the kind and the order besides the id. */
export function useOrdinaryActions(list: ContractList, { acrossOrders = false } = {}) {
  const { sends, preview, download, withdraw, withdrawUnsigned } = useContractActions(list)
  return {
    preview,
    download: { ...download, show: statusIn(3, 8) },
    withdraw: acrossOrders ? withdrawUnsigned : withdraw,
    nullify: {
      label: '作废',
      show: statusIn(3),
      method: sends(
        ({ id }) => zeltContractNullify({ id, payType: acrossOrders ? 0 : undefined }),
        voidQuestion,
      ),
    },
    message: {
      label: '发送签署短信',
      show: statusIn(2),
      method: sends(
        ({ id }) => zeltContractSendLesseeSignMsg({ id }),
        '发送签署短信会产生短信费用，请确认是否发送？',
      ),
    },
    edit: {
      label: '修改合同',
      show: statusIn(2),
      method: ({ id, orderType, orderId, contractType }) =>
        openPage('/pages/order/contract-content/edit-contract', {
          id,
          orderType,
          ...(acrossOrders && { orderId }),
          contractType,
        }),
    },
  } satisfies Record<string, ContractOperation>
}
