/*
 * Declares the factory area with no reports or columns of its own.
 */
import type { AreaReports } from '#/books/reports/rules/areaReports'

export const factoryReports = { reports: {}, columns: {} } as const satisfies AreaReports
