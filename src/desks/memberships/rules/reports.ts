/*
 * Gives an empty set of reports and columns for memberships.
 */
import type { AreaReports } from '#/books/reports/rules/areaReports'

export const membershipsReports = { reports: {}, columns: {} } as const satisfies AreaReports
