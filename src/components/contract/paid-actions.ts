/*
 * Supplies the operations of a paid contract, each with its label, the states in which it shows
 * and what it does. They build on the shared contract actions and add the checks a paid contract
 * needs: a contact for a company lessee, the account balance, and an explanation when generation
 * fails. The list that uses them passes in its dialogs, its reload and its balance query, and is
 * told to reload after a change. Rights are not set here.
 */
import type { Ref } from 'vue'
import { clientInfoDetail, clientInfoUpdate } from '@/api/client'
import {
  enterpriseDetermine,
  zeltContractCreateQysContract,
  zeltContractGetTenantSignUrl,
  zeltContractInitiate,
  zeltContractInvalid,
  zeltContractNullify,
  type BalanceQuery,
  type ContractSignRecord,
  type GenerationFailure,
} from '@/api/contract'
import { kindOfRefType } from '@/api/order-kinds'
import { useWhileOpen } from '@/hooks/use-while-open'
import { showModal } from '@/platform/feedback'
import { openPage } from '@/platform/pages'
import type { ContactPurpose } from './add-phone.vue'
import { copyLink, useContractActions, voidQuestion, type ContractOperation } from './contract-actions'
import { hasCompanyLessee, isMadeByHand, statusIn } from './contract-status'
import type PaidContractDialogs from './paid-contract-dialogs.vue'

interface PaidList {
  /**
   * Null until the dialogs are mounted, so it is read when an action runs and not during setup.
   */
  dialogs: Readonly<Ref<InstanceType<typeof PaidContractDialogs> | null>>
  /** A contract has changed. */
  reload(): unknown
  balanceQuery(contract: ContractSignRecord): BalanceQuery
  /** Shown instead of the server's reason when the lessee's name is wrong. */
  renameText?: string
  /** Goes on with a hand-made contract that was generated again. */
  rebuild?(contract: ContractSignRecord): unknown
}

const generationQuestion = '电子合同生成后，修改订单或费用都不会更新此合同内的信息，请确认是否生成？'

/**
 * Follows the same test as the contact check, so the message names the person whose phone was
 * checked.
 */
const receiverOf = (contract: ContractSignRecord) => (hasCompanyLessee(contract) ? '企业联系人' : '承租人')

