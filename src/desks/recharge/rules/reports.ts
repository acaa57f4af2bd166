/*
 * Gives the recharge area an empty set of reports and columns.
 */
import type { AreaReports } from '#/books/reports/rules/areaReports'

export const rechargeReports = { reports: {}, columns: {} } as const satisfies AreaReports
