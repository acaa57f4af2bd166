/*
 * Declares the transport reports and hands them to `areaReports`. An entry has a title, the desk
 * it belongs to and mostly the kind of input it asks for: a period, a party or none.
 */
import { areaReports } from '#/books/reports/rules/areaReports'
import { trk } from '#/i18n/tr'

/**
 * `gtaInward` names no input, which is not the same as 'none'; what applies then is up to
 * `areaReports`.
 */
export const transportReports = areaReports({
  reports: {
    lrRegister: {
      title: trk('LR register'),
      input: 'periodSearch',
      desk: { name: 'lorryReceipts' },
    },
    lrPending: { title: trk('Pending deliveries'), input: 'none', desk: { name: 'lorryReceipts' } },
    lrTransit: { title: trk('Goods in transit'), input: 'none', desk: { name: 'lorryReceipts' } },
    lrUnbilled: { title: trk('Unbilled freight'), input: 'none', desk: { name: 'lorryReceipts' } },
    lrStatement: {
      title: trk('LR-wise statement'),
      input: 'party',
      desk: { name: 'lorryReceipts' },
    },
    lrMonthly: { title: trk('Monthly statement'), input: 'party', desk: { name: 'lorryReceipts' } },
    lrOutstanding: {
      title: trk('Outstanding freight by party'),
      input: 'none',
      desk: { name: 'lorryReceipts' },
    },
    gtaInward: { title: trk('Freight under reverse charge'), desk: { name: 'lorryReceipts' } },
  },
})
