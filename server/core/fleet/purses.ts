import { sumOf } from '#/billing/sumOf'
import type { Saved } from '../../frame/records'
import type { Shop } from '../../frame/shop'
import type { Expense } from '../expenses/entries'
import { type Advance, advances, type Settlement } from './advances'
import { type FleetBooks, fleetBooks, type Trip, trips } from './trips'

/** A trip whose driver got money, or has accounted for it. */
export interface Purse {
  trip: Saved<Trip>
  given: readonly Saved<Advance>[]
  /** What was recorded on the trip by the time he settled. */
  costs: readonly Saved<Expense>[]
  /** What he paid of costs out of his hand, by their ids. */
  paid: ReadonlyMap<string, number>
  /** Those of them that were entered after he settled. */
  late: readonly { id: string; day: string; paise: number }[]
}

type Cost = Purse['costs'][number]

const isCash = ({ mode }: Cost): boolean => mode === 'CASH'

/** Cash that is spent on a trip comes out of what its driver holds by then, as far as that goes. */
function paidOf(given: readonly Advance[], costs: readonly Saved<Expense>[]): Map<string, number> {
  const paid = new Map<string, number>()
  const inOrder = costs
    .filter(isCash)
    .toSorted((a, b) => (a.day === b.day ? 0 : a.day < b.day ? -1 : 1))
  let spent = 0
  for (const { id, day, totalPaise, tdsPaise } of inOrder) {
    const got = given.reduce((sum, one) => sum + (one.givenOn <= day ? one.amountPaise : 0), 0)
    const part = Math.min(totalPaise - tdsPaise, Math.max(got - spent, 0))
    spent += part
    if (part > 0) paid.set(id, part)
  }
  return paid
}

/**
 * What a driver paid beyond his advances: that left no drawer. Last, what nobody has recorded. By UPI or from a bank the
 * shop paid itself, whatever he says.
 */
export function beyondOf({ costs, paid }: Purse, paise: number) {
  let left = paise
  const parts = costs.filter(isCash).map((cost) => {
    const part = Math.min(cost.totalPaise - cost.tdsPaise - (paid.get(cost.id) ?? 0), left)
    left -= part
    return { cost, paise: part }
  })
  return { parts, unknownPaise: left }
}

/** What was paid of some costs in cash: tax that was kept back is still with the shop. */
export const cashPaiseOf = (costs: Purse['costs']): number =>
  sumOf(costs.filter(isCash), ({ totalPaise, tdsPaise }) => totalPaise - tdsPaise)

/** What he spent, as he said, or as it is recorded by now. */
export const spentPaiseOf = (
  { costs }: Pick<Purse, 'costs'>,
  { spentPaise }: Pick<Settlement, 'spentPaise'>,
): number => spentPaise ?? cashPaiseOf(costs)

/** What he says that he spent, beyond what seemed to be his. Below zero, the shop itself paid some of that. */
export const restPaiseOf = (purse: Purse, settlement: Settlement): number =>
  spentPaiseOf(purse, settlement) - sumOf([...purse.paid.values()], (part) => part)

/**
 * Slips are often entered after the driver has settled. As long as nobody has recorded all that he said, a cost in cash
 * is part of that: it would count twice, and leave a drawer that never paid it.
 */
function withLateSlips(purse: Purse, all: readonly Saved<Expense>[]): Purse {
  const { settlement } = purse.trip
  if (!settlement) return purse
  let { unknownPaise } = beyondOf(purse, Math.max(0, restPaiseOf(purse, settlement)))
  const late = all.filter((cost) => isCash(cost) && cost.createdAt > settlement.at)
  const his = late
    .toSorted((a, b) => a.createdAt.localeCompare(b.createdAt))
    .flatMap(({ id, day, totalPaise, tdsPaise }) => {
      const paise = Math.min(totalPaise - tdsPaise, unknownPaise)
      unknownPaise -= paise
      return paise > 0 ? { id, day, paise } : []
    })
  const paid = new Map([...purse.paid, ...his.map(({ id, paise }) => [id, paise] as const)])
  return { ...purse, paid, late: his }
}

export const costsBySettling = (books: FleetBooks, trip: Saved<Trip>): readonly Saved<Expense>[] =>
  books.spentOn(trip).filter(({ createdAt }) => !trip.settlement || createdAt <= trip.settlement.at)

export function pursesOf(shop: Shop): Purse[] {
  const { whole } = shop
  const byTrip = Map.groupBy(
    advances(whole).list({ where: { voided: false } }),
    ({ tripId }) => tripId,
  )
  const concerned = trips(whole)
    .list()
    .filter(({ id, settlement }) => settlement !== null || byTrip.has(id))
  if (concerned.length === 0) return []
  const books = fleetBooks(whole)
  return concerned.map((trip) => {
    const given = byTrip.get(trip.id) ?? []
    const costs = costsBySettling(books, trip)
    const purse = { trip, given, costs, paid: paidOf(given, costs), late: [] }
    return withLateSlips(purse, books.spentOn(trip))
  })
}

export const paidByDrivers = (shop: Shop): Map<string, number> =>
  new Map(pursesOf(shop).flatMap(({ paid }) => [...paid]))

/** Who paid a cost turns out when its driver settles: the books say so on that day, a drawer has had it all along. */
export function paidInTruth(purse: Purse): Map<string, number> {
  const { trip, costs, paid } = purse
  const restPaise = trip.settlement ? restPaiseOf(purse, trip.settlement) : 0
  const truly = new Map(paid)
  for (const { cost, paise } of beyondOf(purse, Math.max(0, restPaise)).parts) {
    truly.set(cost.id, (truly.get(cost.id) ?? 0) + paise)
  }
  let byShopPaise = Math.max(0, -restPaise)
  for (const { id } of costs.toReversed()) {
    const part = Math.min(byShopPaise, paid.get(id) ?? 0)
    byShopPaise -= part
    truly.set(id, (truly.get(id) ?? 0) - part)
  }
  return truly
}

export const leftInDrawers = (shop: Shop): Map<string, number> =>
  new Map(pursesOf(shop).flatMap((purse) => [...paidInTruth(purse)]))
