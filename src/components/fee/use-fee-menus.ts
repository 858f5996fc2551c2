import { computed } from 'vue'
import { orderFeeGetEnums } from '@/api/order-fee'
import { useOptionRecord } from '@/hooks/use-options'
import { dictToOptions } from '@/utils/dictionaries'

/** The menus by which the fees of either kind of order are filtered. `feeStatus` has a long-term order's states. */
export function useFeeMenus() {
  const enums = useOptionRecord(() => orderFeeGetEnums({}))
  return computed(() => {
    const { orderFeeTypeEnum, costTypeEnum, orderFeeStatusEnum } = enums.value ?? {}
    return {
      feeType: { field: 'feeType' as const, title: '费用类型', options: dictToOptions(orderFeeTypeEnum) },
      costType: { field: 'costType' as const, title: '收支类型', options: dictToOptions(costTypeEnum) },
      feeStatus: {
        field: 'feeStatus' as const,
        title: '结算状态',
        options: dictToOptions(orderFeeStatusEnum),
      },
    }
  })
}
