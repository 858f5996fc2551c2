import type { CostTemplateFee } from '@/api/order-fee'
import { deepClone } from '@/utils'
import type { FormRules } from '@/vehicle-ui/components/form/rules'
import {
  amountPath,
  collected,
  paidOut,
  type FeeSection,
  type FeeSectionKey,
  type FeeTemplateGroups,
  type FeeTemplateItem,
  type OrderFeeBlock,
} from './fee-form'
import type { FeeVariant } from './variants'

export function groupFeeTemplate(fees?: CostTemplateFee[] | null): FeeTemplateGroups {
  const groups: FeeTemplateGroups = {}
  for (const { feeType, feeName, isSystem, feeAmount, feeUnit, payType } of fees ?? []) {
    const item: FeeTemplateItem = {
      feeType,
      itemName: feeName,
      isSystem,
      feeAmount,
      feeUnit,
      costType: payType === 0 || payType === 2 ? collected : paidOut,
      showCostTypeSwitch: payType === 2,
    }
    ;(groups[feeType] ??= []).push(item)
  }
  return groups
}

let feeSectionKeySeq = 0

function newSection({ sectionKinds, kind }: FeeVariant, type: FeeSectionKey): FeeSection {
  const row = sectionKinds[type]
  if (!row) throw new Error(`The fee forms of a ${kind} have no section ${type}`)
  return { ...deepClone(row), type, randomKey: ++feeSectionKeySeq }
}

/**
 * The template's items become the section's. An item that the section has under the same name stays the same row, with
 * all that was entered; any other goes, for the store doesn't offer it.
 */
function takeTemplateItems(section: FeeSection, groups: FeeTemplateGroups) {
  const category = section.templateGroup ?? section.feeCategory
  const hasTemplate = Object.keys(groups).length > 0
  if (category === undefined || !hasTemplate) return
  const before = [...(section.childrenList ?? [])]
  section.childrenList = (groups[category] ?? [])
    .filter(({ itemName }) => section.type !== 'depositCarRentalFee' || itemName !== '违章押金')
    .map((item) => {
      const place = before.findIndex(({ itemName }) => itemName === item.itemName)
      const [row] = place < 0 ? [] : before.splice(place, 1)
      return Object.assign(row ?? {}, {
        ...item,
        // An added service counts once it is chosen.
        statics: category !== 1,
        required: category === 6 && ['租车押金', '违章押金'].includes(item.itemName),
        ...row,
      })
    })
}

/** Builds the sections that the block names; on a block that is built already it reads another store's template. */
export function expandFeeSections(variant: FeeVariant, block: OrderFeeBlock, groups: FeeTemplateGroups = {}) {
  if (block.feeDetailTypeList?.length) {
    block.feeDetailList = block.feeDetailTypeList.map((type) => newSection(variant, type))
    delete block.feeDetailTypeList
  }
  for (const section of block.feeDetailList) if (section.readTemplate) takeTemplateItems(section, groups)
}

export function feeAmountRules(orderFee: OrderFeeBlock[]): FormRules {
  const paths = orderFee.flatMap(({ feeDetailList }, block) =>
    feeDetailList.flatMap(({ childrenList = [] }, section) =>
      childrenList.flatMap(({ required }, item) => (required ? amountPath(block, section, item) : [])),
    ),
  )
  return Object.fromEntries(
    paths.map((path) => [path, { type: 'number', required: true, message: '请输入金额' }]),
  )
}
