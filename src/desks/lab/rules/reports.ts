/*
 * Passes `areaReports` an empty object, so the lab adds no entries here.
 */
import { areaReports } from '#/books/reports/rules/areaReports'

export const labReports = areaReports({})
