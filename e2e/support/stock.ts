/*
 * Finds and picks cars by plate in the chooser, and adds cars to the demo world for tests that
 * need one of their own.
 */
import type { App } from './app'

export const plateInGrid = (app: App, licenseNo: string) =>
  app.top.locator('.plate-column .row', { hasText: licenseNo })

/** In the open car chooser. */
export async function chooseCar(app: App, licenseNo: string) {
  await plateInGrid(app, licenseNo).tap()
  await app.top.getByRole('button', { name: '确认', exact: true }).tap()
}

/** Makes a car that nothing takes. */
export async function addFreeCar(app: App, siteId: number, modelId: number) {
  const cars = await app.world.read('cars')
  // The highest id plus one also keeps the plate unique.
  const id = Math.max(...cars.map((car) => car.id)) + 1
  return app.world.add('cars', {
    ...cars[0]!,
    id,
    licenseNo: `浙AT${id}`,
    siteId,
    modelId,
    operateStatus: 20,
  })
}
