/*
 * Gives the reports area an empty entry for job work.
 */
import type { AreaReports } from '#/books/reports/rules/areaReports'

export const jobworkReports = { reports: {}, columns: {} } as const satisfies AreaReports