/** The life of a paid contract: generated, sent out, signed, voided. */
export function usePaidActions(list: PaidList) {
  const dialogs = () => list.dialogs.value!
  const whileOpen = useWhileOpen()
  const { ask, succeed, preview, download, withdrawUnsigned } = useContractActions({
    reload: list.reload,
    // Wrapped in a function because the dialogs do not exist yet when the actions are created.
    download: (contract) => dialogs().download(contract),
  })
  const tell = (content: string, confirmText?: string) =>
    whileOpen(showModal({ title: '提示', content, showCancel: false, confirmText }))

  /** A company gets its text messages through a contact. Gives nothing when it has none and the user enters none. */
  async function enterpriseContactCheck(purpose: ContactPurpose, contract: ContractSignRecord) {
    // Three outcomes: 'known' when nothing had to be entered, 'completed' when a contact was just
    // saved, undefined when the user gave none. Callers stop on the last.
    if (!hasCompanyLessee(contract)) return 'known'
    const { result: client } = await whileOpen(clientInfoDetail({ id: contract.lesseeId! }))
    // Both are required; a client with a number but no contact person is asked again.
    if (client.mobile && client.linkman) return 'known'
    const contact = await whileOpen(dialogs().askContact(purpose, client))
    if (!contact) return undefined
    const { id, clientName } = client
    // Saved at once, so the contact stays with the client even if the user cancels the operation
    // that follows.
    await whileOpen(clientInfoUpdate({ id, clientName, mobile: contact.phone, linkman: contact.linkman }))
    return 'completed'
  }

  // The order matters: contact, balance, question, and only then the sending, so a user is not
  // asked to confirm what cannot be sent.
  async function initiatePaidSigning(contract: ContractSignRecord) {
    const contact = await enterpriseContactCheck('a', contract)
    if (!contact) return
    const { result } = await whileOpen(enterpriseDetermine(list.balanceQuery(contract)))
    if (!result?.determine) {
      await tell('账户余额不足，请先联系工作人员充值，再进行操作')
      // Nothing was sent, but the client has a new contact, so the list is read again.
      if (contact === 'completed') list.reload()
      return
    }
    if (!(await ask('请确认是否要发起合同签署?'))) return
    await whileOpen(zeltContractInitiate({ id: contract.id }))
    await tell(`已将合同信息以短信的形式发送至${receiverOf(contract)}手机，并等待签署`)
    list.reload()
  }

  async function startPaidVoid(contract: ContractSignRecord) {
    // The contact comes first; without one, the question is not put at all.
    if (!(await enterpriseContactCheck('b', contract)) || !(await ask(voidQuestion))) return
    await whileOpen(zeltContractNullify({ id: contract.id }))
    await tell(`已将作废协议以短信形式发送至${receiverOf(contract)}手机，并等待签署`)
    list.reload()
  }

  async function renameLesseeDialog({ orderType, orderId }: ContractSignRecord, reason: string) {
    const content = list.renameText ?? reason
    if (!(await whileOpen(showModal({ title: '提示', content, confirmText: '前往修改' })))) return
    await openPage(`/pages/order/${kindOfRefType(orderType)}/form/edit`, {
      id: orderId,
    })
  }

  // The failure may be a fresh answer or the contract record itself, which carries the same two
  // fields; 原因 passes the record twice. Only the code 1001 offers the way to the order's form.
  function explain(contract: ContractSignRecord, { createErrorCode, createErrorReason }: GenerationFailure) {
    const reason = createErrorReason || '合同生成失败'
    return Number(createErrorCode) === 1001 ? renameLesseeDialog(contract, reason) : tell(reason, '关闭')
  }

  /** Tells whether the contract is there now; a failure has been explained. */
  async function generatePaidContract(contract: ContractSignRecord) {
    const { result } = await whileOpen(zeltContractCreateQysContract({ id: contract.id }))
    // Success is the absence of an error code, so an empty result counts as generated too.
    if (!result?.createErrorCode) return true
    // Other failures reload the list before they are explained. With 1001 the list is left as it
    // is, and the user may go on to correct the name.
    if (Number(result.createErrorCode) !== 1001) list.reload()
    await explain(contract, result)
    return false
  }

  // A failed copy has already been reported by `copyLink`, so the dialog opens only once the link
  // is on the clipboard.
  const copyLessorLink = (kind: 'a' | 'b') => async (contract: ContractSignRecord) => {
    if (await whileOpen(copyLink(zeltContractGetTenantSignUrl, contract))) dialogs().tellCopied(kind)
  }

  return {
    preview: { ...preview, show: (contract) => !statusIn(9, 10, 11, -1, -2)(contract) },
    download,
    withdraw: withdrawUnsigned,
    initiate: { label: '发起签署', show: statusIn(1), method: initiatePaidSigning },
    nullify: { label: '发起作废', show: statusIn(3), method: startPaidVoid },
    reason: { label: '原因', show: statusIn(-1), method: (contract) => explain(contract, contract) },
    invalid: {
      label: '无需签署',
      show: statusIn(1, -1, -2),
      async method({ id }) {
        const question = '请确认当前合同是否无需签署，无需签署的合同将变为无效状态，并且当前合同不会重新生成'
        if (!(await ask(question))) return
        await zeltContractInvalid({ id })
        list.reload()
      },
    },
    generate: {
      label: '生成电子合同',
      show: statusIn(-2),
      // Here a company's contact is settled before generating; a regeneration skips that step.
      async method(contract) {
        if (!(await ask(generationQuestion)) || !(await enterpriseContactCheck('c', contract))) return
        if (await generatePaidContract(contract)) succeed()
      },
    },
    regenerate: {
      label: '重新生成',
      show: statusIn(-1),
      // A hand-made contract goes on to the list's `rebuild`, if it has one, and then neither the
      // success message nor the reload happens here.
      async method(contract) {
        if (!(await ask(generationQuestion)) || !(await generatePaidContract(contract))) return
        if (list.rebuild && isMadeByHand(contract)) await list.rebuild(contract)
        else succeed()
      },
    },
    sign: {
      label: '去签署',
      // The lessor's turn comes after the lessee's: 2 for the lessee and 1 for the lessor. With 1
      // and 1 the button stays hidden.
      show: ({ signWay, contractStatus, lesseeSignStatus, hireSignStatus }) =>
        signWay === 1 && contractStatus === 2 && lesseeSignStatus === 2 && hireSignStatus === 1,
      method: copyLessorLink('a'),
    },
    signVoid: {
      label: '去作废',
      // The same order of turns for the void agreement, with its own pair of fields and status 7.
      show: ({ signWay, contractStatus, lesseeInvalidedStatus, hireInvalidedStatus }) =>
        signWay === 1 && contractStatus === 7 && lesseeInvalidedStatus === 2 && hireInvalidedStatus === 1,
      method: copyLessorLink('b'),
    },
  } satisfies Record<string, ContractOperation>
}
