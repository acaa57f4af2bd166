/*
 * Supplies the mill's entry for the area reports, with no reports and no columns.
 */
import type { AreaReports } from '#/books/reports/rules/areaReports'

export const millReports = { reports: {}, columns: {} } as const satisfies AreaReports
