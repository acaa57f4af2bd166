import { paidOnBehalfLabel } from '#/billing/paidOnBehalf'
import { ODD_PAISA_NOTE, showsOddPaisaNote } from '#/billing/registrationWords'
import { othersPayNote } from '#/billing/reverseCharge'
import { amount } from '#/devices/print/amount'
import type { LocalBill, Standing } from '../types'
import { isBillOfSupply, liquorPaiseOf } from './billHead'
import { billSplit } from './billSplit'
import { paidLabel } from './paidSource'

export interface TotalRow {
  label: string
  /** Empty where the label is a sentence that takes the whole width. */
  value: string
  strong: boolean
}

const row = (label: string, value: string, strong = false): TotalRow => ({ label, value, strong })

const above0 = (label: string, paise: number): TotalRow[] =>
  paise > 0 ? [row(label, amount(paise))] : []

export function landLabel({
  onMargin,
  onMarginGoods,
}: Pick<LocalBill, 'onMargin' | 'onMarginGoods'>): string {
  if (!onMargin) return 'Land value (one-third, not taxed)'
  return `Purchase price of used ${onMarginGoods ? 'item' : 'vehicle'} (not taxed)`
}

/** How the customer stands with the shop beside the bill; every paper ends with it. */
export const standingRows = (bill: Standing): (readonly [label: string, paise: number])[] =>
  (
    [
      ['Less credit notes', bill.creditedPaise ?? 0],
      ['Debit notes', bill.debitedPaise ?? 0],
      ['Paid on account', bill.onAccountPaise ?? 0],
      ['Not to be paid now', bill.laterPaise ?? 0],
      ['To be paid to the customer', bill.toCustomerPaise ?? 0],
      ['Old balance', bill.oldBalancePaise ?? 0],
    ] as const
  ).filter(([, paise]) => paise > 0)

const sourceWord = (source: string): string => (source === 'CASH' ? 'Cash' : source)

/** The figures under a bill, from its taxable value to what was paid. */
export function totalRows(bill: LocalBill): TotalRow[] {
  const split = billSplit(bill)
  const taxPaise = bill.lines.reduce((sum, line) => sum + line.taxPaise, 0)
  const liquorPaise = liquorPaiseOf(bill)
  const roundOff = bill.roundOffPaise

  const taxRows = () => {
    if (!split) return above0('GST', taxPaise)
    const { cgstPaise, sgstPaise, igstPaise } = split.totals
    return split.intraState
      ? [row('CGST', amount(cgstPaise)), row(split.stateHead, amount(sgstPaise))]
      : [row('IGST', amount(igstPaise))]
  }
  const oddPaisa =
    split !== null &&
    !isBillOfSupply(bill) &&
    showsOddPaisaNote(
      split.totals.cgstPaise,
      split.stateHead === 'UTGST' ? 0 : split.totals.sgstPaise,
      roundOff,
    )

  return [
    row('Taxable value', amount(bill.subtotalPaise - liquorPaise)),
    ...taxRows(),
    ...above0('Cess', bill.cessPaise),
    ...above0('Liquor (no GST)', liquorPaise),
    ...above0(landLabel(bill), bill.landPaise),
    ...above0(paidOnBehalfLabel(bill.lines), bill.pureAgentPaise),
    ...(bill.reverseCharge && (taxPaise > 0 || bill.cessPaise > 0)
      ? [row(othersPayNote(bill), '')]
      : []),
    ...(roundOff === 0 ? [] : [row('Round off', amount(roundOff))]),
    ...(oddPaisa ? [row(ODD_PAISA_NOTE, '')] : []),
    ...above0('TCS (income tax)', bill.tcsPaise),
    row('Total', `₹${amount(bill.totalPaise)}`, true),
    ...bill.paidBy.flatMap((paid) =>
      above0(paidLabel(paid.source, sourceWord(paid.source)), paid.amountPaise),
    ),
    ...standingRows(bill).flatMap(([label, paise]) => above0(label, paise)),
  ]
}
