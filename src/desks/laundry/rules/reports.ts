/*
 * Declares the laundry's reports, built from an empty definition.
 */
import { areaReports } from '#/books/reports/rules/areaReports'

export const laundryReports = areaReports({})
