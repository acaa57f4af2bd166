/*
 * Shows the loads of one kind of goods: the kind picks the title, the line under it and the set of
 * tabs, and Panels draws them. Which tab to open comes from the inputs of the desk, not from a
 * prop.
 */
import { useInputs } from '#/desks/kit/Desk'
import { type Panel, Panels } from '#/desks/kit/Panels'
import type { LoadsInputs } from '#/desks/loads/routes'
import { tr, trk } from '#/i18n/tr'
import type { LoadKind } from '../client'
import { Brokers } from '../parts/Brokers'
import { ChemicalLoads, HazardRegister, TileLoads } from '../parts/LoadList'
import { Trucks } from '../parts/Trucks'
import { kindWord } from '../parts/loadWords'

/**
 * The keys are what initial has to name, and they differ by kind: 'trucks' is a tab for TILES but
 * not for CHEMICALS.
 */
const PANELS: Readonly<Record<LoadKind, readonly Panel[]>> = {
  TILES: [
    { key: 'loads', label: trk('Loads'), Body: TileLoads },
    { key: 'trucks', label: trk('Truck-wise loading'), Body: Trucks },
    { key: 'brokers', label: trk('Broker commission'), Body: Brokers },
  ],
  CHEMICALS: [
    { key: 'loads', label: trk('Loads'), Body: ChemicalLoads },
    { key: 'hazard', label: trk('Hazardous goods register'), Body: HazardRegister },
  ],
}

export function MfgLoadsScreen({ kind }: { kind: LoadKind }) {
  // The type is taken from tiles for both kinds, which holds as long as tiles and chemicals share
  // LoadsInput.
  const { initial } = useInputs<LoadsInputs['tiles']>()
  return (
    <Panels
      title={kindWord(kind)}
      sub={
        kind === 'TILES'
          ? tr('Truck loads, the truck-wise list and the broker commission')
          : tr('Loads with batch, test certificate and hazard note')
      }
      panels={PANELS[kind]}
      tab={initial}
    />
  )
}
