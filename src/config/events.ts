/* eslint-disable no-restricted-imports -- Events carry the server's records; only their types are named here. */
import type { CarRow } from '@/api/car-register'
import type { CarModelStock, StockCar } from '@/api/car-stock'
import type { Id } from '@/api/post'
import type { ProjectLine } from '@/api/service-record'

/**
 * The app's global events and what they carry. Whoever adds one adds it here. Every open page hears them: a form takes what
 * was chosen for it from the `answers` of `openPage` instead.
 */
declare module '@/platform/events' {
  interface AppEvents {
    /** An operation page goes back: service-record lists reload. */
    loadData: []
    /** With loadData: the orders tab refreshes the card on which the operation was started. */
    order_hotUpdate: []
    /** Money of an order may have moved: its card, whose tags and operations say what is owed, is renewed. */
    order_feesChanged: [orderId: Id]
    /** A change was made after the user had left its page: a page that loads only once, and lay beneath, loads again. */
    changedLate: []
    /** The orders tab reloads with new query parameters. */
    order_loadData: []
    /** A record was changed: lists reload. A new change-car work order says so, and its list turns to it. */
    refreshData: [reason?: 'createChangeCarWorkOrder']
    /** A settlement, confirmation or work-order completion succeeded. */
    operateSuccess: [completed?: 'give-car' | 'return-car' | 'change-car']
    /** A car was added, changed or given back: the register's lists reload. */
    getList: [changed: true]
    /** A car was changed from its detail, which reloads. */
    getCarInfo: [car: { carId: Id }]
    /** A card asks its list for the dialog of a new plate, or of a disposal. */
    repliceVisibleFn: [car: CarRow]
    disposeVisibleFn: [car: CarRow]
    /** The card of an on-board box asks its list to send a command. */
    openAndPowerFn: [boxId: Id]
    lockAndPowerOffFn: [boxId: Id]
    whistleFn: [boxId: Id]
    openFn: [boxId: Id]
    lockFn: [boxId: Id]
    powerSupplyFn: [boxId: Id]
    outageFn: [boxId: Id]
    /** A contract was created: the contract tab counts again. */
    refreshNumData: []
    /** Projects of a maintenance or a repair were picked: an empty line for each. */
    getMainlists: [lines: ProjectLine[]]
    /** An account was added to a payee: the list of accounts reloads. */
    refreshBankData: []
    /** A fee was edited. */
    success: []
    /** The "更多" list of a card is about to open: any other closes. */
    operateMoreWrapShow: []
    /** A help bubble is about to open: any other closes. */
    hideToolTip: []
    /** A document was uploaded on its page, for the field that asked. */
    getFileObj: [file: FileObj]
    /** Photos of the lessee's papers were uploaded on their page. */
    uploadDriverLicenseOk: [files: { driverFrontFileId?: string; driverReverseFileId?: string }]
    uploadIdCardOk: [files: { cardType?: number; idCardFrontFileId?: string; idCardReverseFileId?: string }]
    /** A place was chosen on the map page. */
    mapSelectSuccess: [place: MapSelection]
    /** Another car than the opener's was chosen in the stock grid. */
    'carStock:selectCarOk': [carId: Id, car: StockCar, filter: CarChooserFilter]
    /** A car was taken or released: the stock grids reload. */
    'carStock:loadData': []
    /** A model was chosen for an order form. */
    carModelOk: [model: CarModelStock]
    /** An entry was chosen in the contents of the fee help; `tabIndex` 1 is a term, 2 a function. */
    onCatalogClick: [choice: { item: { value: number; label: string }; tabIndex: number }]
    /** The new pick-up store of a form does not let its cars be returned at the chosen return store. */
    clearReturnSite: []
    /** Another store was chosen for the home page. */
    chooseStore: [site: HomeSite]
  }
}

/** An uploaded document, and which field of its page it is for. */
export interface FileObj {
  fileIdStr: string
  fileName: string
  /** Carries the session ticket. */
  openUrl: string
  fileIndex: string | number
}

/** The store by which the home page is filtered. */
export interface HomeSite {
  name: string
  /** Missing when all stores are meant. */
  code?: string
  /** Empty or missing when all stores are meant. */
  id?: string | number
  isUserInterestOrder?: number | string
}

/** How the car chooser was last filtered; its opener hands that back the next time. */
export interface CarChooserFilter {
  siteId?: Id
  seriesIdList?: Id[]
  modelIdList?: Id[]
}

export interface MapSelection {
  address: string
  /** A text when the place was found by its name. */
  latitude: number | string
  longitude: number | string
}
