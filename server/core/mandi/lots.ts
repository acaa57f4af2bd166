import { leftMilli, type LotState, lotStepOf } from '#/desks/mandi/rules/lotRules'
import { type RecordRow, type Records, saved, type Saved } from '../../frame/records'
import type { Shop } from '../../frame/shop'
import { searchLots } from './searchLots'
import { NOTHING_SOLD, type Sold, soldOfLots } from './sales'

interface Part {
  milli: number
  bags: number
}

/** One arrival of a farmer's produce. It is his: no lot ever moves the shop's own stock. */
export interface Lot {
  lotNo: number
  /** The farmer. */
  contactId: string
  productId: string
  /** In which the produce was weighed when it came. Quantities are thousandths of it. */
  unit: string
  arrivalDate: string
  /** 0 when they are not counted. */
  bags: number
  netMilli: number
  grossMilli: number | null
  tarePerBagGm: number
  moisturePct: string | null
  sampleCut: string | null
  grade: string | null
  notes: string | null
  vehicleNo: string | null
  vehicleId: string | null
  driverName: string | null
  driverPhone: string | null
  /** Set once it is cancelled. */
  cancelReason: string | null
  /** The patti that pays for it; nothing else says that a lot is settled. */
  pattiId: string | null
  /** What the farmer took back unsold. */
  returned: (Part & { reason: string | null }) | null
  /** What stayed on the yard as a lot of its own when the rest was settled. */
  carriedOn: (Part & { lotId: string }) | null
  carriedFromLotId: string | null
}

/** Every screen of the desk asks by the day, the farmer or the patti. */
export const LOT_INDEXES = ['arrivalDate', 'contactId', 'pattiId']
  .map(
    (field) => `
  CREATE INDEX IF NOT EXISTS mandi_lots_by_${field} ON records (business_id, json_extract(data, '$.${field}'))
    WHERE kind = 'mandiLot';
`,
  )
  .join('')

export const lots = (shop: Shop): Records<Lot> => shop.records<Lot>('mandiLot', 'Lot')

export interface LotsAsked {
  day?: string | undefined
  contactId?: string | undefined
  pattiId?: string | undefined
  /** Neither settled nor cancelled, or one of the two. */
  end?: 'OPEN' | 'SETTLED' | 'CANCELLED' | undefined
  /** Words of the farmer, the produce, the vehicle or the number. */
  search?: string | undefined
}

const PATTI = `json_extract(data, '$.pattiId')`
const CANCELLED = `json_extract(data, '$.cancelReason')`
const ENDS = {
  OPEN: `${PATTI} IS NULL AND ${CANCELLED} IS NULL`,
  SETTLED: `${PATTI} IS NOT NULL`,
  CANCELLED: `${CANCELLED} IS NOT NULL`,
}
const DAY = `json_extract(data, '$.arrivalDate')`

function conditionsOf(shop: Shop, { end, search, ...fields }: LotsAsked) {
  const searched = searchLots(shop, search)
  const values = {
    ...(fields.day && { day: fields.day }),
    ...(fields.contactId && { contactId: fields.contactId }),
    ...(fields.pattiId && { pattiId: fields.pattiId }),
    ...searched.values,
  }
  const conditions = [
    'business_id = :business',
    `kind = 'mandiLot'`,
    ...(fields.day ? [`${DAY} = :day`] : []),
    ...(fields.contactId ? [`json_extract(data, '$.contactId') = :contactId`] : []),
    ...(fields.pattiId ? [`${PATTI} = :pattiId`] : []),
    ...(end ? [ENDS[end]] : []),
    ...searched.conditions,
  ]
  return { sql: conditions.join(' AND '), values }
}

/**
 * In the order in which they came. With the sign before the day SQLite looks for a farmer's or a patti's few
 * lots by their own index, and not through all lots by that of the days.
 */
export function lotsWhere(shop: Shop, asked: LotsAsked): Saved<Lot>[] {
  const { sql, values } = conditionsOf(shop, asked)
  return shop
    .rows<RecordRow>(
      `SELECT * FROM records WHERE ${sql} ORDER BY +${DAY}, json_extract(data, '$.lotNo')`,
      values,
    )
    .map((row) => saved<Lot>(row))
}

