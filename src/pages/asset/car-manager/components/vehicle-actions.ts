/*
 * Lists what a card offers for a car, as data: a label, a permission, an optional condition on the
 * car and what a tap does. A tap either opens a page with the car's data as parameters or emits an
 * event with the row, for a dialog that the list page holds once. `fees` and `addFee` are built
 * per list, because the same action needs a different permission in each.
 */
import type { CarRow } from '@/api/car-register'
import { emitEvent } from '@/platform/events'
import { openPage } from '@/platform/pages'
import type { CardTone } from '@/vehicle-ui/components/card/tones'
import type { OperateItem } from '@/vehicle-ui/components/operate-list/operate-item'

const isKept = (car: CarRow) => car.operateStatus !== 40
const isBorrowed = (car: CarRow) => car.source === 2

/**
 * Has no `show`, so the car's state never hides it.
 */
const fees = (list: string): OperateItem<CarRow> => ({
  label: '费用信息',
  permission: `zeltapp:${list}.fee`,
  method: ({ id }) => openPage('/pages/asset/car-manager/fee-info', { id }),
})

const addFee = (list: string): OperateItem<CarRow> => ({
  label: '添加费用',
  permission: `zeltapp:${list}.add-fee`,
  show: (car) => !isBorrowed(car),
  method: ({ id }) => openPage('/pages/asset/car-manager/add-fee', { carId: id, operateType: '0' }),
})

export const vehicleCardActions: OperateItem<CarRow>[] = [
  {
    label: '编辑',
    permission: 'zeltapp:car-manage.edit',
    show: isKept,
    method: ({ id }) => openPage('/pages/asset/car-manager/form/index', { id }),
  },
  {
    label: '车辆库存',
    permission: 'zeltapp:car-manage.stock',
    show: isKept,
    // The fields travel as one JSON text under `data_json`, with `id` renamed to `carId`.
    method: ({ modelId, modelName, id: carId, licenseNo, siteId }) =>
      openPage('/pages/asset/stock/car-stock/car', {
        data_json: JSON.stringify({ modelId, modelName, carId, licenseNo, siteId }),
      }),
  },
  {
    label: '归还',
    permission: 'zeltapp:car-manage.return',
    show: isBorrowed,
    method: ({ id }) => openPage('/pages/asset/car-manager/return-car', { carId: id }),
  },
  fees('car-manage'),
  {
    label: '更换车牌号',
    permission: 'zeltapp:car-manage.change-license-no',
    show: isKept,
    // The row object itself is sent: `useCardDialog` keeps it and later compares it by identity to
    // decide whether to close.
    method: (car) => emitEvent('repliceVisibleFn', car),
  },
  addFee('car-manage'),
  {
    label: '处置',
    permission: 'zeltapp:car-manage.dispose',
    // Stricter than the other conditions: a car in state 10, which is on rent, can't be disposed
    // of, nor can a borrowed one.
    show: (car) => isKept(car) && car.operateStatus !== 10 && !isBorrowed(car),
    method: (car) => emitEvent('disposeVisibleFn', car),
  },
  {
    label: '更换车型',
    permission: 'zeltapp:car-manage.changemodel',
    show: isKept,
    method: (car) => openPage('/pages/asset/car-manager/change-model', { record: JSON.stringify(car) }),
  },
]

export const disposedCardActions = [fees('car-disposal'), addFee('car-disposal')]
export const returnedCardActions = [fees('car-return')]

export const operateStatusTagType: Record<number, CardTone> = {
  10: 'blue',
  20: 'blue',
  30: 'blue',
  40: 'gray',
  60: 'gray',
}
