import type { AreaReports } from '#/books/reports/rules/areaReports'
import { trk } from '#/i18n/tr'

export const projectsReports = {
  reports: {
    jobWorkContractor: { title: trk('Sub-contractor jobs'), opens: { name: 'projects' } },
  },
  columns: {},
} as const satisfies AreaReports
