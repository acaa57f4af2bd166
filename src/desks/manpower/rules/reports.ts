import type { AreaReports } from '#/books/reports/rules/areaReports'

export const manpowerReports = { reports: {}, columns: {} } as const satisfies AreaReports
