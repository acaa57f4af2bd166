import { CASH_BROUGHT, CASH_DRAWN, CHARGES, CHEQUE, isOfMachine, RETURNED, SENT } from './lineWords'
import type { Movement } from './places'
import type { BankLine } from './statementFile'

export const FURTHEST_DAYS = 30
export const CLOSE_DAYS = 5

export const isAtCounter = ({ mode, voucher }: Movement): boolean =>
  voucher.type === 'payment' && (mode === 'CARD' || mode === 'UPI')

/** A machine, or a payment app, pays a day at once: a single payment that comes to as much is not it. */
export const paysDay = (line: BankLine): boolean =>
  isOfMachine(line) && !/\bupi\b/i.test(line.narration)

/** How the money of a line came, or went, as its words tell. */
export const wayOf = (line: BankLine) => ({
  isOfDay: paysDay(line),
  isSent: SENT.test(line.narration),
  isCash: CASH_BROUGHT.test(line.narration) || CASH_DRAWN.test(line.narration),
  isCheque: CHEQUE.test(line.narration),
  isReturned: RETURNED.test(line.narration) && !CHARGES.test(line.narration),
})

/** A line, and an entry of its sum. */
interface Pair extends ReturnType<typeof wayOf> {
  entry: Movement
  /** Days between them. */
  apart: number
  /** The line names somebody whom the shop knows. */
  namesParty: boolean
  /** That is the entry's party. */
  isNamed: boolean
  /** The entry has a line of its sum on its own day. */
  hasLineOfDay: boolean
  /** The same for all UPI of the entry's day. */
  cameOneByOne: () => boolean
  /** Other lines name its party, as many as it has entries of this sum. */
  hasNamedLine: () => boolean
  isOfDrawer: () => boolean
}

export interface StrikeOut {
  /** A line that would be proposed for the wrong entry without it. */
  line: string
  strikes: (pair: Pair) => boolean
}

const WITHOUT_CASH: ReadonlySet<string> = new Set(['CHEQUE', 'UPI', 'CARD'])

/** Of round sums there are many: what keeps an entry from a line of its sum, unless that has the entry's number. */
export const STRIKE_OUTS: readonly StrikeOut[] = [
  {
    // Of weeks ago only a cheque, or whom the line names, says more than the sum.
    line: 'NEFT 6601,101.00,CR',
    strikes: ({ apart, isNamed, entry }) =>
      apart > (isNamed || entry.mode === 'CHEQUE' ? FURTHEST_DAYS : CLOSE_DAYS),
  },
  {
    // A line that names one party would pay the bill of another. Money of the shop’s own has none.
    line: 'NEFT KIRAN PATEL,102.00,CR',
    strikes: ({ namesParty, isNamed, entry: { voucher } }) =>
      namesParty && !isNamed && Boolean(voucher.partyName) && voucher.type !== 'transfer',
  },
  {
    // Nor is it the counter’s, unless the UPI of that day came to the bank one by one.
    line: 'UPI KIRAN PATEL,103.00,CR',
    strikes: ({ namesParty, isNamed, entry, apart, cameOneByOne }) =>
      namesParty &&
      !isNamed &&
      !entry.voucher.partyName &&
      isAtCounter(entry) &&
      !(apart === 0 && cameOneByOne()),
  },
  {
    // What was sent is no cheque.
    line: 'NEFT 6604,104.00,CR',
    strikes: ({ isSent, entry }) => isSent && entry.mode === 'CHEQUE',
  },
  {
    // What pays a day at once is no single payment.
    line: 'NEFT PAYTM,105.00,CR',
    strikes: ({ isOfDay, entry }) => isOfDay && isAtCounter(entry),
  },
  {
    // Cash is nothing that came without any.
    line: 'CASH DEPOSIT BY SELF,106.00,CR',
    strikes: ({ isCash, entry }) => isCash && WITHOUT_CASH.has(entry.mode ?? ''),
  },
  {
    // A cheque that names nobody is nothing that a customer sent.
    line: 'BY CLEARING,107.00,CR',
    strikes: ({ isCheque, isNamed, entry }) =>
      isCheque && !isNamed && entry.voucher.type === 'payment' && entry.mode !== 'CHEQUE',
  },
  {
    // What comes back to the shop is its own, and what goes back is a customer’s.
    line: 'CHQ DEP RET FUNDS INSUFFICIENT,108.00',
    strikes: ({ isReturned, isNamed }) => isReturned && !isNamed,
  },
  {
    // What somebody has sent is not from the shop’s drawer.
    line: 'UPI 6609,109.00,CR',
    strikes: ({ isSent, isNamed, isOfDrawer }) => isSent && !isNamed && isOfDrawer(),
  },
  {
    // What has a line of its sum on its day is not that of another day.
    line: 'BY TRANSFER,110.00,CR',
    strikes: ({ apart, isNamed, hasLineOfDay }) =>
      hasLineOfDay && apart > (isNamed ? CLOSE_DAYS : 0),
  },
  {
    // Whose own line waits is not on one that names nobody.
    line: 'IMPS S K JAIN,111.00,CR',
    strikes: ({ isNamed, hasNamedLine }) => !isNamed && hasNamedLine(),
  },
]
