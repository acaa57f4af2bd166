/*
 * Builds the reports of the empties area from areaReports with an empty object.
 */
import { areaReports } from '#/books/reports/rules/areaReports'

export const emptiesReports = areaReports({})
