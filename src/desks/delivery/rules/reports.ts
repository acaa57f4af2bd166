/*
 * Gives the reports area an empty entry: no reports, no columns.
 */
import type { AreaReports } from '#/books/reports/rules/areaReports'

export const deliveryReports = { reports: {}, columns: {} } as const satisfies AreaReports
