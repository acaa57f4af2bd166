import type { Gstr3bPreview } from '../../../src/tax/compliance/client'
import type { Shop } from '../../frame/shop'
import { soldLines } from '../books/books'
import { type Days, FIRST_DAY } from '../books/voucher'
import { isUntaxed } from './documents'
import { gstr3bOf } from './gstr3b'
import { daysOfPeriod, monthsOf } from './periods'

interface Heads {
  igst: number
  cgst: number
  sgst: number
}

interface SetOff {
  cash: Heads
  left: Heads
}

/**
 * Sets credit against tax in the order that the law asks for: that of IGST first, against IGST and then the
 * others; what CGST or SGST have left goes to IGST, and never from one to the other.
 */
export function setOff(owed: Heads, credit: Heads): SetOff {
  const cash = { ...owed }
  const left = { ...credit }
  const take = (from: keyof Heads, against: keyof Heads, most = Infinity): void => {
    const paise = Math.min(left[from], cash[against], most)
    left[from] -= paise
    cash[against] -= paise
  }
  take('igst', 'igst')
  // First where the shop has no credit of its own, so that as little as possible is paid in cash.
  take('igst', 'cgst', Math.max(0, owed.cgst - credit.cgst))
  take('igst', 'sgst', Math.max(0, owed.sgst - credit.sgst))
  take('igst', 'cgst')
  take('igst', 'sgst')
  take('cgst', 'cgst')
  take('sgst', 'sgst')
  take('cgst', 'igst')
  take('sgst', 'igst')
  return { cash, left }
}

const NOTHING: Heads = { igst: 0, cgst: 0, sgst: 0 }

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

const added = (a: Heads, b: Heads): Heads => ({
  ...{ igst: a.igst + b.igst, cgst: a.cgst + b.cgst, sgst: a.sgst + b.sgst },
})

/** The credit that earlier months have left, as far as the books go back. */
function broughtForward(shop: Shop, before: string): Heads {
  const first = shop.row<{ day: string | null }>(
    `SELECT min(date(json_extract(data, '$.invoiceDate'), '+330 minutes')) AS day FROM records
     WHERE business_id = :business AND kind = 'invoice'
       AND json_extract(data, '$.invoiceDate') > :from`,
    { from: FIRST_DAY },
  )?.day
  let left = NOTHING
  for (let year = Number(first?.slice(0, 4)); year <= Number(before.slice(0, 4)); year++) {
    for (const { days } of monthsOf({ from: `${year}-01-01`, to: `${year}-12-31` })) {
      if (days.to < first! || days.from >= before) continue
      const { owed, credit } = figures(shop, days)
      left = setOff(owed, added(credit, left)).left
    }
  }
  return left
}

/** What is paid in cash for a period, as the portal will ask for it. */
export function cashPreview(shop: Shop, period: string): Gstr3bPreview {
  const days = daysOfPeriod(period)
  const before = broughtForward(shop, days.from)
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
