/*
 * Gives the manpower area an empty set of reports.
 */
import { areaReports } from '#/books/reports/rules/areaReports'

export const manpowerReports = areaReports({})
