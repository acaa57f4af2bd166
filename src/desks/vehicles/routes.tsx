/*
 * Maps the screen names of this area to what they draw. The parts desk takes its tab from the
 * inputs and gets an import action only while the shell may show that screen; the garage screen is
 * drawn without props.
 */
import { deskOf } from '#/desks/kit/Desk'
import type { AreaRoutes } from '#/shell/areaRoutes'
import { GarageScreen } from './garage/screens/GarageScreen'
import { AutoPartsScreen } from './screens/AutoPartsScreen'

export interface VehiclesInputs {
  autoParts: { tab?: string }
  garage: { tab?: string; regNo?: string }
}

export const vehiclesRoutes: AreaRoutes<VehiclesInputs> = {
  autoParts: ({ inputs, shell }) => (
    <AutoPartsScreen
      // Each row of the menu is a screen of its own.
      key={inputs.tab}
      tab={inputs.tab}
      onBack={shell.back}
      onImport={
        shell.mayShow({ name: 'importShop' }) ? () => shell.open({ name: 'importShop' }) : undefined
      }
    />
  ),
  garage: deskOf([], () => <GarageScreen />),
}
