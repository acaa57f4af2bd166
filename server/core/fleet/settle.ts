import { randomUUID } from 'node:crypto'
import type { z } from 'zod'
import { indiaDay } from '#/billing/indiaDay'
import type { AdvanceSheet } from '#/desks/transport/fleet/records'
import type { Saved } from '../../frame/records'
import { refuse } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'
import { checkYearOpen } from '../books/closedYears'
import { isCash, paidOutHere, putBack } from '../till/shiftRecords'
import {
  type Advance,
  type advanceInput,
  advances,
  advancesOf,
  type settleInput,
  type Squared,
} from './advances'
import { cashPaiseOf, costsBySettling, spentPaiseOf } from './purses'
import { fleetBooks, type Trip, trips } from './trips'

const sumOf = (parts: readonly { amountPaise: number }[]): number =>
  parts.reduce((sum, { amountPaise }) => sum + amountPaise, 0)

/** A trip whose driver still has to account for his money. */
function unsettled(shop: Shop, id: string): Saved<Trip> {
  const trip = trips(shop).get(id)
  if (trip.settlement) refuse(409, 'TRIP_SETTLED', 'The driver of this trip is settled already.')
  if (!trip.driverId) refuse(409, 'NO_DRIVER', 'Choose a driver for this trip first.')
  return trip
}

export function giveAdvance(
  shop: Shop,
  tripId: string,
  {
    givenOn = indiaDay(shop.madeAt()),
    ...sent
  }: z.output<typeof advanceInput> & Partial<Pick<Advance, 'givenOn' | 'bankAccountId'>>,
): Saved<Advance> {
  unsettled(shop, tripId)
  checkYearOpen(shop, givenOn)
  return advances(shop).add({
    ...sent,
    ...(isCash(shop, sent) && { paidFromShiftId: paidOutHere(shop, sent.amountPaise, givenOn) }),
    note: sent.note ?? null,
    tripId,
    givenOn,
    voided: false,
  })
}

export function voidAdvance(shop: Shop, tripId: string, id: string): Saved<Advance> {
  const advance = advances(shop).get(id)
  if (advance.tripId !== tripId) refuse(404, 'NOT_FOUND', 'Advance not found')
  if (advance.voided) return advance
  unsettled(shop, tripId)
  checkYearOpen(shop, advance.givenOn)
  putBack(shop, advance.paidFromShiftId, advance.amountPaise)
  return advances(shop).change(id, { voided: true })
}

/** What a driver spent on a trip; null for what is recorded in cash, so that a cost put right later counts as it is. */
function saidToBeSpent(
  shop: Shop,
  trip: Saved<Trip>,
  typedPaise: number | null | undefined,
): number | null {
  const recordedPaise = cashPaiseOf(costsBySettling(fleetBooks(shop), trip))
  return typedPaise === recordedPaise ? null : (typedPaise ?? null)
}

/** Notes at the till what its drawer gave the driver, or got from him. */
function moveCash(shop: Shop, { returnedPaise, paidPaise, mode }: Squared): void {
  if (mode === 'CASH') paidOutHere(shop, paidPaise - returnedPaise)
}

/**
 * The driver brings the rest on another day, or gets it: its cash moves then. What he was said to have spent may have
 * been typed wrongly, and he would owe it for ever.
 */
function settleRest(
  shop: Shop,
  trip: Saved<Trip>,
  { spentPaise, ...moved }: z.output<typeof settleInput>,
): void {
  const { id, settlement } = trip
  const sheet = advanceSheet(shop, id).settlement
  const isCorrected = typeof spentPaise === 'number' && spentPaise !== sheet.spentPaise
  const isPaid = moved.returnedPaise + moved.paidPaise > 0
  // Two people may settle him at once, each with sums of their own: his cash came in once.
  const isSquare = sheet.differencePaise === 0
  if (!settlement || isSquare || !(isPaid || isCorrected)) {
    return refuse(409, 'TRIP_SETTLED', 'The driver of this trip is settled already.')
  }
  if (isCorrected) checkYearOpen(shop, settlement.on)
  const on = indiaDay(shop.madeAt())
  const { later = [] } = settlement
  trips(shop).change(id, {
    settlement: {
      ...settlement,
      ...(isCorrected && { spentPaise: saidToBeSpent(shop, trip, spentPaise) }),
      later: isPaid ? [...later, { id: randomUUID(), on, ...moved }] : later,
    },
  })
  moveCash(shop, moved)
}

export function settleDriver(shop: Shop, id: string, sent: z.output<typeof settleInput>): void {
  const settled = trips(shop).get(id)
  if (settled.settlement) {
    checkYearOpen(shop, shop.madeAt())
    return settleRest(shop, settled, sent)
  }
  const trip = unsettled(shop, id)
  checkYearOpen(shop, shop.madeAt())
  const settlement = {
    on: indiaDay(shop.madeAt()),
    at: shop.db.stamp(),
    spentPaise: saidToBeSpent(shop, trip, sent.spentPaise),
    returnedPaise: sent.returnedPaise,
    paidPaise: sent.paidPaise,
    mode: sent.mode,
  }
  trips(shop).change(trip.id, { settlement })
  moveCash(shop, settlement)
}

/** What the shop paid by UPI or from its bank, or owes a supplier, the driver did not pay: nobody owes it to him. */
function costsOf(shop: Shop, trip: Saved<Trip>): { costsPaise: number; cashCostsPaise: number } {
  const books = fleetBooks(shop)
  return {
    costsPaise: books.costsOf(trip).reduce((all, { totalPaise }) => all + totalPaise, 0),
    cashCostsPaise: cashPaiseOf(books.spentOn(trip)),
  }
}

export function advanceSheet(shop: Shop, tripId: string): AdvanceSheet {
  const trip = trips(shop).get(tripId)
  const items = advancesOf(shop, tripId)
  const advancesPaise = sumOf(items.filter(({ voided }) => !voided))
  const costs = costsOf(shop, trip)
  const { settlement } = trip
  if (!settlement) return { items, advancesPaise, ...costs, settlement: { settled: false } }
  const { later = [] } = settlement
  const spentPaise = spentPaiseOf({ costs: costsBySettling(fleetBooks(shop), trip) }, settlement)
  const parts = [settlement, ...later]
  const returnedPaise = parts.reduce((sum, part) => sum + part.returnedPaise, 0)
  const paidPaise = parts.reduce((sum, part) => sum + part.paidPaise, 0)
  const differencePaise = advancesPaise + paidPaise - spentPaise - returnedPaise
  return {
    items,
    advancesPaise,
    ...costs,
    settlement: { settled: true, spentPaise, returnedPaise, paidPaise, differencePaise },
  }
}
