/*
 * Sets up one report, on sub-contractor jobs, which opens "projects".
 */
import { areaReports } from '#/books/reports/rules/areaReports'
import { trk } from '#/i18n/tr'

export const projectsReports = areaReports({
  reports: {
    jobWorkContractor: { title: trk('Sub-contractor jobs'), opens: { name: 'projects' } },
  },
})
