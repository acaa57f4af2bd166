/*
 * Keeps the runs of the shop's lorries: who drives, which receipts ride along, when a run began
 * and ended, and what it earned and cost. Receipts are tied to a trip by rows of their own,
 * whereas costs are found by the trip's number, tagged on an expense or named in a line of a
 * supplier's bill. fleetBooks reads all this once and then answers for any trip; tripList and
 * sentTrip build their answers from it. Loading, unloading and changing the driver need an open
 * trip, and a settlement blocks both a new driver and a reopening.
 */
import { z } from 'zod'
import { bareNumber } from '#/billing/bareNumber'
import { indiaDay } from '#/billing/indiaDay'
import { millisToQtyString } from '#/billing/units'
import { timesOver } from '#/billing/rounding'
import { sumOf } from '#/billing/sumOf'
import type {
  AvailableLr,
  FleetTrip,
  FleetTripRow,
  TripCost,
  TripLoad,
} from '#/desks/transport/fleet/records'
import { day, text } from '../../frame/input'
import type { Records, Saved } from '../../frame/records'
import { refuse } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'
import { counting, type Expense, expenses } from '../expenses/entries'
import { advancesOf, type Settlement } from './advances'
import { contacts } from '../parties/parties'
import { openPurchases } from '../purchases/bills'
import { lorryReceipts, type Receipt } from '../transport/lorryReceipts'
import { hireBills, hireOfTrip, sentHire } from './hire'
import { numbered } from './numbered'
import { consignments, findLr, gramsOf, isLive, isRecent } from './receipts'
import { drivers, type Vehicle, vehicles } from './vehicles'

/** One run of one vehicle. */
export interface Trip {
  /**
   * Costs are matched by this number after bareNumber, not by the trip's id, so a trip whose
   * number changed would lose its costs.
   */
  tripNo: string
  year: string
  vehicleId: string
  /**
   * Null until a driver is chosen. An advance or a settlement is refused without one.
   */
  driverId: string | null
  fromPlace: string
  toPlace: string
  status: 'OPEN' | 'CLOSED'
  startDate: string
  /**
   * Set on closing, and null again once the trip is reopened.
   */
  endDate: string | null
  /**
   * Independent of the status: settling does not close a trip, and closing does not ask for a
   * settlement.
   */
  settlement: Settlement | null
}

export const trips = (shop: Shop): Records<Trip> => shop.records<Trip>('fleetTrip', 'Trip')

/** What is on the road, with the number of the lorry and whoever drives it. */
export const openTrips = (shop: Shop) =>
  trips(shop)
    .list({ where: { status: 'OPEN' }, newestFirst: true })
    .map(({ vehicleId, driverId, ...trip }) => ({
      ...trip,
      vehicleNo: bareNumber(vehicles(shop).find(vehicleId)?.vehicleNo),
      driver: (driverId && drivers(shop).find(driverId)?.name) ?? '',
    }))

/** By the receipt's own id: it rides on one truck. */
const loaded = (shop: Shop) => shop.records<{ tripId: string }>('fleetTripLr', 'Lorry receipt')

const tripOfLr = (shop: Shop, lrId: string): string | null =>
  loaded(shop).find(lrId)?.tripId ?? null

export const tripInput = z.object({
  vehicleId: z.string(),
  driverId: z.string().nullish(),
  fromPlace: text(80),
  toPlace: text(80),
})

/**
 * The id is required, so a driver can be replaced but not taken off a trip.
 */
export const tripChange = z.object({ driverId: z.string() })
export const lrChoice = z.object({ lrIds: z.array(z.string()).min(1).max(500) })
export const closing = z.object({ endDate: day.nullish() })

export function startTrip(shop: Shop, sent: z.output<typeof tripInput>): Saved<Trip> {
  // The result is not used: this call and the next are there for ids that do not exist, before a
  // trip number is drawn.
  vehicles(shop).get(sent.vehicleId)
  if (sent.driverId) drivers(shop).get(sent.driverId)
  const startDate = indiaDay(shop.madeAt())
  const { number: tripNo, year } = numbered(trips(shop), 'TRIP', startDate)
  return trips(shop).add({
    ...sent,
    driverId: sent.driverId ?? null,
    tripNo,
    year,
    startDate,
    status: 'OPEN',
    endDate: null,
    settlement: null,
  })
}

function openTrip(shop: Shop, id: string): Saved<Trip> {
  const trip = trips(shop).get(id)
  if (trip.status === 'CLOSED') {
    refuse(409, 'TRIP_CLOSED', 'This trip is closed. Open it again first.')
  }
  return trip
}

