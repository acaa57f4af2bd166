import type { AreaReports } from '#/books/reports/rules/areaReports'

/**
 * The salon adds no reports and no report columns.
 */
export const salonReports = { reports: {}, columns: {} } as const satisfies AreaReports
