/*
 * Works out the tax a buyer has to deduct under section 194Q, and sets it against what payments
 * say was deducted. Both entry points share the limit, the rate and one notion of purchases, read
 * from the sales books: purchasesAbove looks ahead to a bill that is still being made, tds194qYear
 * lists the buyers of the running year. All amounts are in paise.
 */
import { indiaDay } from '#/billing/indiaDay'
import { estimateTaxPaise } from '#/billing/units'
import type { BuyerBillPreview } from '#/desks/mandi/types/bills'
import type { Tds194qYear } from '#/desks/mandi/types/committee'
import type { Shop } from '../../frame/shop'
import type { BillFigures } from '../bills/price'
import { creditOn, sumsOf } from '../books/books'
import type { Days, Sum, VoucherType } from '../books/voucher'
import { yearUpTo } from '../books/years'
import { fiscalYearOf } from '../documents/numbers'
import { contacts } from '../parties/parties'

/** Income-tax Act, section 194Q: on what one buyer buys from one seller above this in a year. */
const LIMIT_PAISE = 50_00_000_00
/**
 * Ten basis points are 0.1 percent.
 */
const RATE_BPS = 10

/**
 * Credit notes are included so that returns lower what counts as bought.
 */
const TYPES: readonly VoucherType[] = ['invoice', 'credit-note', 'sales-debit-note']

/**
 * Only the part over the limit is taxed: for purchases of 60 lakh rupees that is 10 lakh, and the
 * tax 1,000 rupees. At exactly 50 lakh it is still nothing.
 */
const above = (paise: number): number => Math.max(0, paise - LIMIT_PAISE)
const tdsOn = (paise: number): number => estimateTaxPaise(above(paise), RATE_BPS)

/** Without GST, and less what was credited. */
const purchasesIn = (sums: readonly Sum[]): number =>
  creditOn(sums, { account: 'sales' }) + creditOn(sums, { account: 'salesReturns' })

/** What a buyer will have bought this year with one more bill, once that is above the limit. */
export function purchasesAbove(
  shop: Shop,
  contactId: string,
  bill: Pick<
    BillFigures,
    'totalPaise' | 'totalTaxPaise' | 'cessPaise' | 'roundOffPaise' | 'tcsPaise'
  >,
): BuyerBillPreview['tds194q'] {
  const year = yearUpTo(indiaDay(shop.madeAt()))
  const before = purchasesIn(sumsOf(shop.whole, { ...year, contactId }, 'all', TYPES))
  const { totalPaise, totalTaxPaise, cessPaise, roundOffPaise, tcsPaise } = bill
  // Tax, cess, rounding and collected tax come off the total, so that the new bill is measured
  // like the sales already in the books.
  const afterPaise = before + totalPaise - totalTaxPaise - cessPaise - roundOffPaise - tcsPaise
  if (above(afterPaise) === 0) return null
  return { afterPaise, excessPaise: above(afterPaise), tdsPaise: tdsOn(afterPaise) }
}

/**
 * The 330 minutes move a stored UTC time to Indian time before the day is cut off: a payment at
 * 20:00 UTC on 31 March belongs to 1 April, and so to the next year.
 */
const recordedIn = (shop: Shop, days: Days): Map<string, number> =>
  new Map(
    shop
      .rows<{ contactId: string; paise: number }>(
        `SELECT json_extract(data, '$.contactId') AS contactId,
           sum(json_extract(data, '$.tdsPaise')) AS paise
         FROM records WHERE business_id = :business AND kind = 'payment'
           AND json_extract(data, '$.tdsSection') = '194Q'
           AND json_extract(data, '$.status') <> 'CANCELLED'
           AND date(json_extract(data, '$.receivedAt'), '+330 minutes') BETWEEN :from AND :to
         GROUP BY contactId`,
        { ...days },
      )
      .map(({ contactId, paise }) => [contactId, paise]),
  )

/**
 * Any recorded deduction gives CUT, even one smaller than expected; the shortfall shows in
 * differencePaise.
 */
function stateOf(expected: number, recorded: number): string {
  if (recorded > 0) return 'CUT'
  return expected > 0 ? 'ASK_BUYER' : 'BELOW'
}

/** Every buyer of the year, whoever bought most first. */
export function tds194qYear(shop: Shop): Tds194qYear {
  const today = indiaDay(shop.db.now())
  const year = yearUpTo(today)
  const recorded = recordedIn(shop, year)
  const byBuyer = Map.groupBy(sumsOf(shop, year, 'contact', TYPES), ({ group }) => group)
  // An empty key holds sums without a contact, which are no buyer's.
  const rows = [...byBuyer]
    .filter(([contactId]) => contactId !== '')
    .map(([contactId, sums]) => {
      const purchasesPaise = purchasesIn(sums)
      const expectedTdsPaise = tdsOn(purchasesPaise)
      const recordedTdsPaise = recorded.get(contactId) ?? 0
      return {
        buyerName: contacts(shop).find(contactId)?.displayName ?? null,
        bills: sums.find(({ type }) => type === 'invoice')?.count ?? 0,
        purchasesPaise,
        aboveThresholdPaise: above(purchasesPaise),
        expectedTdsPaise,
        recordedTdsPaise,
        differencePaise: expectedTdsPaise - recordedTdsPaise,
        state: stateOf(expectedTdsPaise, recordedTdsPaise),
      }
    })
    .toSorted((a, b) => b.purchasesPaise - a.purchasesPaise)
  // Expected tax is added up buyer by buyer because the limit is per buyer: two who bought for 40
  // lakh each owe none, though together they are at 80.
  const total = (of: (row: (typeof rows)[number]) => number): number =>
    rows.reduce((sum, row) => sum + of(row), 0)
  return {
    label: fiscalYearOf(today),
    thresholdPaise: LIMIT_PAISE,
    rateBps: RATE_BPS,
    // Tax collected on goods above 50 lakh ended with March 2025.
    tcs: { applies: today <= '2025-03-31' },
    rows,
    totals: {
      purchasesPaise: total((row) => row.purchasesPaise),
      expectedTdsPaise: total((row) => row.expectedTdsPaise),
      recordedTdsPaise: total((row) => row.recordedTdsPaise),
    },
  }
}
