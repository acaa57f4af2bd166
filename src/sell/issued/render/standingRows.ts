import { formatPaise } from '#/billing/units'
import type { LocalBill } from '../types'
import { KEPT_LABELS, type KeptBack } from './keptBack'

/** What stands below the total of a bill: what comes off it, who has paid what, and what is left. */

type Figure = readonly [label: string, paise: number]

const above0 = (rows: readonly Figure[]): Figure[] => rows.filter(([, paise]) => paise > 0)

const notesOf = ({ creditedPaise = 0, debitedPaise = 0 }: LocalBill): Figure[] => [
  ['Less credit notes', creditedPaise],
  ['Debit notes', debitedPaise],
]

const sum = (parts: readonly { amountPaise: number }[]): number =>
  parts.reduce((paise, part) => paise + part.amountPaise, 0)

const worthOf = ({ totalPaise, creditedPaise = 0, debitedPaise = 0 }: LocalBill): number =>
  totalPaise + debitedPaise - creditedPaise

/**
 * Of a builder's bill, before what was paid: what its client keeps, and what he then has to pay. An advance that is not
 * set against the bill yet is recovered all the same.
 */
export function keptRows(bill: LocalBill): Figure[] {
  const { keptBack, advancePaise = 0, laterPaise = 0 } = bill
  if (!keptBack) return []
  const kept = (as: KeptBack['as']): number => sum(keptBack.filter((part) => part.as === as))
  const off: Figure[] = [
    [KEPT_LABELS.CESS, kept('CESS')],
    [KEPT_LABELS.GST_TDS, kept('GST_TDS')],
    [KEPT_LABELS.DAMAGES, kept('DAMAGES')],
    [KEPT_LABELS.ADVANCE, kept('ADVANCE') + advancePaise],
    ['Retention, paid later', laterPaise],
  ]
  const netPaise = off.reduce((left, [, paise]) => left - paise, worthOf(bill))
  return above0([...notesOf(bill), ...off, ['Net payable', netPaise]])
}

/** After what was paid: why the bill asks for less than its total. */
export function standingRows(bill: LocalBill): Figure[] {
  const {
    keptBack,
    onAccountPaise = 0,
    toColleaguesPaise = 0,
    advancePaise = 0,
    laterPaise = 0,
    toCustomerPaise = 0,
  } = bill
  return above0([
    ...(keptBack ? [] : notesOf(bill)),
    ['Paid on account', onAccountPaise + toColleaguesPaise + (keptBack ? 0 : advancePaise)],
    ['Not to be paid now', keptBack ? 0 : laterPaise],
    ['To be paid to the customer', toCustomerPaise],
  ])
}

export const STILL_TO_PAY = 'Still to pay'

/** The sum of the bill's UPI code, and the last figure of its paper. None where that would be the total again. */
export function stillToPay(bill: LocalBill): number {
  const { keptBack = [], onAccountPaise = 0, advancePaise = 0, laterPaise = 0 } = bill
  const paid = sum(bill.paidBy) + (bill.toColleaguesPaise ?? 0) + onAccountPaise + advancePaise
  const left = worthOf(bill) - paid - sum(keptBack) - laterPaise
  return bill.cancelled || bill.heading || left === bill.totalPaise ? 0 : Math.max(0, left)
}

/** Not in the sum above it: whoever took it for a part of the bill would pay too little, or twice. */
export const oldBalanceText = ({ oldBalancePaise = 0 }: LocalBill): string =>
  oldBalancePaise > 0 ? `Old balance, besides this bill: ${formatPaise(oldBalancePaise)}` : ''