/** Some of them, the newest first: a shop has thousands from earlier days. */
export function newestLots(
  shop: Shop,
  asked: LotsAsked,
  { limit, offset }: { limit: number; offset: number },
): { total: number; found: Saved<Lot>[] } {
  const { sql, values } = conditionsOf(shop, asked)
  const { total } = shop.row<{ total: number }>(
    `SELECT count(*) AS total FROM records WHERE ${sql}`,
    values,
  )!
  const rows = shop.rows<RecordRow>(
    `SELECT * FROM records WHERE ${sql}
     ORDER BY ${DAY} DESC, json_extract(data, '$.lotNo') DESC LIMIT :limit OFFSET :offset`,
    { ...values, limit, offset },
  )
  return { total, found: rows.map((row) => saved<Lot>(row)) }
}

/** A lot with what was sold of it, from which its state follows. */
export interface SoldLot {
  lot: Saved<Lot>
  sold: Sold
  state: LotState
  /** Still to sell. */
  leftMilli: number
  /** Null when the lot's bags are not counted. */
  bagsLeft: number | null
}

export function withSales(shop: Shop, found: readonly Saved<Lot>[]): SoldLot[] {
  const soldById = soldOfLots(
    shop,
    found.map(({ id }) => id),
  )
  return found.map((lot) => soldLot(lot, soldById.get(lot.id) ?? NOTHING_SOLD))
}

export const lotWithSales = (shop: Shop, id: string): SoldLot =>
  withSales(shop, [lots(shop).get(id)])[0]!

function soldLot(lot: Saved<Lot>, sold: Sold): SoldLot {
  const gone = [lot.returned, lot.carriedOn].filter((part) => part !== null)
  const toSell = gone.reduce((rest, { milli }) => rest - milli, lot.netMilli)
  const bags = gone.reduce((rest, part) => rest - part.bags, lot.bags)
  return {
    lot,
    sold,
    state: lotStepOf(toSell, sold.milli, lot.pattiId !== null, lot.cancelReason !== null),
    leftMilli: leftMilli(toSell, sold.milli),
    bagsLeft: lot.bags === 0 ? null : Math.max(0, bags - sold.bags),
  }
}

/** Numbers go on from year to year: a lot is called by its number alone. */
export function nextLotNo(shop: Shop): number {
  const row = shop.whole.row<{ highest: number | null }>(
    `SELECT max(json_extract(data, '$.lotNo')) AS highest FROM records
     WHERE business_id = :business AND kind = 'mandiLot'`,
  )
  return (row?.highest ?? 0) + 1
}

const unsold = ({ leftMilli: milli, bagsLeft }: SoldLot): Part => ({ milli, bags: bagsLeft ?? 0 })

/** A lot can come to it again, after a sale or its patti was cancelled: what went before stays gone. */
const withBefore = (before: Part | null, { milli, bags }: Part): Part => ({
  milli: milli + (before?.milli ?? 0),
  bags: bags + (before?.bags ?? 0),
})

/** The farmer takes back what was not sold: the lot is sold with that. */
export function returnUnsold(shop: Shop, sold: SoldLot, reason: string | null): Saved<Lot> {
  const { id, returned: before } = sold.lot
  const returned = withBefore(before, unsold(sold))
  return lots(shop).change(id, {
    returned: { ...returned, reason: reason ?? before?.reason ?? null },
  })
}

/** What was not sold stays on the yard as a new lot of the farmer. */
export function carryOn(shop: Shop, sold: SoldLot, arrivalDate: string): Saved<Lot> {
  const { lot } = sold
  const rest = unsold(sold)
  const carried = lots(shop).add({
    ...lot,
    lotNo: nextLotNo(shop),
    arrivalDate,
    netMilli: rest.milli,
    bags: rest.bags,
    grossMilli: null,
    tarePerBagGm: 0,
    sampleCut: null,
    pattiId: null,
    returned: null,
    carriedOn: null,
    carriedFromLotId: lot.id,
  })
  lots(shop).change(lot.id, {
    carriedOn: { ...withBefore(lot.carriedOn, rest), lotId: carried.id },
  })
  return carried
}
