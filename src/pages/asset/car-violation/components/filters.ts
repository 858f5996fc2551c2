import type { ViolationCountQuery, ViolationQuery } from '@/api/violation'
import { dayRange, oneOf, severalOf } from '@/components/filter-navbar/common-filters'
import type { FilterField } from '@/components/filter-navbar/filter-field'
import { pick } from '@/utils'
import type { EnumLists } from '@/utils/dictionaries'
import { chooser, storeFilters } from '../../components/workshop/visit-filters'

/** `storeName`: of the store for which the list was opened. */
export const violationFilters = (enums: EnumLists, storeName?: string): FilterField<ViolationQuery>[] => [
  ...storeFilters('违章', storeName),
  dayRange('违章周期', 'eventTimeStart', 'eventTimeEnd'),
  oneOf('urgePayStatus', '催缴状态', enums.urgePayStatus),
  oneOf('handleType', '处理方', enums.violationHandleEnum),
  chooser('staffIdList', '负责人', 'idList', { type: 'staff_all_bysite', multiple: true }),
  severalOf('violationFeeStateList', '费用状态', enums.violationFeeStateEnum),
  oneOf('violationParty', '违章发生方', enums.violationPartyEnum),
  oneOf(
    'violationLabel',
    '违章标签',
    enums.violationLabelEnum?.map(({ label }) => ({ label, value: label })),
  ),
  severalOf('violationChargeTypeList', '违章押金收取方式', enums.inExpWayList),
  { prop: 'violationCodeLike', label: '违章单号', type: 'input' },
]

/** The counts follow neither the search, the tab and the chip, nor the car's own store. */
export const countQuery = (query: ViolationQuery): ViolationCountQuery =>
  pick(query, [
    'siteIdList',
    'eventTimeStart',
    'eventTimeEnd',
    'urgePayStatus',
    'handleType',
    'staffIdList',
    'violationFeeStateList',
    'violationParty',
    'violationLabel',
    'violationChargeTypeList',
    'violationCodeLike',
  ])
