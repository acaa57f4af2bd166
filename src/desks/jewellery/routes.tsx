/*
 * Ties the two jewellery screens to their route names; neither takes inputs. Each desk gets its
 * screen as a function and a list of POST routes, empty for the rates.
 */
import { deskOf } from '#/desks/kit/Desk'
import type { AreaRoutes, NoInputs } from '#/shell/areaRoutes'
import { DiamondsScreen } from './diamonds/screens/DiamondsScreen'
import { MetalRatesScreen } from './screens/MetalRatesScreen'

export interface JewelleryInputs {
  metalRates: NoInputs
  diamonds: NoInputs
}

export const jewelleryRoutes: AreaRoutes<JewelleryInputs> = {
  metalRates: deskOf([], () => <MetalRatesScreen />),
  diamonds: deskOf(
    ['POST /diamonds/parcels', 'POST /diamonds/parcels/{id}/sell', 'POST /diamonds/jobs'],
    () => <DiamondsScreen />,
  ),
}