/** Whoever holds an advance has to account for it: nobody else takes it over with the wheel. */
export function changeDriver(shop: Shop, id: string, driverId: string): Saved<Trip> {
  const trip = openTrip(shop, id)
  drivers(shop).get(driverId)
  // Choosing the same driver again changes nothing. This stands before the refusals, so it also
  // passes on a trip that is settled or has an advance.
  if (driverId === trip.driverId) return trip
  if (trip.settlement) refuse(409, 'TRIP_SETTLED', 'The driver of this trip is settled already.')
  // A voided advance does not bind the driver; a single one that still counts does.
  if (advancesOf(shop, id).some(({ voided }) => !voided)) {
    refuse(
      409,
      'DRIVER_HAS_ADVANCE',
      'This driver holds an advance for the trip. Settle him, or cancel the advance first.',
    )
  }
  return trips(shop).change(id, { driverId })
}

export function closeTrip(shop: Shop, id: string, given: string | null | undefined): Saved<Trip> {
  const trip = trips(shop).get(id)
  // Closing a closed trip keeps its first end day, whatever day is given now.
  if (trip.status === 'CLOSED') return trip
  const today = indiaDay(shop.madeAt())
  const endDate = given ?? today
  // Days are compared as text, and both ends are allowed: a trip may end on the day on which it
  // began. Without a given day it ends today.
  if (endDate < trip.startDate || endDate > today) {
    refuse(422, 'BAD_END', 'A trip ends between the day on which it began and today.')
  }
  return trips(shop).change(id, { status: 'CLOSED', endDate })
}

export function reopenTrip(shop: Shop, id: string): Saved<Trip> {
  const { settlement } = trips(shop).get(id)
  if (settlement) refuse(409, 'TRIP_SETTLED', 'The driver of this trip is settled already.')
  return trips(shop).change(id, { status: 'OPEN', endDate: null })
}

export function loadLrs(shop: Shop, id: string, lrIds: readonly string[]): void {
  openTrip(shop, id)
  for (const lrId of new Set(lrIds)) {
    const lr = lorryReceipts(shop).get(lrId)
    if (!isLive(lr)) refuse(409, 'LR_CANCELLED', `Lorry receipt ${lr.number} is cancelled.`)
    const there = loaded(shop).find(lrId)
    // Passed over and not refused, so the same choice of receipts can be sent twice.
    if (there?.tripId === id) continue
    if (there) {
      const { tripNo } = trips(shop).get(there.tripId)
      refuse(409, 'LR_ON_TRIP', `Lorry receipt ${lr.number} is on trip ${tripNo} already.`)
    }
    // The row takes the receipt's id as its own. tripOfLr, lrsOf and availableLrs all rely on that
    // to get from a row to its receipt or back.
    loaded(shop).add({ tripId: id }, lrId)
  }
}

export function unloadLrs(shop: Shop, id: string, lrIds: readonly string[]): void {
  openTrip(shop, id)
  // Receipts that are on no trip, or on another one, are passed over silently, so nobody unloads a
  // different trip by a wrong id.
  for (const lrId of lrIds) if (tripOfLr(shop, lrId) === id) loaded(shop).remove(lrId)
}

/**
 * What an expense and a line of a supplier's bill have in common, so that both can stand in one
 * list of costs.
 */
type Cost = Pick<Saved<Expense>, 'id' | 'day' | 'category' | 'partyName' | 'totalPaise'>

/** Shorter ones would be found in any text. */
const SHORTEST_TAG = 4

/**
 * A pump bills a month's diesel at once, and no row of it is an item: each names the lorry or the trip that it was for. Its
 * driver paid none of it.
 */
function billedFor(shop: Shop): (Cost & { tag: string })[] {
  // The longest come first, because a short number may be the beginning of a longer one. With the
  // tags TRIP1 and TRIP12, a text that names TRIP12 contains both, and only this order finds the
  // right one.
  const tags = [
    ...vehicles(shop)
      .list()
      .map(({ vehicleNo }) => bareNumber(vehicleNo)),
    ...trips(shop)
      .list()
      .map(({ tripNo }) => bareNumber(tripNo)),
  ]
    .filter(({ length }) => length >= SHORTEST_TAG)
    .toSorted((a, b) => b.length - a.length)
  if (tags.length === 0) return []
  return openPurchases(shop).flatMap(({ billDate: day, vendorName: partyName, lines }) =>
    lines.flatMap(({ id, productId, laterProductId, description: category, totalPaise }) => {
      // A line that is tied to a product is an item and not a cost of the road.
      if (productId || laterProductId) return []
      const named = bareNumber(category)
      // Only the first match is taken, so a line counts under one tag even if it names both a
      // lorry and a trip.
      const tag = tags.find((one) => named.includes(one))
      return tag ? { tag, id, day, category, partyName, totalPaise } : []
    }),
  )
}

