/*
 * Declares the job reports: a ready list that needs no input, and a commission sheet opened from
 * serviceItems.
 */
import { areaReports } from '#/books/reports/rules/areaReports'
import { trk } from '#/i18n/tr'

export const jobsReports = areaReports({
  reports: {
    readyList: { title: trk('Glasses due and ready'), input: 'none', desk: { name: 'jobOrders' } },
    staffSheet: { title: trk('Staff commission'), opens: { name: 'serviceItems' } },
  },
})
