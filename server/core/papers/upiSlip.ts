import { generate } from 'lean-qr'
import { formatPaise } from '../../../src/billing/units'
import { qrPath } from '../../../src/sell/till/rules/qrPath'
import { upiLink } from '../../../src/sell/till/rules/upiLink'
import type { Saved } from '../../frame/records'
import type { Shop } from '../../frame/shop'
import type { Bill } from '../bills/bills'
import { businessOf } from '../business'
import { printSettingsOf } from '../printSettings'

/** What a bill's paper and screen need to be paid by UPI; nothing when nothing is owed, or without a UPI id. */
export function upiSlip(shop: Shop, bill: Saved<Bill>) {
  const { bankUpiId, upiPayeeName } = printSettingsOf(shop)
  if (!bankUpiId || bill.balanceDuePaise <= 0 || bill.status !== 'ISSUED') return { upiBox: null }
  const { tradeName, legalName } = businessOf(shop)
  const payee = upiPayeeName || tradeName || legalName
  const { balanceDuePaise, invoiceNumber } = bill
  // Slips read the sum out of the link, and know it by its two decimals.
  const rupees = Math.floor(balanceDuePaise / 100)
  const amount = `${rupees}.${String(balanceDuePaise % 100).padStart(2, '0')}`
  const upiUri = upiLink(bankUpiId, payee, balanceDuePaise, invoiceNumber ?? '').replace(
    /&am=[^&]*/,
    `&am=${amount}`,
  )
  const code = generate(upiUri)
  const modules = Array.from({ length: code.size ** 2 }, (_, at) =>
    code.get(at % code.size, Math.floor(at / code.size)),
  )
  const lines = [`Scan to pay ${formatPaise(bill.balanceDuePaise)}`, bankUpiId]
  return { upiUri, upiId: bankUpiId, upiBox: { qr: qrPath(modules), lines } }
}
