import type { Gstr3bPreview } from '../../../src/tax/compliance/client'
import type { Shop } from '../../frame/shop'
import { soldLines } from '../books/books'
import type { Days } from '../books/voucher'
import { added, creditLeft } from './creditLeft'
import { isUntaxed } from './documents'
import { gstr3bOf } from './gstr3b'
import { daysOfPeriod } from './periods'
import { setOff } from './setOff'

function figures(shop: Shop, days: Days) {
  const { outwardTaxableSupplies: out, zeroRatedSupplies: zero, ...rest } = gstr3bOf(shop, days)
  const tax = (head: 'igstPaise' | 'cgstPaise' | 'sgstPaise'): number =>
    (out[head] ?? 0) + (zero[head] ?? 0)
  return {
    owed: { igst: tax('igstPaise'), cgst: tax('cgstPaise'), sgst: tax('sgstPaise') },
    cess: (out.cessPaise ?? 0) + (zero.cessPaise ?? 0),
    credit: {
      igst: rest.eligibleItc.igstPaise,
      cgst: rest.eligibleItc.cgstPaise,
      sgst: rest.eligibleItc.sgstPaise,
    },
    reverseCharge: rest.inwardReverseCharge,
  }
}

/** What is paid in cash for a period, as the portal will ask for it. */
export function cashPreview(shop: Shop, period: string): Gstr3bPreview {
  const days = daysOfPeriod(period)
  const before = creditLeft(shop, days.from)
  const { owed, cess, credit, reverseCharge } = figures(shop, days)
  const { cash } = setOff(owed, added(credit, before))
  const due = (paise: number, onReverse = 0) => ({ cashPaise: paise + onReverse })
  const offset = {
    igst: due(cash.igst, reverseCharge?.igstPaise),
    cgst: due(cash.cgst, reverseCharge?.cgstPaise),
    sgst: due(cash.sgst, reverseCharge?.sgstPaise),
    cess: due(cess, reverseCharge?.cessPaise),
  }
  const warnings: Gstr3bPreview['warnings'][number][] = []
  for (const line of soldLines(shop, days)) {
    if (!line.interState || line.gstin || isUntaxed(line)) continue
    warnings.push('INTER_STATE_TABLE_EMPTY')
    break
  }
  if (before.igst + before.cgst + before.sgst > 0) warnings.push('BROUGHT_FORWARD_FROM_BOOKS')
  if (Object.values(offset).some(({ cashPaise }) => cashPaise > 0)) {
    warnings.push('CASH_LEDGER_NEEDED')
  }
  return { offset, warnings }
}
