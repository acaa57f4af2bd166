/*
 * Works out the cash that a GSTR-3B period needs under each tax head, how much of it is already
 * paid, and which warnings go with it. The credit left from earlier periods is read once, then
 * used both for the return and for a warning.
 */
import type { Gstr3bPreview } from '#/tax/compliance/client'
import type { Shop } from '../../frame/shop'
import { leftBefore } from './creditLeft'
import { isUntaxed } from './documents'
import { gstr3bOf } from './gstr3b'
import { sumOf } from './monthTax'
import { daysOfPeriod } from './periods'
import { returnLines } from './returnLines'
import { paidForQuarter } from './taxPaidFor'
import { claimedUnaccepted } from './supplierBills'

/** What is paid in cash for a period, as the portal will ask for it. */
export function cashPreview(shop: Shop, period: string): Gstr3bPreview {
  const days = daysOfPeriod(period)
  const before = leftBefore(shop, days.from)
  const {
    inwardReverseCharge: reverseCharge,
    netPayable,
    cessPayablePaise,
  } = gstr3bOf(shop, days, before)
  // Reverse charge is added after credit was set off, since credit may not pay it: 300 payable and
  // 90 on reverse need 390.
  const due = (paise: number, onReverse = 0) => ({ cashPaise: paise + onReverse })
  const offset = {
    igst: due(netPayable.igstPaise, reverseCharge?.igstPaise),
    cgst: due(netPayable.cgstPaise, reverseCharge?.cgstPaise),
    sgst: due(netPayable.sgstPaise, reverseCharge?.sgstPaise),
    cess: due(cessPayablePaise, reverseCharge?.cessPaise),
  }
  const warnings: Gstr3bPreview['warnings'][number][] = []
  for (const line of returnLines(shop, days)) {
    if (!line.interState || line.gstin || isUntaxed(line)) continue
    warnings.push('INTER_STATE_TABLE_EMPTY')
    break
  }
  if (sumOf(before.credit) > 0) warnings.push('BROUGHT_FORWARD_FROM_BOOKS')
  if (claimedUnaccepted(shop, days).length > 0) warnings.push('NOT_ACCEPTED')
  const cashPaise = Object.values(offset).reduce((sum, tax) => sum + tax.cashPaise, 0)
  // Never more than is due: with 500 due, 700 paid counts as 500 and gives no warning, while 300
  // paid does.
  const paidPaise = Math.min(cashPaise, paidForQuarter(shop, period))
  if (cashPaise > paidPaise) warnings.push('CASH_LEDGER_NEEDED')
  return { offset, paidPaise, warnings }
}
