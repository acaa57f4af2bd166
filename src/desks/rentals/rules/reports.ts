/*
 * Holds empty report and column tables in the AreaReports shape.
 */
import type { AreaReports } from '#/books/reports/rules/areaReports'

export const rentalsReports = { reports: {}, columns: {} } as const satisfies AreaReports
