/** Stands at the start of the notice bars above forms. */
export const alertIconPath = './static/images/alert_icon.png'
