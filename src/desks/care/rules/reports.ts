import type { AreaReports } from '#/books/reports/rules/areaReports'
import { trk } from '#/i18n/tr'

export const careReports = {
  reports: {
    clinicFollowUps: { title: trk('Follow-ups due'), input: 'none', desk: { name: 'dental' } },
  },
  columns: {},
} as const satisfies AreaReports
