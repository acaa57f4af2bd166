import { gu as coreWords } from './texts/gu'
import { gu as app } from '../app/texts/gu'
import { gu as auth } from '../auth/texts/gu'
import { gu as billing } from '../billing/texts/gu'
import { gu as net } from '../net/texts/gu'
import { gu as platform } from '../platform/texts/gu'
import { gu as store } from '../store/texts/gu'
import { gu as ui } from '../ui/texts/gu'
import { gu as shell } from '../shell/texts/gu'
import { gu as trade } from '../trade/texts/gu'
import { gu as bill } from '../sell/bill/texts/gu'
import { gu as counter } from '../sell/counter/texts/gu'
import { gu as till } from '../sell/till/texts/gu'
import { gu as issued } from '../sell/issued/texts/gu'
import { gu as money } from '../money/texts/gu'
import { gu as parties } from '../masters/parties/texts/gu'
import { gu as items } from '../masters/items/texts/gu'
import { gu as stock } from '../masters/stock/texts/gu'
import { gu as devices } from '../devices/texts/gu'
import { gu as sales } from '../documents/sales/texts/gu'
import { gu as orders } from '../documents/orders/texts/gu'
import { gu as serverBills } from '../documents/server-bills/texts/gu'
import { gu as purchases } from '../documents/purchases/texts/gu'
import { gu as scan } from '../documents/scan/texts/gu'
import { gu as returns } from '../tax/returns/texts/gu'
import { gu as einvoice } from '../tax/einvoice/texts/gu'
import { gu as compliance } from '../tax/compliance/texts/gu'
import { gu as banking } from '../books/banking/texts/gu'
import { gu as accounting } from '../books/accounting/texts/gu'
import { gu as loans } from '../books/loans/texts/gu'
import { gu as reports } from '../books/reports/texts/gu'
import { gu as business } from '../settings/business/texts/gu'
import { gu as team } from '../settings/team/texts/gu'
import { gu as data } from '../settings/data/texts/gu'
import { gu as account } from '../settings/account/texts/gu'
import { gu as growth } from '../growth/texts/gu'
import { gu as assistant } from '../assistant/texts/gu'
import { gu as assistantActions } from '../assistant/actions/texts/gu'
import { gu as restaurant } from '../desks/restaurant/texts/gu'
import { gu as jewellery } from '../desks/jewellery/texts/gu'
import { gu as retail } from '../desks/retail/texts/gu'
import { gu as deskKit } from '../desks/kit/texts/gu'
import { gu as vehicles } from '../desks/vehicles/texts/gu'
import { gu as jobs } from '../desks/jobs/texts/gu'
import { gu as transport } from '../desks/transport/texts/gu'
import { gu as memberships } from '../desks/memberships/texts/gu'
import { gu as salon } from '../desks/salon/texts/gu'
import { gu as laundry } from '../desks/laundry/texts/gu'
import { gu as maintenance } from '../desks/maintenance/texts/gu'
import { gu as manpower } from '../desks/manpower/texts/gu'
import { gu as travel } from '../desks/travel/texts/gu'
import { gu as recharge } from '../desks/recharge/texts/gu'
import { gu as lab } from '../desks/lab/texts/gu'
import { gu as care } from '../desks/care/texts/gu'
import { gu as empties } from '../desks/empties/texts/gu'
import { gu as rentals } from '../desks/rentals/texts/gu'
import { gu as rooms } from '../desks/rooms/texts/gu'
import { gu as delivery } from '../desks/delivery/texts/gu'
import { gu as mandi } from '../desks/mandi/texts/gu'
import { gu as projects } from '../desks/projects/texts/gu'
import { gu as realty } from '../desks/realty/texts/gu'
import { gu as factory } from '../desks/factory/texts/gu'
import { gu as jobwork } from '../desks/jobwork/texts/gu'
import { gu as loads } from '../desks/loads/texts/gu'
import { gu as mill } from '../desks/mill/texts/gu'

/** The Gujarati of every area. Each area adds to its own table, not here. */
export const areas = [
  app,
  auth,
  billing,
  net,
  platform,
  store,
  ui,
  shell,
  trade,
  bill,
  counter,
  till,
  issued,
  money,
  parties,
  items,
  stock,
  devices,
  sales,
  orders,
  serverBills,
  purchases,
  scan,
  returns,
  einvoice,
  compliance,
  banking,
  accounting,
  loans,
  reports,
  business,
  team,
  data,
  account,
  growth,
  assistant,
  assistantActions,
  restaurant,
  jewellery,
  retail,
  deskKit,
  vehicles,
  jobs,
  transport,
  memberships,
  salon,
  laundry,
  maintenance,
  manpower,
  travel,
  recharge,
  lab,
  care,
  empties,
  rentals,
  rooms,
  delivery,
  mandi,
  projects,
  realty,
  factory,
  jobwork,
  loads,
  mill,
  // Core words have the last say.
  coreWords,
]
