/*
 * Gives the travel desk an empty set of reports and columns.
 */
import type { AreaReports } from '#/books/reports/rules/areaReports'

export const travelReports = { reports: {}, columns: {} } as const satisfies AreaReports
