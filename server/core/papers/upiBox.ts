/*
 * Builds the payment code printed on a bill: a UPI link for the balance due, drawn as a QR path,
 * with two caption lines below it. Shop settings supply the UPI id and, if set, the payee name.
 */
import { generate } from 'lean-qr'
import { formatPaise } from '../../../src/billing/units'
import { qrPath } from '../../../src/sell/counter-setup/rules/qrPath'
import { upiLink } from '../../../src/sell/counter/rules/upiLink'
import type { Saved } from '../../frame/records'
import type { Shop } from '../../frame/shop'
import type { Bill } from '../bills/bills'
import { businessOf } from '../business'
import { printSettingsOf } from '../printSettings'

/** The payment code of a bill, for what is still owed; none when nothing is, or the shop has no UPI id. */
export function upiBox(shop: Shop, bill: Saved<Bill>) {
  const { bankUpiId, upiPayeeName } = printSettingsOf(shop)
  if (!bankUpiId || bill.balanceDuePaise <= 0 || bill.status !== 'ISSUED') return null
  const { tradeName, legalName } = businessOf(shop)
  const payee = upiPayeeName || tradeName || legalName
  const code = generate(upiLink(bankUpiId, payee, bill.balanceDuePaise, bill.invoiceNumber ?? ''))
  // The grid is flattened row by row: with a size of 25, position 27 is column 2 of row 1.
  const modules = Array.from({ length: code.size ** 2 }, (_, at) =>
    code.get(at % code.size, Math.floor(at / code.size)),
  )
  return {
    qr: qrPath(modules),
    lines: [`Scan to pay ${formatPaise(bill.balanceDuePaise)}`, bankUpiId],
  }
}
