/*
 * Gathers the Hindi words of the areas, in the same shape as the Gujarati module but from the `hi`
 * export of each. The annotation on `areas` lets the compiler check each imported namespace: it
 * must export `hi` as a `Texts` table, while `fromServer` may be left out. From that one array
 * come both exports, worked out a single time at import and not again when the language changes. A
 * new area needs its import and its entry in this module as well as in the Gujarati one; an entry
 * in one alone leaves the other language without those words.
 */
import type { Texts } from './dictionary'
import * as coreWords from './texts/hi'
import * as app from '../app/texts/hi'
import * as auth from '../auth/texts/hi'
import * as billing from '../billing/texts/hi'
import * as net from '../net/texts/hi'
import * as platform from '../platform/texts/hi'
import * as store from '../store/texts/hi'
import * as ui from '../ui/texts/hi'
import * as shell from '../shell/texts/hi'
import * as trade from '../trade/texts/hi'
import * as bill from '../sell/bill/texts/hi'
import * as counter from '../sell/counter/texts/hi'
import * as till from '../sell/till/texts/hi'
import * as issued from '../sell/issued/texts/hi'
import * as money from '../money/texts/hi'
import * as parties from '../masters/parties/texts/hi'
import * as items from '../masters/items/texts/hi'
import * as stock from '../masters/stock/texts/hi'
import * as devices from '../devices/texts/hi'
import * as sales from '../documents/sales/texts/hi'
import * as orders from '../documents/orders/texts/hi'
import * as serverBills from '../documents/server-bills/texts/hi'
import * as purchases from '../documents/purchases/texts/hi'
import * as scan from '../documents/scan/texts/hi'
import * as returns from '../tax/returns/texts/hi'
import * as einvoice from '../tax/einvoice/texts/hi'
import * as compliance from '../tax/compliance/texts/hi'
import * as banking from '../books/banking/texts/hi'
import * as accounting from '../books/accounting/texts/hi'
import * as loans from '../books/loans/texts/hi'
import * as reports from '../books/reports/texts/hi'
import * as business from '../settings/business/texts/hi'
import * as team from '../settings/team/texts/hi'
import * as data from '../settings/data/texts/hi'
import * as account from '../settings/account/texts/hi'
import * as growth from '../growth/texts/hi'
import * as assistant from '../assistant/texts/hi'
import * as assistantActions from '../assistant/actions/texts/hi'
import * as restaurant from '../desks/restaurant/texts/hi'
import * as jewellery from '../desks/jewellery/texts/hi'
import * as retail from '../desks/retail/texts/hi'
import * as deskKit from '../desks/kit/texts/hi'
import * as vehicles from '../desks/vehicles/texts/hi'
import * as jobs from '../desks/jobs/texts/hi'
import * as transport from '../desks/transport/texts/hi'
import * as memberships from '../desks/memberships/texts/hi'
import * as salon from '../desks/salon/texts/hi'
import * as laundry from '../desks/laundry/texts/hi'
import * as maintenance from '../desks/maintenance/texts/hi'
import * as manpower from '../desks/manpower/texts/hi'
import * as travel from '../desks/travel/texts/hi'
import * as recharge from '../desks/recharge/texts/hi'
import * as lab from '../desks/lab/texts/hi'
import * as care from '../desks/care/texts/hi'
import * as empties from '../desks/empties/texts/hi'
import * as rentals from '../desks/rentals/texts/hi'
import * as rooms from '../desks/rooms/texts/hi'
import * as delivery from '../desks/delivery/texts/hi'
import * as mandi from '../desks/mandi/texts/hi'
import * as projects from '../desks/projects/texts/hi'
import * as realty from '../desks/realty/texts/hi'
import * as factory from '../desks/factory/texts/hi'
import * as jobwork from '../desks/jobwork/texts/hi'
import * as loads from '../desks/loads/texts/hi'
import * as mill from '../desks/mill/texts/hi'

/** Each area adds to its own table, not here. */
const areas: readonly { hi: Texts; fromServer?: Texts }[] = [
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

/**
 * Takes only the `hi` table out of each namespace and leaves the tables separate, so whoever reads
 * the list settles what happens when two areas translate the same text. A new area belongs above
 * `coreWords` in the array, or its words would come after the core ones. The list holds the areas'
 * own table objects, not copies, so a change made to one would show wherever that table is read.
 * In `fromServer` the fallback `{}` stands for an area that exports no server words, which spares
 * a reader the check for undefined while keeping both lists equally long.
 */
export const texts = areas.map(({ hi }) => hi)

/** What the server says, as far as an area has words for it. */
export const fromServer = areas.map((area) => area.fromServer ?? {})
