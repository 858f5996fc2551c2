import { reactive, shallowRef } from 'vue'
import type { ApiResponse, Id } from '@/api/post'
import type { ServiceCar, ServiceRecord } from '@/api/service-record'
import { useFormWork } from '@/hooks/use-form-work'
import { useRecord, type RecordState } from '@/hooks/use-record'
import { pick, setFields } from '@/utils'
import { getCurrentEmployee } from '@/utils/current-employee'

interface ServiceFormOptions<Form> {
  /** What a new record starts with. */
  start: Partial<Form>
  /** Asks for the stored record, which takes the place of `start`; nothing for a new one. */
  stored(): Promise<ApiResponse<Form>> | undefined
  /** The stored record stands in the form. */
  onLoad?(): unknown
  /** The fields that name the person in charge. */
  inCharge: { id: keyof Form & string; name: keyof Form & string }
}

/**
 * What the forms of a car's service records share: the record, the car above it, and who is in charge. How a record
 * finds its rental order is each form's own. `<service-form>` draws, checks and sends it.
 */
export function useServiceForm<Form extends ServiceRecord>(options: ServiceFormOptions<Form>) {
  const { start, stored, onLoad, inCharge } = options
  const employee = getCurrentEmployee()
  const work = useFormWork()
  const form = reactive({ ...start }) as Partial<Form>
  /** What the car block shows: the chosen car, or the stored record as it came. */
  const car = shallowRef<ServiceCar>()
  const needs: RecordState<unknown>[] = []

  /** Loads what the page was opened for. While that is missing, the form takes no input. */
  function load<Item>(request: () => Promise<ApiResponse<Item>> | undefined, fill: (item: Item) => unknown) {
    needs.push(useRecord(request, { onLoad: fill }))
  }

  /** The signed-in staff member is in charge, unless somebody is. */
  const fillInCharge = () =>
    work.during(
      employee.then((me) => {
        if (me && !form[inCharge.id])
          Object.assign(form, { [inCharge.id]: me.employeeId, [inCharge.name]: me.employeeName })
      }),
    )

  /** A new record gets its car, the car's store, and somebody in charge. */
  function takeCar(carId: Id | null | undefined, taken: ServiceCar) {
    car.value = taken
    setFields<Partial<ServiceRecord>>(form, { carId }, pick(taken, ['licenseNo', 'siteId', 'siteName']))
    void fillInCharge()
  }

  load(stored, (record) => {
    for (const field of Object.keys(form)) delete form[field as keyof Form]
    Object.assign(form, record)
    car.value = record
    return onLoad?.()
  })

  return { form, car, needs, inCharge, load, fillInCharge, takeCar }
}

export type ServiceForm<Form extends ServiceRecord> = ReturnType<typeof useServiceForm<Form>>

/** The `must-parent-tip` of a chooser that depends on the car. */
export const carFirst = ({ carId }: Pick<ServiceRecord, 'carId'>) => (carId ? '' : '请选择车牌号')
