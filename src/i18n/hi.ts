import { hi as coreWords } from './texts/hi'
import { hi as app } from '../app/texts/hi'
import { hi as auth } from '../auth/texts/hi'
import { hi as billing } from '../billing/texts/hi'
import { hi as net } from '../net/texts/hi'
import { hi as platform } from '../platform/texts/hi'
import { hi as store } from '../store/texts/hi'
import { hi as ui } from '../ui/texts/hi'
import { hi as shell } from '../shell/texts/hi'
import { hi as trade } from '../trade/texts/hi'
import { hi as bill } from '../sell/bill/texts/hi'
import { hi as counter } from '../sell/counter/texts/hi'
import { hi as till } from '../sell/till/texts/hi'
import { hi as issued } from '../sell/issued/texts/hi'
import { hi as money } from '../money/texts/hi'
import { hi as parties } from '../masters/parties/texts/hi'
import { hi as items } from '../masters/items/texts/hi'
import { hi as stock } from '../masters/stock/texts/hi'
import { hi as devices } from '../devices/texts/hi'
import { hi as sales } from '../documents/sales/texts/hi'
import { hi as orders } from '../documents/orders/texts/hi'
import { hi as serverBills } from '../documents/server-bills/texts/hi'
import { hi as purchases } from '../documents/purchases/texts/hi'
import { hi as scan } from '../documents/scan/texts/hi'
import { hi as returns } from '../tax/returns/texts/hi'
import { hi as einvoice } from '../tax/einvoice/texts/hi'
import { hi as compliance } from '../tax/compliance/texts/hi'
import { hi as banking } from '../books/banking/texts/hi'
import { hi as accounting } from '../books/accounting/texts/hi'
import { hi as loans } from '../books/loans/texts/hi'
import { hi as reports } from '../books/reports/texts/hi'
import { hi as business } from '../settings/business/texts/hi'
import { hi as team } from '../settings/team/texts/hi'
import { hi as data } from '../settings/data/texts/hi'
import { hi as account } from '../settings/account/texts/hi'
import { hi as growth } from '../growth/texts/hi'
import { hi as assistant } from '../assistant/texts/hi'
import { hi as assistantActions } from '../assistant/actions/texts/hi'
import { hi as restaurant } from '../desks/restaurant/texts/hi'
import { hi as jewellery } from '../desks/jewellery/texts/hi'
import { hi as retail } from '../desks/retail/texts/hi'
import { hi as deskKit } from '../desks/kit/texts/hi'
import { hi as vehicles } from '../desks/vehicles/texts/hi'
import { hi as jobs } from '../desks/jobs/texts/hi'
import { hi as transport } from '../desks/transport/texts/hi'
import { hi as memberships } from '../desks/memberships/texts/hi'
import { hi as salon } from '../desks/salon/texts/hi'
import { hi as laundry } from '../desks/laundry/texts/hi'
import { hi as maintenance } from '../desks/maintenance/texts/hi'
import { hi as manpower } from '../desks/manpower/texts/hi'
import { hi as travel } from '../desks/travel/texts/hi'
import { hi as recharge } from '../desks/recharge/texts/hi'
import { hi as lab } from '../desks/lab/texts/hi'
import { hi as care } from '../desks/care/texts/hi'
import { hi as empties } from '../desks/empties/texts/hi'
import { hi as rentals } from '../desks/rentals/texts/hi'
import { hi as rooms } from '../desks/rooms/texts/hi'
import { hi as delivery } from '../desks/delivery/texts/hi'
import { hi as mandi } from '../desks/mandi/texts/hi'
import { hi as projects } from '../desks/projects/texts/hi'
import { hi as realty } from '../desks/realty/texts/hi'
import { hi as factory } from '../desks/factory/texts/hi'
import { hi as jobwork } from '../desks/jobwork/texts/hi'
import { hi as loads } from '../desks/loads/texts/hi'
import { hi as mill } from '../desks/mill/texts/hi'

/** The Hindi of every area. Each area adds to its own table, not here. */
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
