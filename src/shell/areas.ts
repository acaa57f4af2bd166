/*
 * Joins the routes of the separate areas into one table of screens and one set of types. An area
 * takes part in three places: its import, the `extends` list of `RouteInputs`, and the spread in
 * `ROUTES`. From the joined inputs follow `RouteName` and `Route`, and `ROUTES` is checked against
 * them, so an area that is in the types but not in the table does not compile. Importing `ROUTES`
 * loads the routes module of every area; code that needs the names alone, such as
 * `counterRoutes.ts`, imports types only and loads none of them.
 */
import type { AreaRoutes } from './areaRoutes'
import { authRoutes, type AuthInputs } from '../auth/routes'
import { accountingRoutes, type AccountingInputs } from '../books/accounting/routes'
import { bankingRoutes, type BankingInputs } from '../books/banking/routes'
import { loansRoutes, type LoansInputs } from '../books/loans/routes'
import { reportsRoutes, type ReportsInputs } from '../books/reports/routes'
import { careRoutes, type CareInputs } from '../desks/care/routes'
import { deliveryRoutes, type DeliveryInputs } from '../desks/delivery/routes'
import { emptiesRoutes, type EmptiesInputs } from '../desks/empties/routes'
import { factoryRoutes, type FactoryInputs } from '../desks/factory/routes'
import { jewelleryRoutes, type JewelleryInputs } from '../desks/jewellery/routes'
import { jobsRoutes, type JobsInputs } from '../desks/jobs/routes'
import { jobworkRoutes, type JobworkInputs } from '../desks/jobwork/routes'
import { labRoutes, type LabInputs } from '../desks/lab/routes'
import { laundryRoutes, type LaundryInputs } from '../desks/laundry/routes'
import { loadsRoutes, type LoadsInputs } from '../desks/loads/routes'
import { maintenanceRoutes, type MaintenanceInputs } from '../desks/maintenance/routes'
import { mandiRoutes, type MandiInputs } from '../desks/mandi/routes'
import { manpowerRoutes, type ManpowerInputs } from '../desks/manpower/routes'
import { membershipsRoutes, type MembershipsInputs } from '../desks/memberships/routes'
import { millRoutes, type MillInputs } from '../desks/mill/routes'
import { projectsRoutes, type ProjectsInputs } from '../desks/projects/routes'
import { realtyRoutes, type RealtyInputs } from '../desks/realty/routes'
import { rechargeRoutes, type RechargeInputs } from '../desks/recharge/routes'
import { rentalsRoutes, type RentalsInputs } from '../desks/rentals/routes'
import { restaurantRoutes, type RestaurantInputs } from '../desks/restaurant/routes'
import { retailRoutes, type RetailInputs } from '../desks/retail/routes'
import { roomsRoutes, type RoomsInputs } from '../desks/rooms/routes'
import { salonRoutes, type SalonInputs } from '../desks/salon/routes'
import { transportRoutes, type TransportInputs } from '../desks/transport/routes'
import { travelRoutes, type TravelInputs } from '../desks/travel/routes'
import { vehiclesRoutes, type VehiclesInputs } from '../desks/vehicles/routes'
import { devicesRoutes, type DevicesInputs } from '../devices/routes'
import { ordersRoutes, type OrdersInputs } from '../documents/orders/routes'
import { purchasesRoutes, type PurchasesInputs } from '../documents/purchases/routes'
import { salesRoutes, type SalesInputs } from '../documents/sales/routes'
import { scanRoutes, type ScanInputs } from '../documents/scan/routes'
import { serverBillsRoutes, type ServerBillsInputs } from '../documents/server-bills/routes'
import { growthRoutes, type GrowthInputs } from '../growth/routes'
import { itemsRoutes, type ItemsInputs } from '../masters/items/routes'
import { partiesRoutes, type PartiesInputs } from '../masters/parties/routes'
import { stockRoutes, type StockInputs } from '../masters/stock/routes'
import { moneyRoutes, type MoneyInputs } from '../money/routes'
import { billRoutes, type BillInputs } from '../sell/bill/routes'
import { counterRoutes, type CounterInputs } from '../sell/counter/routes'
import { issuedRoutes, type IssuedInputs } from '../sell/issued/routes'
import { accountRoutes, type AccountInputs } from '../settings/account/routes'
import { businessRoutes, type BusinessInputs } from '../settings/business/routes'
import { dataRoutes, type DataInputs } from '../settings/data/routes'
import { teamRoutes, type TeamInputs } from '../settings/team/routes'
import { complianceRoutes, type ComplianceInputs } from '../tax/compliance/routes'
import { einvoiceRoutes, type EinvoiceInputs } from '../tax/einvoice/routes'
import { returnsRoutes, type ReturnsInputs } from '../tax/returns/routes'
import { shellRoutes, type ShellInputs } from './routes'

