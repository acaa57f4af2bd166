/*
 * Realty adds no reports and no columns of its own.
 */
import type { AreaReports } from '#/books/reports/rules/areaReports'

export const realtyReports = { reports: {}, columns: {} } as const satisfies AreaReports
