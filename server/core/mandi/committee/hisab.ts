/*
 * Makes a day-by-day account of sales, charges, pattis and payments. Each source is turned into
 * moves that carry a day and the sums they know, and all moves are added up in the same way, once
 * for the totals and once for each day. Commission, market fee and hamali gather what both buyers
 * and farmers bear.
 */
import { sumOf } from '#/billing/sumOf'
import type { HisabPatrak } from '#/desks/mandi/types/committee'
import type { Shop } from '#server/frame/shop'
import { type Days, isWithin } from '../../books/voucher'
import { counting, expenses } from '../../expenses/entries'
import { chargedToBuyers } from '../charged'
import { earnedOn } from '../earnedOn'
import { FEE_PAID } from '../marketFee'
import { pattis } from '../pattiRecords'
import { findSales } from '../saleList'
import { formHeader } from './common'

type Sums = HisabPatrak['totals']
type Move = { day: string } & Partial<Sums>

/**
 * Must name every key of Sums: the cast in sumsOf would hide a missing one from the type check.
 */
const FIELDS = [
  'salesPaise',
  'commissionPaise',
  'marketFeePaise',
  'hamaliPaise',
  'pattiNetPaise',
  'paidFarmersPaise',
  'advancesPaise',
  'feePaidPaise',
] as (keyof Sums)[]

/** Weighing is paid for like hamali. */
const HEADS = {
  commission: 'commissionPaise',
  marketFee: 'marketFeePaise',
  hamali: 'hamaliPaise',
  weighing: 'hamaliPaise',
} as const

function paidOut(shop: Shop): Move[] {
  return counting(expenses(shop)).flatMap(({ day, totalPaise, category, farmerPays }) => {
    // Comes first, so an entry of this category counts as fee paid whatever its farmerPays says.
    if (category === FEE_PAID) return { day, feePaidPaise: totalPaise }
    if (!farmerPays) return []
    return farmerPays === 'ADVANCE'
      ? { day, advancesPaise: totalPaise }
      : { day, paidFarmersPaise: totalPaise }
  })
}

const sumsOf = (moves: readonly Move[]): Sums =>
  Object.fromEntries(
    FIELDS.map((field) => [field, sumOf(moves, (move) => move[field] ?? 0)]),
  ) as unknown as Sums

/** All that the desk earned, owed and paid, day by day. */
export function hisabPatrak(shop: Shop, days: Days): HisabPatrak {
  // Pattis and expenses are read without limits of days, and the filter at the end confines them.
  const moves: Move[] = [
    ...findSales(shop, days)
      .filter(({ cancelReason }) => cancelReason === null)
      .map(({ saleDate: day, amountPaise }) => ({ day, salesPaise: amountPaise })),
    ...chargedToBuyers(shop, days).map(({ day, head, paise }) => ({ day, [HEADS[head]]: paise })),
    ...pattis(shop)
      .list({ where: { status: 'MADE' } })
      .map((patti) => {
        const earned = earnedOn(patti)
        return {
          day: patti.pattiDate,
          pattiNetPaise: patti.netPaise,
          hamaliPaise: patti.hamaliPaise,
          commissionPaise: sumOf(earned, ({ commissionPaise }) => commissionPaise),
          marketFeePaise: sumOf(earned, ({ marketFeePaise }) => marketFeePaise),
        }
      }),
    ...paidOut(shop),
  ].filter(({ day }) => isWithin(day, days))
  // Days without a move get no row. Grouping leaves each day once, so the sort need not handle
  // equal days.
  return {
    header: formHeader(shop),
    ...days,
    totals: sumsOf(moves),
    rows: [...Map.groupBy(moves, ({ day }) => day)]
      .toSorted(([a], [b]) => (a < b ? -1 : 1))
      .map(([day, own]) => ({ day, ...sumsOf(own) })),
  }
}
