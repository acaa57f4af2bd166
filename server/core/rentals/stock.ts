import { daysBetween } from '#/billing/lawDays'
import type { RentalSeason, RentalStockItem } from '#/desks/rentals/rules/booking'
import { rentalIndiaDay, rentalMilliQty, rentalQtyMilli } from '#/desks/rentals/rules/rental'
import { type RecordRow, saved } from '../../frame/records'
import { refuse } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'
import { asThen, keepTerms } from '../changes/formerTerms'
import { services } from '../items/items'
import { type GoodsOut, heldFor, type Rental, type SavedRental } from './rentals'

export interface RentalStock {
  /** Null for what is not counted. */
  ownedQty: string | null
  depositPaise: number | null
  penaltyPaise: number | null
  seasons: readonly RentalSeason[]
}

const NOTHING_SAID: RentalStock = {
  ownedQty: null,
  depositPaise: null,
  penaltyPaise: null,
  seasons: [],
}

/** By the id of the service that is hired out. */
const stocks = (shop: Shop) => shop.records<RentalStock>('rentalStock')

export const stockOf = (shop: Shop, serviceItemId: string): RentalStock =>
  stocks(shop).find(serviceItemId) ?? NOTHING_SAID

export function changeStock(
  shop: Shop,
  serviceItemId: string,
  changes: Partial<RentalStock>,
): RentalStock {
  services(shop).get(serviceItemId)
  const before = seasonsOf(shop, serviceItemId)
  const after = stocks(shop).put(serviceItemId, changes, NOTHING_SAID)
  keepTerms(shop, before, after, ['seasons'])
  return after
}

/** Under an id of their own: that of the stock is the service's, whose price changes by itself. */
const seasonsOf = (shop: Shop, serviceItemId: string) => ({
  id: `${serviceItemId} seasons`,
  seasons: stockOf(shop, serviceItemId).seasons,
})

const lengthOf = ({ from, to }: RentalSeason): number => daysBetween(from, to) ?? 0

export interface Rate {
  ratePaise: number | null
  rateSeason: string | null
}

/** What a unit costs that goes out then. Diwali inside the wedding season has its own rate. */
export function rateOn(shop: Shop, serviceItemId: string, outAt: string | number): Rate {
  const day = rentalIndiaDay(new Date(outAt).toISOString())
  const [season] = asThen(shop, seasonsOf(shop, serviceItemId))
    .seasons.filter(({ from, to }) => from <= day && day <= to)
    .toSorted((one, other) => lengthOf(one) - lengthOf(other))
  if (season) return { ratePaise: season.ratePaise, rateSeason: season.label }
  const service = services(shop).find(serviceItemId)
  const ratePaise = (service && asThen(shop, service).sellingPricePaise) ?? null
  return { ratePaise, rateSeason: null }
}

interface Span {
  from: number
  to: number
}

/** Bookings that have goods out in the span, also those that the asking member does not see. */
export function rentalsIn({ whole }: Shop, { from, to }: Span): SavedRental[] {
  const now = whole.db.now()
  return whole
    .rows<RecordRow>(
      `SELECT * FROM records WHERE business_id = :business AND kind = 'rental'
         AND (json_extract(data, '$.status') IN ('BOOKED', 'OUT')
           OR (json_extract(data, '$.status') = 'RETURNED' AND json_extract(data, '$.returnedAt') > :from))
         AND json_extract(data, '$.outAt') < :to`,
      { from: new Date(from).toISOString(), to: new Date(to).toISOString() },
    )
    .map((row) => saved<Rental>(row))
    .filter((rental) => heldFor(rental, now).to > from)
}

/** The shop's own goods among some lines, in thousandths. */
function ownGoods(lines: readonly GoodsOut[]): ReadonlyMap<string, number> {
  const sums = new Map<string, number>()
  for (const { serviceItemId, quantity, vendorName } of lines) {
    if (vendorName) continue
    const sum = (sums.get(serviceItemId) ?? 0) + (rentalQtyMilli(quantity) ?? 0)
    sums.set(serviceItemId, sum)
  }
  return sums
}