/** The inputs of every route, by its name. Each area adds to its own `routes.tsx`, not here. */
export interface RouteInputs
  extends
    AuthInputs,
    ShellInputs,
    BillInputs,
    CounterInputs,
    IssuedInputs,
    MoneyInputs,
    PartiesInputs,
    ItemsInputs,
    StockInputs,
    DevicesInputs,
    SalesInputs,
    OrdersInputs,
    ServerBillsInputs,
    PurchasesInputs,
    ScanInputs,
    ReturnsInputs,
    EinvoiceInputs,
    ComplianceInputs,
    BankingInputs,
    AccountingInputs,
    LoansInputs,
    ReportsInputs,
    BusinessInputs,
    TeamInputs,
    DataInputs,
    AccountInputs,
    GrowthInputs,
    RestaurantInputs,
    JewelleryInputs,
    RetailInputs,
    VehiclesInputs,
    JobsInputs,
    TransportInputs,
    MembershipsInputs,
    SalonInputs,
    LaundryInputs,
    MaintenanceInputs,
    ManpowerInputs,
    TravelInputs,
    RechargeInputs,
    LabInputs,
    CareInputs,
    EmptiesInputs,
    RentalsInputs,
    RoomsInputs,
    DeliveryInputs,
    MandiInputs,
    ProjectsInputs,
    RealtyInputs,
    FactoryInputs,
    JobworkInputs,
    LoadsInputs,
    MillInputs {}

/**
 * A union of literal names, so a renamed route breaks the build where it is used as a `RouteName`,
 * as in `COUNTER_ROUTES` or the `list` of `recordOf`. Places that hold plain strings are not
 * caught: `AI_ROUTES` is a set of strings, and `routeAllowed` compares with 'counter' as a string.
 * Look through those by hand when a name changes.
 */
export type RouteName = keyof RouteInputs

/** One visit of a screen: its name and its inputs. */
export type Route = {
  /**
   * Builds one object type per name, and the index by `RouteName` below turns them into a union.
   * That ties the inputs to the name: `{ name: 'recordPayment', direction: 'in' }` fits, and a
   * check of `name` narrows the rest. Joining `RouteName` with `RouteInputs[RouteName]` directly
   * would lose that pairing. `Readonly` goes one level deep: an object inside the inputs is not
   * frozen by it.
   */
  [Name in RouteName]: { readonly name: Name } & Readonly<RouteInputs[Name]>
}[RouteName]

/**
 * Route names share one namespace over all areas. When two areas use the same name, the later
 * spread replaces the earlier screen without a word at run time; the compiler objects only if the
 * two declare different inputs for it. Order matters in a second way: `findForm` goes through the
 * keys in this order and takes the first screen whose `writes` match a queued write, so if two
 * forms name the same write, the area spread first gets it back.
 */
export const ROUTES: AreaRoutes<RouteInputs> = {
  ...authRoutes,
  ...shellRoutes,
  ...billRoutes,
  ...counterRoutes,
  ...issuedRoutes,
  ...moneyRoutes,
  ...partiesRoutes,
  ...itemsRoutes,
  ...stockRoutes,
  ...devicesRoutes,
  ...salesRoutes,
  ...ordersRoutes,
  ...serverBillsRoutes,
  ...purchasesRoutes,
  ...scanRoutes,
  ...returnsRoutes,
  ...einvoiceRoutes,
  ...complianceRoutes,
  ...bankingRoutes,
  ...accountingRoutes,
  ...loansRoutes,
  ...reportsRoutes,
  ...businessRoutes,
  ...teamRoutes,
  ...dataRoutes,
  ...accountRoutes,
  ...growthRoutes,
  ...restaurantRoutes,
  ...jewelleryRoutes,
  ...retailRoutes,
  ...vehiclesRoutes,
  ...jobsRoutes,
  ...transportRoutes,
  ...membershipsRoutes,
  ...salonRoutes,
  ...laundryRoutes,
  ...maintenanceRoutes,
  ...manpowerRoutes,
  ...travelRoutes,
  ...rechargeRoutes,
  ...labRoutes,
  ...careRoutes,
  ...emptiesRoutes,
  ...rentalsRoutes,
  ...roomsRoutes,
  ...deliveryRoutes,
  ...mandiRoutes,
  ...projectsRoutes,
  ...realtyRoutes,
  ...factoryRoutes,
  ...jobworkRoutes,
  ...loadsRoutes,
  ...millRoutes,
}
