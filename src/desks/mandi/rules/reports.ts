/*
 * Offers the desk's area no reports and no columns.
 */
import type { AreaReports } from '#/books/reports/rules/areaReports'

export const mandiReports = { reports: {}, columns: {} } as const satisfies AreaReports