/** What is out at any one moment: chairs that come back at noon go out again at noon. */
function mostAtOnce(spans: readonly (Span & { milli: number })[]): number {
  const steps = spans
    .flatMap(({ from, to, milli }) => [
      { at: from, milli },
      { at: to, milli: -milli },
    ])
    .toSorted((a, b) => a.at - b.at || a.milli - b.milli)
  let out = 0
  let most = 0
  for (const { milli } of steps) {
    out += milli
    most = Math.max(most, out)
  }
  return most
}

/** Of each item, the most that the given bookings have out at any one moment of the span. */
function mostOut(
  shop: Shop,
  rentals: readonly SavedRental[],
  span: Span,
): ReadonlyMap<string, number> {
  const now = shop.db.now()
  const byItem = new Map<string, (Span & { milli: number })[]>()
  for (const rental of rentals) {
    const held = heldFor(rental, now)
    const from = Math.max(held.from, span.from)
    const to = Math.min(held.to, span.to)
    for (const [id, milli] of ownGoods(rental.lines)) {
      byItem.set(id, [...(byItem.get(id) ?? []), { from, to, milli }])
    }
  }
  return new Map([...byItem].map(([id, spans]) => [id, mostAtOnce(spans)]))
}

/** Every service that may be hired out, what is counted first, and how much of it is free all through the span. */
export function availability(shop: Shop, span: Span, excludeId?: string): RentalStockItem[] {
  const others = rentalsIn(shop, span).filter(({ id }) => id !== excludeId)
  const out = mostOut(shop, others, span)
  return services(shop)
    .list({ where: { isActive: true } })
    .map(({ id, name }) => {
      const { ownedQty, depositPaise, penaltyPaise, seasons } = stockOf(shop, id)
      const booked = out.get(id) ?? 0
      const owned = rentalQtyMilli(ownedQty)
      const { ratePaise, rateSeason } = rateOn(shop, id, span.from)
      return {
        serviceItemId: id,
        name,
        ownedQty,
        bookedQty: rentalMilliQty(booked),
        freeQty: owned === null ? null : rentalMilliQty(Math.max(0, owned - booked)),
        ratePaise,
        seasonLabel: rateSeason,
        depositPaise,
        penaltyPaise,
        seasons,
      }
    })
    .toSorted((one, other) => Number(one.ownedQty === null) - Number(other.ownedQty === null))
}

interface Wanted extends Span {
  /** The booking itself, which is not in its own way. */
  id?: string | undefined
  lines: readonly GoodsOut[]
}

interface Short {
  name: string
  free: string
}

function shortOf(shop: Shop, others: readonly SavedRental[], wanted: Wanted): Short | null {
  const out = mostOut(
    shop,
    others.filter(({ id }) => id !== wanted.id),
    wanted,
  )
  for (const [id, milli] of ownGoods(wanted.lines)) {
    const owned = rentalQtyMilli(stockOf(shop, id).ownedQty)
    const free = owned === null ? Infinity : Math.max(0, owned - (out.get(id) ?? 0))
    if (milli > free) {
      return { name: services(shop).find(id)?.name ?? 'Item', free: rentalMilliQty(free) }
    }
  }
  return null
}

/** Refuses to promise more than there is, unless that is meant. */
export function checkFree(shop: Shop, wanted: Wanted): void {
  const short = shortOf(shop, rentalsIn(shop, wanted), wanted)
  if (!short) return
  refuse(
    409,
    'RENTAL_OVERBOOKED',
    `${short.name}: only ${short.free} free on these dates. Book less, or book anyway.`,
  )
}

/** The same for what leaves the shop: goods that are with somebody else cannot be loaded. */
export function checkInShop(shop: Shop, wanted: Wanted): void {
  const gone = rentalsIn(shop, wanted).filter(({ status }) => status !== 'BOOKED')
  const short = shortOf(shop, gone, wanted)
  if (!short) return
  refuse(
    409,
    'RENTAL_STILL_OUT',
    `${short.name}: only ${short.free} in the shop. Record what came back first, or change the booking and book anyway.`,
  )
}
