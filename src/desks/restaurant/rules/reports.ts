/*
 * Declares the restaurant's reports and their waiter column through areaReports; one entry opens
 * by name, the other names a desk.
 */
import { areaReports } from '#/books/reports/rules/areaReports'
import { trk } from '#/i18n/tr'

export const restaurantReports = areaReports({
  reports: {
    restaurantReports: { title: trk('Restaurant reports'), opens: { name: 'restaurantReports' } },
    waiterSales: { title: trk('Waiter-wise sales'), desk: { name: 'tables' } },
  },
  columns: { waiter: { label: trk('Waiter'), kind: 'text' } },
})
