import { care } from '#/desks/care/rules/kept'
import { delivery } from '#/desks/delivery/rules/kept'
import { empties } from '#/desks/empties/rules/kept'
import { factory } from '#/desks/factory/rules/kept'
import { jewellery } from '#/desks/jewellery/rules/kept'
import { jobs } from '#/desks/jobs/rules/kept'
import { jobwork } from '#/desks/jobwork/rules/kept'
import { lab } from '#/desks/lab/rules/kept'
import { laundry } from '#/desks/laundry/rules/kept'
import { loads } from '#/desks/loads/rules/kept'
import { maintenance } from '#/desks/maintenance/rules/kept'
import { mandi } from '#/desks/mandi/rules/kept'
import { dairy } from '#/desks/mandi/rules/keptMilk'
import { storage } from '#/desks/mandi/rules/keptStorage'
import { manpower } from '#/desks/manpower/rules/kept'
import { memberships } from '#/desks/memberships/rules/kept'
import { mill } from '#/desks/mill/rules/kept'
import { sites } from '#/desks/projects/rules/kept'
import { realty } from '#/desks/realty/rules/kept'
import { recharge } from '#/desks/recharge/rules/kept'
import { rentals } from '#/desks/rentals/rules/kept'
import { restaurant } from '#/desks/restaurant/rules/kept'
import { pharmacy } from '#/desks/retail/pharmacy/rules/kept'
import { rooms } from '#/desks/rooms/rules/kept'
import { salon } from '#/desks/salon/rules/kept'
import { transport } from '#/desks/transport/rules/kept'
import { courier } from '#/desks/transport/rules/keptCourier'
import { travel } from '#/desks/travel/rules/kept'
import { vehicles } from '#/desks/vehicles/rules/kept'
import { stock } from '#/masters/stock/rules/kept'
import type { DeskKeep } from './rules/effects'

/** What each desk does without a connection. A desk names its writes in its own folder, not here. */
export const DESKS: readonly DeskKeep[] = [
  care,
  delivery,
  empties,
  factory,
  jewellery,
  jobs,
  jobwork,
  lab,
  laundry,
  loads,
  maintenance,
  mandi,
  dairy,
  storage,
  manpower,
  memberships,
  mill,
  sites,
  realty,
  recharge,
  rentals,
  restaurant,
  pharmacy,
  rooms,
  salon,
  transport,
  courier,
  travel,
  vehicles,
  stock,
]
