import { areaReports } from '#/books/reports/rules/areaReports'
import { trk } from '#/i18n/tr'

export const restaurantReports = areaReports({
  reports: {
    waiterSales: { title: trk('Waiter-wise sales'), desk: { name: 'tables' } },
  },
})
