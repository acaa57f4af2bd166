import type { Area } from '../frame/area'
import { answers as app } from './app'
import { answers as assistant } from './assistant'
import { answers as assistantActions } from './assistant/actions'
import { answers as auth } from './auth'
import { answers as billing } from './billing'
import { answers as booksAccounting } from './books/accounting'
import { answers as booksBanking } from './books/banking'
import { answers as booksLoans } from './books/loans'
import { answers as booksReports } from './books/reports'
import { answers as care } from './desks/care'
import { answers as delivery } from './desks/delivery'
import { answers as empties } from './desks/empties'
import { answers as factory } from './desks/factory'
import { answers as jewellery } from './desks/jewellery'
import { answers as jobs } from './desks/jobs'
import { answers as jobwork } from './desks/jobwork'
import { answers as lab } from './desks/lab'
import { answers as laundry } from './desks/laundry'
import { answers as loads } from './desks/loads'
import { answers as maintenance } from './desks/maintenance'
import { answers as mandi } from './desks/mandi'
import { answers as manpower } from './desks/manpower'
import { answers as memberships } from './desks/memberships'
import { answers as mill } from './desks/mill'
import { answers as projects } from './desks/projects'
import { answers as realty } from './desks/realty'
import { answers as recharge } from './desks/recharge'
import { answers as rentals } from './desks/rentals'
import { answers as restaurant } from './desks/restaurant'
import { answers as retail } from './desks/retail'
import { answers as rooms } from './desks/rooms'
import { answers as salon } from './desks/salon'
import { answers as transport } from './desks/transport'
import { answers as travel } from './desks/travel'
import { answers as vehicles } from './desks/vehicles'
import { answers as devices } from './devices'
import { answers as documentsOrders } from './documents/orders'
import { answers as documentsPurchases } from './documents/purchases'
import { answers as documentsSales } from './documents/sales'
import { answers as documentsScan } from './documents/scan'
import { answers as documentsServerBills } from './documents/server-bills'
import { answers as growth } from './growth'
import { answers as items } from './masters/items'
import { answers as parties } from './masters/parties'
import { answers as stock } from './masters/stock'
import { answers as money } from './money'
import { answers as sellBill } from './sell/bill'
import { answers as sellCounter } from './sell/counter'
import { answers as sellTill } from './sell/till'
import { answers as sellIssued } from './sell/issued'
import { answers as settingsAccount } from './settings/account'
import { answers as settingsBusiness } from './settings/business'
import { answers as settingsData } from './settings/data'
import { answers as settingsTeam } from './settings/team'
import { answers as shell } from './shell'
import { answers as store } from './store'
import { answers as taxCompliance } from './tax/compliance'
import { answers as taxEinvoice } from './tax/einvoice'
import { answers as taxReturns } from './tax/returns'
import { answers as trade } from './trade'

/** Every area of the application that may ask the server something. Demo data is made in this order. */
export const AREAS: Area[] = [
  app,
  store,
  billing,
  auth,
  shell,
  trade,
  sellBill,
  sellCounter,
  sellTill,
  sellIssued,
  money,
  parties,
  items,
  stock,
  devices,
  documentsSales,
  documentsOrders,
  documentsServerBills,
  documentsPurchases,
  documentsScan,
  taxReturns,
  taxEinvoice,
  taxCompliance,
  booksBanking,
  booksAccounting,
  booksLoans,
  booksReports,
  settingsBusiness,
  settingsTeam,
  settingsData,
  settingsAccount,
  growth,
  assistant,
  assistantActions,
  restaurant,
  jewellery,
  retail,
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
]
