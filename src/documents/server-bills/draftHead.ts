/*
 * Turns a saved draft into the charges and transport texts that a form can edit, then checks them
 * and works out which of them to send. headOf gives the starting values. headProblem and
 * headChanges compare the edited head with the bill by deriving its charges again through
 * chargesOf, so both need the bill that the head was made from.
 */
import { headerProblem } from '#/billing/headerProblem'
import { bodyCharges } from '#/billing/invoiceBody'
import { sameValues } from '#/billing/sameValues'
import { tr } from '#/i18n/tr'
import { chargesProblem } from '#/sell/bill/checks/passedOnProblem'
import type { BillDraft } from '#/sell/bill/draft/BillDraft'
import { chargeOf } from '#/sell/bill/draft/loadBill'
import { billCharges } from '#/sell/bill/estimate/billCharges'
import type { TradeView } from '#/trade/rules/tradeView'
import type { ServerBillLine, ServerInvoice, ServerInvoiceBody } from './client'
import { transportChanges, transportOf } from './rules/transport'

/** What stands beside the lines of a draft, typed by the sections of the bill's form. */
export type DraftHead = Pick<BillDraft, 'options' | 'charges'>

/**
 * The overrides stand after the spread, so that they win over fields of the same name on the line.
 */
const chargesOf = (lines: readonly ServerBillLine[]) =>
  lines
    .filter(({ isCharge }) => isCharge)
    .map((line) =>
      chargeOf({
        ...line,
        name: line.sourceName,
        lineSubtotalPaise: line.taxableAmountPaise,
        tradeFields: line.tradeFields ?? {},
      }),
    )

export const headOf = (bill: ServerInvoice): DraftHead => ({
  options: transportOf(bill),
  charges: chargesOf(bill.lines),
})

/**
 * Compared by value: chargesOf builds a new list at each call, so identity would always differ.
 */
const isCharged = ({ lines }: ServerInvoice, { charges }: DraftHead): boolean =>
  !sameValues(charges, chargesOf(lines))

export function headProblem(bill: ServerInvoice, head: DraftHead, trade: TradeView): string | null {
  const problem = headerProblem(head.options)
  if (problem) return tr(problem)
  // Charges that nobody touched are not checked, so they cannot hold up a change to the lines or
  // the transport.
  return isCharged(bill, head) ? chargesProblem(head.charges, trade) : null
}

/** What is to be sent of it: what nobody touched stays as it is. */
export const headChanges = (bill: ServerInvoice, head: DraftHead): Partial<ServerInvoiceBody> => ({
  ...transportChanges(bill, head.options),
  ...(isCharged(bill, head) && { additionalCharges: bodyCharges(billCharges(head.charges)) }),
})
