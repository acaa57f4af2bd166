import type { AreaReports } from '#/books/reports/rules/areaReports'

export const laundryReports = { reports: {}, columns: {} } as const satisfies AreaReports
