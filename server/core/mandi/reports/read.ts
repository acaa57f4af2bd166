import { indiaDay } from '#/billing/indiaDay'
import { milliText, qtlFromKg } from '#/desks/mandi/rules/quantities'
import { gramsPerUnit } from '#/desks/mandi/rules/tare'
import type { WeightTotals } from '#/desks/mandi/types/reports'
import { type RecordRow, saved, type Saved } from '#server/frame/records'
import { refuse } from '#server/frame/refusal'
import type { Shop } from '#server/frame/shop'
import type { Days } from '../../books/voucher'
import { daysAsked } from '../../figures/periods'
import { type Lot, lots, type SoldLot, withSales } from '../lots'
import type { Sale } from '../sales'

export interface Filters extends Days {
  farmerId?: string | undefined
  productId?: string | undefined
  buyerId?: string | undefined
}

/** The most rows that a register lists; its totals count all. */
export const MOST_ROWS = 2000

type Query = Record<string, string | undefined>

/** From the first of the month up to today, unless other days are asked for. */
export function filtersIn(shop: Shop, query: Query): Filters {
  const now = shop.db.now()
  const to = query['to'] || indiaDay(now)
  const days = daysAsked({ from: query['from'] || `${to.slice(0, 8)}01`, to }, now)
  if (days.from > days.to) refuse(422, 'DAYS_TURNED', 'The first day is after the last one.')
  const { farmerId, productId, buyerId } = query
  return { ...days, farmerId, productId, buyerId }
}

export interface SoldTo {
  sale: Saved<Sale>
  lot: Saved<Lot>
}

/** What was sold on these days, without what was cancelled, in the order of the days. */
export function salesIn(shop: Shop, asked: Filters): SoldTo[] {
  const { from, to, farmerId, productId, buyerId = null } = asked
  const found = shop
    .rows<RecordRow>(
      `SELECT * FROM records WHERE business_id = :business AND kind = 'mandiSale'
         AND json_extract(data, '$.saleDate') BETWEEN :from AND :to
         AND json_extract(data, '$.cancelReason') IS NULL
         AND (:buyerId IS NULL OR json_extract(data, '$.contactId') = :buyerId)
       ORDER BY json_extract(data, '$.saleDate'), created_at, rowid`,
      { from, to, buyerId },
    )
    .map((row) => saved<Sale>(row))
  const known = new Map<string, Saved<Lot>>()
  const lotOf = (id: string): Saved<Lot> => {
    const lot = known.get(id) ?? lots(shop).get(id)
    known.set(id, lot)
    return lot
  }
  return found
    .map((sale) => ({ sale, lot: lotOf(sale.lotId) }))
    .filter(({ lot }) => isOf(lot, { farmerId, productId }))
}

const isOf = (lot: Lot, { farmerId, productId }: Pick<Filters, 'farmerId' | 'productId'>) =>
  (!farmerId || lot.contactId === farmerId) && (!productId || lot.productId === productId)

/** What came on these days, and what of it is a lot that stayed when the rest was settled. */
export function arrivalsIn(shop: Shop, asked: Filters): SoldLot[] {
  const found = shop
    .rows<RecordRow>(
      `SELECT * FROM records WHERE business_id = :business AND kind = 'mandiLot'
         AND json_extract(data, '$.arrivalDate') BETWEEN :from AND :to
         AND json_extract(data, '$.cancelReason') IS NULL
       ORDER BY json_extract(data, '$.arrivalDate'), json_extract(data, '$.lotNo')`,
      { from: asked.from, to: asked.to },
    )
    .map((row) => saved<Lot>(row))
  return withSales(
    shop,
    found.filter((lot) => isOf(lot, asked)),
  )
}

/** A carried-on lot came with the one that it was a part of. */
export const firstCame = ({ lot }: SoldLot): boolean => lot.carriedFromLotId === null

/** Weights add up in kilograms, whatever a lot was weighed in; what is counted in boxes stands apart. */
export function weighed(some: readonly { unit: string; milli: number }[]): Required<WeightTotals> {
  const others = new Map<string, number>()
  let grams: number | null = null
  for (const { unit, milli } of some) {
    const each = gramsPerUnit(unit)
    if (each === null) others.set(unit, (others.get(unit) ?? 0) + milli)
    else grams = (grams ?? 0) + (milli * each) / 1000
  }
  const weightKg = grams === null ? null : milliText(grams)
  return {
    weightKg,
    weightQtl: weightKg && qtlFromKg(weightKg),
    otherUnits: [...others].map(([unit, milli]) => ({ quantity: milliText(milli), unit })),
  }
}
