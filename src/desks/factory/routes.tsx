/*
 * Ties the factory inputs to the screen that shows them, with the writes taken from the same panel
 * list.
 */
import { deskOf } from '#/desks/kit/Desk'
import { writesOf } from '#/desks/kit/Panels'
import type { AreaRoutes } from '#/shell/areaRoutes'
import { FACTORY_PANELS, FactoryScreen } from './screens/FactoryScreen'

export interface FactoryInputs {
  factory: { initial?: string; orderId?: string }
}

export const factoryRoutes: AreaRoutes<FactoryInputs> = {
  factory: deskOf(writesOf(FACTORY_PANELS), () => <FactoryScreen />),
}
