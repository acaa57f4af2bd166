/*
 * Puts the garage's four panels on one screen and picks the first one shown from the inputs of the
 * route.
 */
import { tr, trk } from '#/i18n/tr'
import { StaffCommissionCard } from '#/desks/jobs/people/parts/StaffCommissionCard'
import { useInputs } from '#/desks/kit/Desk'
import { type Panel, Panels } from '#/desks/kit/Panels'
import type { VehiclesInputs } from '#/desks/vehicles/routes'
import { History } from './History'
import { Packages } from './Packages'
import { ServiceDue } from './ServiceDue'

/**
 * Made once, outside the component, so the labels are only marked for translation here. The key
 * 'history' is also used by name below, so the two have to change together.
 */
const PANELS: readonly Panel[] = [
  { key: 'service', label: trk('Service due'), Body: ServiceDue },
  { key: 'history', label: trk('Vehicle history'), Body: History },
  { key: 'packages', label: trk('Service packages'), Body: Packages },
  { key: 'staff', label: trk('Mechanic commission'), Body: StaffCommissionCard },
]

/** The garage's vehicles: which are due for a service, and all that was done to each. */
export function GarageScreen() {
  // A given tab wins. With just a regNo the history opens, and with neither the choice is left to
  // Panels.
  const { tab, regNo } = useInputs<VehiclesInputs['garage']>()
  return (
    <Panels
      title={tr('Garage')}
      sub={tr('Service due and vehicle history')}
      panels={PANELS}
      tab={tab ?? (regNo && 'history')}
    />
  )
}