/** All that the sums of trips are made of, read once for a list of them. */
export function fleetBooks(shop: Shop) {
  const hires = hireBills(shop).list()
  // What paid a hire bill is in the bill.
  const ofHires = new Set(hires.flatMap((bill) => [bill.advanceExpenseId, bill.balanceExpenseId]))
  const spent = counting(expenses(shop)).filter(
    ({ id, vehicleNo }) => vehicleNo && !ofHires.has(id),
  )
  // What was spent on a trip is tagged with its number, wherever it was entered.
  const entered = Map.groupBy(spent, ({ vehicleNo }) => bareNumber(vehicleNo))
  // The books ask for drivers' purses all day, and these need no supplier's bill.
  let known: Map<string, Cost[]> | undefined
  // Runs at the first question about costs and is kept for the later ones. Callers that need only
  // spentOn never set it off.
  const billed = () =>
    (known ??= Map.groupBy<string, Cost & { tag: string }>(billedFor(shop), ({ tag }) => tag))
  const onTrips = Map.groupBy(loaded(shop).list(), ({ tripId }) => tripId)
  // A lorry that was bought is used up over years, and would make a loss of all that it earns.
  const isCost = ({ paidDebt }: Expense) => paidDebt?.account !== 'equipment'
  // Takes a lorry's number as well as a trip's: expenses and bill lines are grouped by whichever
  // they carry.
  const costsTagged = (tag: string): Cost[] => [
    ...(entered.get(bareNumber(tag)) ?? []).filter(isCost),
    ...(billed().get(bareNumber(tag)) ?? []),
  ]
  // These costs make up the profit, so equipment is left out and suppliers' bills are in. spentOn
  // is the other way round: it keeps all tagged expenses, since the drivers' purses are reckoned
  // from it.
  const costsOf = ({ tripNo }: Pick<Trip, 'tripNo'>) => costsTagged(tripNo)
  /** Without what suppliers have billed. */
  const spentOn = ({ tripNo }: Pick<Trip, 'tripNo'>) => entered.get(bareNumber(tripNo)) ?? []
  // A receipt that is cancelled after loading keeps its row, but drops out of the load and the
  // freight here.
  const lrsOf = (id: string): Saved<Receipt>[] =>
    (onTrips.get(id) ?? []).flatMap((one) => {
      const lr = findLr(shop, one.id)
      return lr && isLive(lr) ? lr : []
    })
  const sumsOf = (trip: Saved<Trip>) => {
    const freightPaise = lrsOf(trip.id).reduce((sum, lr) => sum + lr.totalPaise, 0)
    const hirePaise = hireOfTrip(hires, trip.id)
    // The sum starts from the hire, which is why fleetBooks leaves out the expenses that paid hire
    // bills: they would count twice. With 50,000 of freight, 20,000 of hire and 12,000 of other
    // costs, the cost is 32,000 and the profit 18,000.
    const costPaise = costsOf(trip).reduce((sum, { totalPaise }) => sum + totalPaise, hirePaise)
    return { freightPaise, costPaise, profitPaise: freightPaise - costPaise }
  }
  return { costsTagged, costsOf, spentOn, lrsOf, sumsOf, hires }
}

export type FleetBooks = ReturnType<typeof fleetBooks>

/**
 * The books come from the caller, so that a list of trips does not read all expenses and bills
 * again for each row.
 */
function rowOf(shop: Shop, trip: Saved<Trip>, books: FleetBooks): FleetTripRow {
  const { id, tripNo, vehicleId, driverId, fromPlace, toPlace, status, settlement } = trip
  return {
    id,
    tripNo,
    vehicleId,
    fromPlace,
    toPlace,
    status,
    settled: settlement !== null,
    vehicleNo: vehicles(shop).get(vehicleId).vehicleNo,
    driverName: driverId ? drivers(shop).get(driverId).name : null,
    ...books.sumsOf(trip),
  }
}

/** The newest first. */
export function tripList(shop: Shop, status?: Trip['status']): FleetTripRow[] {
  const books = fleetBooks(shop)
  return trips(shop)
    .list({ where: { status }, newestFirst: true })
    .map((trip) => rowOf(shop, trip, books))
}

