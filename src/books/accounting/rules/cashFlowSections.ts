/*
 * Lays out the cash flow statement as ordered sections, each pairing the line names with their
 * labels. The order of the arrays is the order of the statement.
 */
import { trk } from '#/i18n/tr'

/**
 * Each of these names stands in exactly one section below. The types do not enforce that, so a
 * name added here has to be placed in a section by hand.
 */
export type CashFlowLine =
  | 'customers'
  | 'refunds'
  | 'suppliers'
  | 'expenses'
  | 'otherIncome'
  | 'borrowed'
  | 'repaid'
  | 'lent'
  | 'owner'
  | 'openings'
  | 'journals'

interface CashFlowSection {
  key: string
  label: string
  lines: readonly (readonly [CashFlowLine, string])[]
}

/** Where a shop's money comes from and goes to; the server works it out in this order. */
export const CASH_FLOW_SECTIONS: readonly CashFlowSection[] = [
  {
    key: 'operating',
    label: trk('Running the shop'),
    lines: [
      ['customers', trk('Received from customers')],
      ['refunds', trk('Given back to customers')],
      ['suppliers', trk('Paid to suppliers')],
      ['expenses', trk('Expenses')],
      ['otherIncome', trk('Other income')],
    ],
  },
  {
    key: 'financing',
    label: trk('Loans'),
    lines: [
      ['borrowed', trk('Loans taken')],
      ['repaid', trk('Loans repaid')],
      ['lent', trk('Girvi loans, given and paid back')],
    ],
  },
  {
    key: 'other',
    label: trk('The owner, and entries by hand'),
    lines: [
      ['owner', trk('Put in by the owner, less what they took')],
      ['openings', trk('Opening balances')],
      ['journals', trk('Journal entries')],
    ],
  },
]
