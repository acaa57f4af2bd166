/*
 * Merges what the desks declare about their reports into three flat lookups, so that readers need
 * not know which desk an entry came from. Each desk exports one object with the parts reports,
 * columns and own, and each lookup here spreads one of those parts from every imported desk. The
 * merging runs once, when the module loads, so the desk modules must have finished loading by
 * then: one that imports this module back can make the load fail. A new desk needs its import and
 * a spread in all three lookups.
 */
import { careReports } from '#/desks/care/rules/reports'
import { deliveryReports } from '#/desks/delivery/rules/reports'
import { emptiesReports } from '#/desks/empties/rules/reports'
import { factoryReports } from '#/desks/factory/rules/reports'
import { jewelleryReports } from '#/desks/jewellery/rules/reports'
import { jobsReports } from '#/desks/jobs/rules/reports'
import { jobworkReports } from '#/desks/jobwork/rules/reports'
import { labReports } from '#/desks/lab/rules/reports'
import { laundryReports } from '#/desks/laundry/rules/reports'
import { loadsReports } from '#/desks/loads/rules/reports'
import { maintenanceReports } from '#/desks/maintenance/rules/reports'
import { mandiReports } from '#/desks/mandi/rules/reports'
import { manpowerReports } from '#/desks/manpower/rules/reports'
import { membershipsReports } from '#/desks/memberships/rules/reports'
import { millReports } from '#/desks/mill/rules/reports'
import { projectsReports } from '#/desks/projects/rules/reports'
import { realtyReports } from '#/desks/realty/rules/reports'
import { rechargeReports } from '#/desks/recharge/rules/reports'
import { rentalsReports } from '#/desks/rentals/rules/reports'
import { restaurantReports } from '#/desks/restaurant/rules/reports'
import { retailReports } from '#/desks/retail/rules/reports'
import { roomsReports } from '#/desks/rooms/rules/reports'
import { salonReports } from '#/desks/salon/rules/reports'
import { transportReports } from '#/desks/transport/rules/reports'
import { travelReports } from '#/desks/travel/rules/reports'
import { vehiclesReports } from '#/desks/vehicles/rules/reports'

/** What each desk tells in reports. Each adds to its own `rules/reports.ts`, not here. */
export const DESK_REPORTS = {
  ...careReports.reports,
  ...deliveryReports.reports,
  ...emptiesReports.reports,
  ...factoryReports.reports,
  ...jewelleryReports.reports,
  ...jobsReports.reports,
  ...jobworkReports.reports,
  ...labReports.reports,
  ...laundryReports.reports,
  ...loadsReports.reports,
  ...maintenanceReports.reports,
  ...mandiReports.reports,
  ...manpowerReports.reports,
  ...membershipsReports.reports,
  ...millReports.reports,
  ...projectsReports.reports,
  ...realtyReports.reports,
  ...rechargeReports.reports,
  ...rentalsReports.reports,
  ...restaurantReports.reports,
  ...retailReports.reports,
  ...roomsReports.reports,
  ...salonReports.reports,
  ...transportReports.reports,
  ...travelReports.reports,
  ...vehiclesReports.reports,
}

/**
 * The columns part of the same desks, in the same order as above. Keys share one flat space across
 * desks: if two desks use the same key, the later spread replaces the earlier value without any
 * error, so a key has to be unique among all desks and not just within its own. The spread copies
 * only the top level, so the values are still the desks' own objects, and changing one here would
 * change it for the desk too. A desk left out here but present above would have its reports listed
 * without its columns.
 */
export const DESK_COLUMNS = {
  ...careReports.columns,
  ...deliveryReports.columns,
  ...emptiesReports.columns,
  ...factoryReports.columns,
  ...jewelleryReports.columns,
  ...jobsReports.columns,
  ...jobworkReports.columns,
  ...labReports.columns,
  ...laundryReports.columns,
  ...loadsReports.columns,
  ...maintenanceReports.columns,
  ...mandiReports.columns,
  ...manpowerReports.columns,
  ...membershipsReports.columns,
  ...millReports.columns,
  ...projectsReports.columns,
  ...realtyReports.columns,
  ...rechargeReports.columns,
  ...rentalsReports.columns,
  ...restaurantReports.columns,
  ...retailReports.columns,
  ...roomsReports.columns,
  ...salonReports.columns,
  ...transportReports.columns,
  ...travelReports.columns,
  ...vehiclesReports.columns,
}

/** Reports that no trade's own list names: a shop has them with the desk. */
export const OWN_REPORTS = {
  ...careReports.own,
  ...deliveryReports.own,
  ...emptiesReports.own,
  ...factoryReports.own,
  ...jewelleryReports.own,
  ...jobsReports.own,
  ...jobworkReports.own,
  ...labReports.own,
  ...laundryReports.own,
  ...loadsReports.own,
  ...maintenanceReports.own,
  ...mandiReports.own,
  ...manpowerReports.own,
  ...membershipsReports.own,
  ...millReports.own,
  ...projectsReports.own,
  ...realtyReports.own,
  ...rechargeReports.own,
  ...rentalsReports.own,
  ...restaurantReports.own,
  ...retailReports.own,
  ...roomsReports.own,
  ...salonReports.own,
  ...transportReports.own,
  ...travelReports.own,
  ...vehiclesReports.own,
}