export function sentTrip(shop: Shop, id: string): FleetTrip {
  const books = fleetBooks(shop)
  const trip = trips(shop).get(id)
  const vehicle = vehicles(shop).get(trip.vehicleId)
  const lrs = books.lrsOf(id)
  // In the receipts, otherVehicle is filled only where one names a different lorry than the
  // trip's, compared by bareNumber. It is null if the receipt names none.
  return {
    ...rowOf(shop, trip, books),
    startDate: trip.startDate,
    endDate: trip.endDate,
    driverId: trip.driverId,
    load: loadOf(shop, lrs, vehicle),
    lrs: consignments(shop, lrs).map(({ vehicleNo, ...lr }) => ({
      ...lr,
      otherVehicle:
        vehicleNo && bareNumber(vehicleNo) !== bareNumber(vehicle.vehicleNo) ? vehicleNo : null,
    })),
    costs: books.costsOf(trip).map((cost): TripCost => ({
      id: cost.id,
      date: cost.day,
      category: cost.category ?? 'Other',
      totalPaise: cost.totalPaise,
      vendorName: cost.partyName,
    })),
    hireBills: books.hires
      .filter(({ tripId }) => tripId === id)
      .map((bill) => {
        const { number, ownerName, grossPaise, status } = sentHire(shop, bill)
        return { id: bill.id, number, ownerName, grossPaise, status }
      }),
  }
}

/** A part of the whole in hundredths of a per cent; nothing where there is no whole. */
const shareOf = (part: number, whole: number): number | null =>
  whole > 0 ? timesOver(part, 10_000, whole) : null

/** How full the truck is, and whose goods fill it. */
function loadOf(shop: Shop, lrs: readonly Saved<Receipt>[], vehicle: Vehicle): TripLoad {
  // Used for the whole load and again for each consignor. Weights are added in grams and turned
  // into kilograms last: 1,500 becomes 1.5.
  const sumsOf = (some: readonly Saved<Receipt>[]) => ({
    lrs: some.length,
    packages: sumOf(some, ({ packages }) => packages ?? 0),
    freightPaise: sumOf(some, ({ totalPaise }) => totalPaise),
    weightKg: millisToQtyString(sumOf(some, gramsOf)),
  })
  const parties = [...Map.groupBy(lrs, ({ consignorContactId }) => consignorContactId)]
  const capacityKg = vehicle.capacityKg ?? null
  const grams = sumOf(lrs, gramsOf)
  // Capacity is in kilograms and the load in grams, hence the factor 1000. For a lorry of 9,000 kg
  // with 6,750 kg on it, loadBp is 7,500, that is 75%; an overloaded one goes beyond 10,000.
  // Receipts without a weight add nothing, so weightUnknown tells how many the figure leaves out.
  // If no receipt has a weight, shareBp is null for every consignor.
  return {
    ...sumsOf(lrs),
    capacityKg,
    consignors: parties.length,
    partLoad: parties.length > 1,
    loadBp: capacityKg && shareOf(grams, capacityKg * 1000),
    overCapacity: capacityKg !== null && grams > capacityKg * 1000,
    weightUnknown: lrs.filter((lr) => gramsOf(lr) === 0).length,
    parties: parties.map(([consignorId, own]) => ({
      ...sumsOf(own),
      consignorId,
      shareBp: shareOf(sumOf(own, gramsOf), grams),
      consignorName: contacts(shop.whole).find(consignorId)?.displayName ?? null,
    })),
  }
}

/** Those of the trip's own vehicle first: they were written for it. */
export function availableLrs(shop: Shop, tripId: string): AvailableLr[] {
  const { vehicleNo } = vehicles(shop).get(trips(shop).get(tripId).vehicleId)
  // Receipts on any trip are taken, this one included, so what is loaded already is not offered
  // again.
  const taken = new Set(
    loaded(shop)
      .list()
      .map(({ id }) => id),
  )
  const free = lorryReceipts(shop)
    .list({ newestFirst: true })
    .filter((lr) => !taken.has(lr.id) && isLive(lr) && isRecent(shop, lr))
  // The sort is stable: within the receipts of the same vehicle, and within the rest, the order
  // from consignments stays as it was.
  return consignments(shop, free)
    .map((lr) => ({ ...lr, sameVehicle: bareNumber(lr.vehicleNo) === bareNumber(vehicleNo) }))
    .toSorted((a, b) => Number(b.sameVehicle) - Number(a.sameVehicle))
}
