import type { AreaReports } from '#/books/reports/rules/areaReports'

export const emptiesReports = { reports: {}, columns: {} } as const satisfies AreaReports
