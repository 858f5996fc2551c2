/** The app's global events and what they carry. Whoever adds one adds it here. */
declare module '@/platform/events' {
  interface AppEvents {
    /** An operation page goes back: service-record lists reload. */
    loadData: []
    /** With loadData: the orders tab refreshes the card on which the operation was started. */
    order_hotUpdate: []
    /** The orders tab reloads with new query parameters. */
    order_loadData: []
    /** A record was changed: lists reload. */
    refreshData: []
    /** A settlement, confirmation or work-order completion succeeded. */
    operateSuccess: []
    /** The "更多" list of a card is about to open: any other closes. */
    operateMoreWrapShow: []
    /** A help bubble is about to open: any other closes. */
    hideToolTip: []
  }
}

export {}
