import { post, postForList, postForPage, type Id, type PagedResult, type PageQuery } from './post'

export interface CarInfo {
  id: Id
  licenseNo: string
  licenseNoColor?: number | null
  licenseNoColorName?: string | null
  vin: string
  modelId: Id
  tenantModelId?: Id | null
  modelName: string
  siteId: Id
  siteName: string
  libraryName?: string | null
  /** 1 bought, 2 borrowed from a peer company. */
  source: number
  sourceName: string
  /** 10 on rent, 20 idle, 30 in maintenance, 40 disposed of, 50 given back to the peer, 60 lent out. */
  operateStatus: number
  operateStatusName: string
  totalMileage?: number | null
  /** Date of the last maintenance; read-only once there are maintenance records (`existMaintain` 1). */
  maintenanceTime?: string | null
  existMaintain?: number | null
  maintainKilometre?: number | null
  estimatedTime?: string | null
  estimatedKilometre?: number | null
  /** Date of the last annual inspection; read-only once there are inspection records (`existInspection` 1). */
  inspectionPlanTime?: string | null
  existInspection?: number | null
  lastPlanTime?: string | null
  /** File ids, joined by ",". */
  inspectionFileId?: string | null
  inspectionFileUrls?: string[] | null
  carColor?: string | null
  vehicleIdList?: Id[] | null
  vehicleList?: { id: Id; vehicleSelectStr: string }[] | null
  driveImgFrontFileId?: string | null
  driveImgBackFileId?: string | null
  carHeadFileId?: string | null
  engineNum?: string | null
  brandModel?: string | null
  registerDate?: string | null
  registerDateStr?: string | null
  issuanceDate?: string | null
  driveNatureOwner?: string | null
  driverUseNature?: string | null
  /** In millimetres. */
  length?: number | null
  width?: number | null
  height?: number | null
  /** Approved passengers. */
  ac?: number | null
  /** In kilograms. */
  grossMass?: number | null
  unladenMass?: number | null
  /** -1: no on-board box. */
  tboxEquipmentStatus?: number | null
  tboxEquipmentStatusName?: string | null
  tboxCurrentMileage?: number | null
  tboxCurrentOil?: number | null
  tboxVehicleFirm?: string | null
  etcEquipmentActivation?: number | null
  etcEquipmentActivationName?: string | null
  etcEquipmentNo?: string | null
  etcCardNo?: string | null
  etcEquipmentOnLineName?: string | null
  etcHardwareStatusName?: string | null
  /** -1: no ETC unit. */
  etcWorkStatus?: number | null
  etcWorkStatusName?: string | null
  /** 10: being synchronised with the ETC service, so not to be edited. */
  pmtqSyncStatus?: number | null
  contractCarPurchaseEditVo?: CarContract | null
}

/** How the company bought the car, or borrowed it from a peer. */
export interface CarContract {
  id?: Id | null
  contractNo?: string | null
  contractSignDate?: string | null
  contractEndDate?: string | null
  /** The price, or the fee of the loan. */
  contractAmount?: number | null
  supplierId?: Id | null
  supplierName?: string | null
  receiveAccount?: string | null
  useInstallment?: number | null
  /** Number of instalments. */
  lnstalmentNum?: number | null
  /** Down and last payment as 1 amounts or 2 rates. The server doesn't return it. */
  payMethod?: number | null
  initialAmount?: number | null
  initialAmountRate?: number | null
  balanceAmount?: number | null
  balanceAmountRate?: number | null
  lnstalmentFirstDate?: string | null
  contractFileId?: string | null
}

export const carInfoDetail = post('/V5/carInfo/detail')<{ id: Id }, CarInfo>

/** An order on which a car is, or was. */
export interface CarOrderRow {
  orderId: Id
  orderNo: string
  /** 2 short-term, 3 long-term. */
  orderType: number
  orderTypeStr: string
  modelName?: string | null
  memberId?: Id | null
  memberName?: string | null
  memberPhone?: string | null
}

interface CarOrderSearch {
  carId?: Id
  memberId?: Id
  orderTypeList?: number[]
  useAuth?: number
}

export const carInfoFindOrder = postForList('/V5/carInfo/findOrder')<CarOrderSearch, CarOrderRow[]>
/** The orders at the time of an event, such as a violation. */
export const carInfoFindOrderInTime = postForList('/V5/carInfo/findOrderInTime')<
  CarOrderSearch & { orderTime?: string; dzOrderTime?: string },
  (CarOrderRow & { violationChargeType?: Id | null })[]
>

/** The car, the lessee and the store of one order. */
export interface OrderCarSummary {
  carId?: Id | null
  licenseNo?: string | null
  vin?: string | null
  modelName?: string | null
  siteId?: Id | null
  siteName?: string | null
  libraryName?: string | null
  orderId: Id
  orderCode: string
  /** 2 short-term, 3 long-term. */
  type: number
  memberId?: Id | null
  memberName?: string | null
  memberPhone?: string | null
  startTime?: string | null
  /** How the order's violation deposit is charged. */
  violationChargeType?: Id | null
}

export const carInfoOrderCarInfo = post('/V5/carInfo/orderCarInfo')<{ id: Id; type: number }, OrderCarSummary>

export const carInfoGetLicenseNoLike = postForPage('/V5/carInfo/getLicenseNoLike')<
  {
    licenseNoLike?: string
    siteId?: Id
    carSiteId?: Id
    seriesIdList?: Id[]
    modelIdList?: Id[]
  } & PageQuery,
  /** `useType` 1: a maintenance of the car is pending or in progress. */
  PagedResult<CarInfo & { useType?: number | null }>
>
