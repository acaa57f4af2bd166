import type { AreaReports } from '#/books/reports/rules/areaReports'
import { trk } from '#/i18n/tr'

export const restaurantReports = {
  reports: {
    waiterSales: { title: trk('Waiter-wise sales'), desk: { name: 'tables' } },
  },
  columns: {},
} as const satisfies AreaReports
