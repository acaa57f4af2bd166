import type { AreaReports } from '#/books/reports/rules/areaReports'

export const labReports = { reports: {}, columns: {} } as const satisfies AreaReports
