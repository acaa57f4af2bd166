/*
 * Turns the paise of one bill into the ordered rows of label and text that stand under its lines.
 * The figures come from the bill itself, from billSplit and from standingRows; here they are only
 * put in order, formatted and left out where they say nothing. The order carries the meaning: what
 * makes up the total comes before it, and what is kept back, paid or still open comes after it.
 */
import { paidOnBehalfLabel } from '#/billing/paidOnBehalf'
import { ODD_PAISA_NOTE, showsOddPaisaNote } from '#/billing/registrationWords'
import { othersPayNote } from '#/billing/reverseCharge'
import { amount } from '#/devices/print/amount'
import type { LocalBill } from '../types'
import { isBillOfSupply, liquorPaiseOf } from './billHead'
import { billSplit } from './billSplit'
import { paidLabel } from './paidSource'
import { keptRows, oldBalanceText, standingRows, STILL_TO_PAY, stillToPay } from './standingRows'

export interface TotalRow {
  label: string
  /** Empty where the label is a sentence that takes the whole width. */
  value: string
  strong: boolean
}

const row = (label: string, value: string, strong = false): TotalRow => ({ label, value, strong })

/**
 * A zero or negative amount gives an empty list, so that the row vanishes when the list is spread
 * into the result.
 */
const above0 = (label: string, paise: number): TotalRow[] =>
  paise > 0 ? [row(label, amount(paise))] : []

export function landLabel({
  onMargin,
  onMarginGoods,
}: Pick<LocalBill, 'onMargin' | 'onMarginGoods'>): string {
  if (!onMargin) return 'Land value (one-third, not taxed)'
  return `Purchase price of used ${onMarginGoods ? 'item' : 'vehicle'} (not taxed)`
}

const sourceWord = (source: string): string => (source === 'CASH' ? 'Cash' : source)

/** The figures under a bill, from its taxable value to what is still to be paid. */
export function totalRows(bill: LocalBill): TotalRow[] {
  const split = billSplit(bill)
  const taxPaise = bill.lines.reduce((sum, line) => sum + line.taxPaise, 0)
  const liquorPaise = liquorPaiseOf(bill)
  const roundOff = bill.roundOffPaise
  const leftPaise = stillToPay(bill)
  const oldBalance = oldBalanceText(bill)

  // Without a split the tax of the lines is summed into one GST row, which disappears at zero.
  // With a split the heads are printed even at zero, as CGST with the state's head or as IGST
  // alone.
  const taxRows = () => {
    if (!split) return above0('GST', taxPaise)
    const { cgstPaise, sgstPaise, igstPaise } = split.totals
    return split.intraState
      ? [row('CGST', amount(cgstPaise)), row(split.stateHead, amount(sgstPaise))]
      : [row('IGST', amount(igstPaise))]
  }
  // Under the head UTGST the second amount is passed as 0, so the note is then decided without it.
  const oddPaisa =
    split !== null &&
    !isBillOfSupply(bill) &&
    showsOddPaisaNote(
      split.totals.cgstPaise,
      split.stateHead === 'UTGST' ? 0 : split.totals.sgstPaise,
      roundOff,
    )

  // Liquor is taken out of the subtotal because it has a row of its own: of 100000 paise with
  // 30000 of liquor, 70000 stand as taxable value. Round off is tested against zero and not with
  // above0, since it may be negative and must still be seen.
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
    ...keptRows(bill).map(([label, paise]) => row(label, amount(paise))),
    ...bill.paidBy.flatMap((paid) =>
      above0(paidLabel(paid.source, sourceWord(paid.source)), paid.amountPaise),
    ),
    ...standingRows(bill).map(([label, paise]) => row(label, amount(paise))),
    ...(leftPaise > 0 ? [row(STILL_TO_PAY, `₹${amount(leftPaise)}`, true)] : []),
    ...(oldBalance ? [row(oldBalance, '')] : []),
  ]
}
