/*
 * Collects the Gujarati tables of the areas into two lists: words for the application's own texts
 * and words for what the server says. Each module is imported whole, so that its `gu` and, where
 * there is one, its `fromServer` are read off the same object. Both lists are mapped from `areas`
 * once, when the module loads, and so share its length and order; nothing is merged or looked up
 * here. An area counts only if it is both imported and named in `areas`, and the Hindi module
 * keeps a list of its own.
 */
import type { Texts } from './dictionary'
import * as coreWords from './texts/gu'
import * as app from '../app/texts/gu'
import * as auth from '../auth/texts/gu'
import * as billing from '../billing/texts/gu'
import * as net from '../net/texts/gu'
import * as platform from '../platform/texts/gu'
import * as store from '../store/texts/gu'
import * as ui from '../ui/texts/gu'
import * as shell from '../shell/texts/gu'
import * as trade from '../trade/texts/gu'
import * as bill from '../sell/bill/texts/gu'
import * as counter from '../sell/counter/texts/gu'
import * as till from '../sell/till/texts/gu'
import * as issued from '../sell/issued/texts/gu'
import * as money from '../money/texts/gu'
import * as parties from '../masters/parties/texts/gu'
import * as items from '../masters/items/texts/gu'
import * as stock from '../masters/stock/texts/gu'
import * as devices from '../devices/texts/gu'
import * as sales from '../documents/sales/texts/gu'
import * as orders from '../documents/orders/texts/gu'
import * as serverBills from '../documents/server-bills/texts/gu'
import * as purchases from '../documents/purchases/texts/gu'
import * as scan from '../documents/scan/texts/gu'
import * as returns from '../tax/returns/texts/gu'
import * as einvoice from '../tax/einvoice/texts/gu'
import * as compliance from '../tax/compliance/texts/gu'
import * as banking from '../books/banking/texts/gu'
import * as accounting from '../books/accounting/texts/gu'
import * as loans from '../books/loans/texts/gu'
import * as reports from '../books/reports/texts/gu'
import * as business from '../settings/business/texts/gu'
import * as team from '../settings/team/texts/gu'
import * as data from '../settings/data/texts/gu'
import * as account from '../settings/account/texts/gu'
import * as growth from '../growth/texts/gu'
import * as assistant from '../assistant/texts/gu'
import * as assistantActions from '../assistant/actions/texts/gu'
import * as restaurant from '../desks/restaurant/texts/gu'
import * as jewellery from '../desks/jewellery/texts/gu'
import * as retail from '../desks/retail/texts/gu'
import * as deskKit from '../desks/kit/texts/gu'
import * as vehicles from '../desks/vehicles/texts/gu'
import * as jobs from '../desks/jobs/texts/gu'
import * as transport from '../desks/transport/texts/gu'
import * as memberships from '../desks/memberships/texts/gu'
import * as salon from '../desks/salon/texts/gu'
import * as laundry from '../desks/laundry/texts/gu'
import * as maintenance from '../desks/maintenance/texts/gu'
import * as manpower from '../desks/manpower/texts/gu'
import * as travel from '../desks/travel/texts/gu'
import * as recharge from '../desks/recharge/texts/gu'
import * as lab from '../desks/lab/texts/gu'
import * as care from '../desks/care/texts/gu'
import * as empties from '../desks/empties/texts/gu'
import * as rentals from '../desks/rentals/texts/gu'
import * as rooms from '../desks/rooms/texts/gu'
import * as delivery from '../desks/delivery/texts/gu'
import * as mandi from '../desks/mandi/texts/gu'
import * as projects from '../desks/projects/texts/gu'
import * as realty from '../desks/realty/texts/gu'
import * as factory from '../desks/factory/texts/gu'
import * as jobwork from '../desks/jobwork/texts/gu'
import * as loads from '../desks/loads/texts/gu'
import * as mill from '../desks/mill/texts/gu'

/** Each area adds to its own table, not here. */
const areas: readonly { gu: Texts; fromServer?: Texts }[] = [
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
 * The order of `areas` is kept, because `map` keeps it: the table of `app` comes first and that of
 * `coreWords` last. A text that two areas translate differently stays in both tables, so the order
 * alone tells a reader of this list which area comes later, and moving `coreWords` from the end
 * would take away its last say. Position 0 here and position 0 in `fromServer` both belong to
 * `app`; an area without server words still has its place there, as an empty object, so the
 * positions stay in step and no entry is undefined.
 */
export const texts = areas.map(({ gu }) => gu)

/** What the server says, as far as an area has words for it. */
export const fromServer = areas.map((area) => area.fromServer ?? {})
