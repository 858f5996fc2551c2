import { post, type Id, type PagedResult, type PageQuery } from './post'

export interface CarInfo {
  id: Id
  licenseNo: string
  licenseNoColor?: number
  licenseNoColorName?: string
  vin: string
  modelId: Id
  tenantModelId?: Id
  modelName: string
  siteId: Id
  siteName: string
  libraryName?: string
  /** 1 bought, 2 borrowed from a peer company. */
  source: number
  sourceName: string
  /** 10 on rent, 20 idle, 30 in maintenance, 40 disposed of, 50 given back to the peer, 60 lent out. */
  operateStatus: number
  operateStatusName: string
  totalMileage?: number
  /** Date of the last maintenance; read-only once there are maintenance records (`existMaintain` 1). */
  maintenanceTime?: string
  existMaintain?: number
  maintainKilometre?: number
  estimatedTime?: string
  estimatedKilometre?: number
  /** Date of the last annual inspection; read-only once there are inspection records (`existInspection` 1). */
  inspectionPlanTime?: string
  existInspection?: number
  lastPlanTime?: string
  /** File ids, joined by ",". */
  inspectionFileId?: string
  inspectionFileUrls?: string[]
  carColor?: string
  vehicleIdList?: Id[]
  vehicleList?: { id: Id; vehicleSelectStr: string }[]
  driveImgFrontFileId?: string
  driveImgBackFileId?: string
  carHeadFileId?: string
  engineNum?: string
  brandModel?: string
  registerDate?: string
  registerDateStr?: string
  issuanceDate?: string
  driveNatureOwner?: string
  driverUseNature?: string
  /** In millimetres. */
  length?: number
  width?: number
  height?: number
  /** Approved passengers. */
  ac?: number
  /** In kilograms. */
  grossMass?: number
  unladenMass?: number
  /** -1: no on-board box. */
  tboxEquipmentStatus?: number
  tboxEquipmentStatusName?: string
  tboxCurrentMileage?: number
  tboxCurrentOil?: number
  tboxVehicleFirm?: string
  etcEquipmentActivation?: number
  etcEquipmentActivationName?: string
  etcEquipmentNo?: string
  etcCardNo?: string
  etcEquipmentOnLineName?: string
  etcHardwareStatusName?: string
  /** -1: no ETC unit. */
  etcWorkStatus?: number
  etcWorkStatusName?: string
  /** 10: being synchronised with the ETC service, so not to be edited. */
  pmtqSyncStatus?: number
  contractCarPurchaseEditVo?: CarContract
}

/** How the company bought the car, or borrowed it from a peer. */
export interface CarContract {
  id?: Id
  contractNo?: string
  contractSignDate?: string
  contractEndDate?: string
  /** The price, or the fee of the loan. */
  contractAmount?: number
  supplierId?: Id
  supplierName?: string
  receiveAccount?: string
  useInstallment?: number
  /** Number of instalments. */
  lnstalmentNum?: number
  /** Down and last payment as 1 amounts or 2 rates. The server doesn't return it. */
  payMethod?: number
  initialAmount?: number
  initialAmountRate?: number
  balanceAmount?: number
  balanceAmountRate?: number
  lnstalmentFirstDate?: string
  contractFileId?: string
}

/** An order on which a car is, or was. */
export interface CarOrderRow {
  orderId: Id
  orderNo: string
  /** 2 short-term, 3 long-term. */
  orderType: number
  orderTypeStr: string
  modelName?: string
  memberId?: Id
  memberName?: string
  memberPhone?: string
}

interface CarOrderSearch {
  carId?: Id
  memberId?: Id
  orderTypeList?: number[]
  useAuth?: number
}

export const carInfoFindOrder = post('/V5/carInfo/findOrder')<CarOrderSearch, CarOrderRow[]>
/** The orders at the time of an event, such as a violation. */
export const carInfoFindOrderInTime = post('/V5/carInfo/findOrderInTime')<
  CarOrderSearch & { orderTime?: string; dzOrderTime?: string },
  (CarOrderRow & { violationChargeType?: Id })[]
>

export const carInfoGetLicenseNoLike = post('/V5/carInfo/getLicenseNoLike')<
  { licenseNoLike?: string } & PageQuery,
  PagedResult<Pick<CarInfo, 'id' | 'licenseNo' | 'modelId' | 'modelName' | 'siteId' | 'siteName'>>
>
