import { authGuide } from '#/auth/guide'
import { accountingGuide } from '#/books/accounting/guide'
import { bankingGuide } from '#/books/banking/guide'
import { loansGuide } from '#/books/loans/guide'
import { reportsGuide } from '#/books/reports/guide'
import { careGuide } from '#/desks/care/guide'
import { deliveryGuide } from '#/desks/delivery/guide'
import { emptiesGuide } from '#/desks/empties/guide'
import { factoryGuide } from '#/desks/factory/guide'
import { jewelleryGuide } from '#/desks/jewellery/guide'
import { jobsGuide } from '#/desks/jobs/guide'
import { jobworkGuide } from '#/desks/jobwork/guide'
import { labGuide } from '#/desks/lab/guide'
import { laundryGuide } from '#/desks/laundry/guide'
import { loadsGuide } from '#/desks/loads/guide'
import { maintenanceGuide } from '#/desks/maintenance/guide'
import { mandiGuide } from '#/desks/mandi/guide'
import { manpowerGuide } from '#/desks/manpower/guide'
import { membershipsGuide } from '#/desks/memberships/guide'
import { millGuide } from '#/desks/mill/guide'
import { projectsGuide } from '#/desks/projects/guide'
import { realtyGuide } from '#/desks/realty/guide'
import { rechargeGuide } from '#/desks/recharge/guide'
import { rentalsGuide } from '#/desks/rentals/guide'
import { restaurantGuide } from '#/desks/restaurant/guide'
import { retailGuide } from '#/desks/retail/guide'
import { roomsGuide } from '#/desks/rooms/guide'
import { salonGuide } from '#/desks/salon/guide'
import { transportGuide } from '#/desks/transport/guide'
import { travelGuide } from '#/desks/travel/guide'
import { vehiclesGuide } from '#/desks/vehicles/guide'
import { devicesGuide } from '#/devices/guide'
import { ordersGuide } from '#/documents/orders/guide'
import { purchasesGuide } from '#/documents/purchases/guide'
import { salesGuide } from '#/documents/sales/guide'
import { scanGuide } from '#/documents/scan/guide'
import { serverBillsGuide } from '#/documents/server-bills/guide'
import { growthGuide } from '#/growth/guide'
import { itemsGuide } from '#/masters/items/guide'
import { partiesGuide } from '#/masters/parties/guide'
import { stockGuide } from '#/masters/stock/guide'
import { moneyGuide } from '#/money/guide'
import { billGuide } from '#/sell/bill/guide'
import { counterGuide } from '#/sell/counter/guide'
import { issuedGuide } from '#/sell/issued/guide'
import { accountGuide } from '#/settings/account/guide'
import { businessGuide } from '#/settings/business/guide'
import { dataGuide } from '#/settings/data/guide'
import { teamGuide } from '#/settings/team/guide'
import { shellGuide } from '#/shell/guide'
import { complianceGuide } from '#/tax/compliance/guide'
import { einvoiceGuide } from '#/tax/einvoice/guide'
import { returnsGuide } from '#/tax/returns/guide'
import type { AreaGuide } from './rules/areaGuide'

/**
 * What each area tells the guide and the search of itself. Each adds to its own `guide.ts`, not here. The
 * search is one of the screens that the routes draw, so nothing in them may import a screen or a client.
 */
export const AREA_GUIDES: readonly AreaGuide[] = [
  authGuide,
  accountingGuide,
  bankingGuide,
  loansGuide,
  reportsGuide,
  careGuide,
  deliveryGuide,
  emptiesGuide,
  factoryGuide,
  jewelleryGuide,
  jobsGuide,
  jobworkGuide,
  labGuide,
  laundryGuide,
  loadsGuide,
  maintenanceGuide,
  mandiGuide,
  manpowerGuide,
  membershipsGuide,
  millGuide,
  projectsGuide,
  realtyGuide,
  rechargeGuide,
  rentalsGuide,
  restaurantGuide,
  retailGuide,
  roomsGuide,
  salonGuide,
  transportGuide,
  travelGuide,
  vehiclesGuide,
  devicesGuide,
  ordersGuide,
  purchasesGuide,
  salesGuide,
  scanGuide,
  serverBillsGuide,
  growthGuide,
  itemsGuide,
  partiesGuide,
  stockGuide,
  moneyGuide,
  billGuide,
  counterGuide,
  issuedGuide,
  accountGuide,
  businessGuide,
  dataGuide,
  teamGuide,
  complianceGuide,
  einvoiceGuide,
  returnsGuide,
  shellGuide,
]

/** Every screen that the guide and the search can speak of, in whatever shop. */
export const GUIDE_SCREENS = AREA_GUIDES.flatMap(({ screens }) => screens)
