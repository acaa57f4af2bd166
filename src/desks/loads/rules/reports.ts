/*
 * Gives this area an entry with no reports and no columns.
 */
import type { AreaReports } from '#/books/reports/rules/areaReports'

export const loadsReports = { reports: {}, columns: {} } as const satisfies AreaReports
