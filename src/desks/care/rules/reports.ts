/*
 * Declares one care report that takes no input and names the dental desk, plus labels for two text
 * columns.
 */
import { areaReports } from '#/books/reports/rules/areaReports'
import { trk } from '#/i18n/tr'

export const careReports = areaReports({
  reports: {
    clinicFollowUps: { title: trk('Follow-ups due'), input: 'none', desk: { name: 'dental' } },
  },
  columns: {
    procedure: { label: trk('Procedure'), kind: 'text' },
    planNo: { label: trk('Plan no.'), kind: 'text' },
  },
})
