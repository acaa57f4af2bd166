/*
 * Keeps the two lists at a restaurant's door: tables booked for a time, and parties waiting now.
 * Entries start as BOOKED or WAITING and leave the lists when they are seated, cancelled, missed
 * or gone. Each such change reads the record first and passes checkWaits, unless it repeats what
 * is already stored, so a request sent twice is not refused. The listings show open entries only,
 * and none that lies half a day or more back.
 */
import { z } from 'zod'
import {
  PARTY_MAX,
  reservationClash,
  reservationProblem,
  type Booking,
} from '#/desks/restaurant/rules/bookings'
import { shopMinutes, textOfMinutes } from '#/desks/restaurant/rules/shopClock'
import type { FloorBooking, WaitingParty } from '#/desks/restaurant/types/floor'
import { text } from '../../frame/input'
import type { Records, Saved } from '../../frame/records'
import { refuse } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'
import { words } from '../../frame/typedInput'
import { tables } from './floorPlan'
import { there } from './setUp'

interface Party {
  guestName: string
  phone: string | null
  partySize: number
  /** Where they sit, and the order that was opened for them there. */
  tableId: string | null
  /**
   * Null until the party is seated. Afterwards it tells a repeated request from an attempt to seat
   * the same party with another order.
   */
  orderId: string | null
}

interface Reservation extends Party {
  status: 'BOOKED' | 'SEATED' | 'NO_SHOW' | 'CANCELLED'
  reservedFor: string
  note: string | null
}

interface Waiting extends Party {
  status: 'WAITING' | 'SEATED' | 'LEFT'
  quotedMinutes: number | null
  joinedAt: string
}

export const reservations = (shop: Shop): Records<Reservation> =>
  shop.records<Reservation>('tableBooking', 'Booking')
export const waiting = (shop: Shop): Records<Waiting> =>
  shop.records<Waiting>('waitingParty', 'Waiting party')

/**
 * Size and time have no bounds here, as bookTable hands both to reservationProblem and refuses
 * with the text it returns. waitingInput has no such second step and holds its bounds itself.
 */
export const reservationInput = z.object({
  guestName: z.string().trim().max(191),
  phone: words(40),
  partySize: z.number(),
  reservedFor: z.string(),
  tableId: text(60).nullable(),
  note: words(300),
})

export const waitingInput = z.object({
  guestName: text(191),
  phone: words(40),
  partySize: z.int().min(1).max(PARTY_MAX),
  quotedMinutes: z.int().min(0).max(1440).nullable(),
})

export const seatInput = z.object({ tableId: text(60), orderId: text(60) })

/**
 * The record keeps the time as text, while the rules for bookings reckon in milliseconds.
 */
const asBooking = ({ reservedFor, ...booking }: Saved<Reservation>): Booking => ({
  ...booking,
  reservedForMs: Date.parse(reservedFor),
})

const booked = (shop: Shop) => reservations(shop).list({ where: { status: 'BOOKED' } })

export function bookTable(
  shop: Shop,
  { reservedFor, tableId, ...guests }: z.output<typeof reservationInput>,
): Saved<Reservation> {
  // A table that was picked is looked up before anything else, as its seats go into the check and
  // its name into the refusal. A booking without a table is allowed.
  const table = tableId ? there(tables(shop), tableId) : null
  const reservedForMs = Date.parse(reservedFor)
  const problem = reservationProblem({ ...guests, reservedForMs }, shop.db.now(), table?.seats)
  if (problem) refuse(422, 'CANNOT_BOOK', problem)
  // Only entries that are still BOOKED can clash, so seating, cancelling or a no-show frees the
  // time again.
  const other = reservationClash(booked(shop).map(asBooking), tableId, reservedForMs)
  if (other && table) {
    refuse(
      409,
      'TABLE_BOOKED',
      `Table ${table.name} is booked for ${other.guestName} at ${textOfMinutes(shopMinutes(other.reservedForMs))}. Pick another table or time.`,
    )
  }
  // The time is written anew from its milliseconds, so it is stored in UTC whatever offset was
  // sent: 19:30+05:30 is kept as 14:00Z.
  return reservations(shop).add({
    ...guests,
    tableId,
    reservedFor: new Date(reservedForMs).toISOString(),
    status: 'BOOKED',
    orderId: null,
  })
}

/** Two people look after the door: what one has done, the other does not do again. */
function checkWaits({ status, guestName }: Party & { status: string }): void {
  if (status === 'SEATED') refuse(409, 'SEATED', `${guestName} has a table already.`)
  if (status !== 'BOOKED' && status !== 'WAITING') {
    refuse(409, 'NOT_WAITING', `${guestName} is no longer on the list.`)
  }
}

type Place = z.output<typeof seatInput>

/** The order may still be on its way here from the phone that opened it. */
function seated(shop: Shop, party: Party & { status: string }, place: Place) {
  // The same order sent again skips the checks and just writes the place once more, tableId
  // included. A seated party that comes with another order fails in checkWaits.
  if (party.status !== 'SEATED' || party.orderId !== place.orderId) {
    checkWaits(party)
    there(tables(shop), place.tableId)
  }
  return { ...place, status: 'SEATED' as const }
}

export const seatBooking = (shop: Shop, id: string, place: Place): void =>
  void reservations(shop).change(id, seated(shop, reservations(shop).get(id), place))

export const seatParty = (shop: Shop, id: string, place: Place): void =>
  void waiting(shop).change(id, seated(shop, waiting(shop).get(id), place))

export function endBooking(shop: Shop, id: string, status: 'NO_SHOW' | 'CANCELLED'): void {
  const booking = reservations(shop).get(id)
  // Repeating the same ending does nothing, but a booking that was cancelled cannot become a
  // no-show afterwards: checkWaits refuses it.
  if (booking.status === status) return
  checkWaits(booking)
  reservations(shop).change(id, { status })
}

export function partyLeft(shop: Shop, id: string): void {
  const party = waiting(shop).get(id)
  if (party.status === 'LEFT') return
  checkWaits(party)
  waiting(shop).change(id, { status: 'LEFT' })
}

/**
 * Twelve hours back from now, the edge not included: at 20:00 a booking for 08:30 still shows and
 * one for 08:00 does not. Times to come always pass.
 */
const HALF_A_DAY_MS = 43_200_000

/** Who was forgotten yesterday does not stand at the door today. */
const isCurrent = (shop: Shop, time: string): boolean =>
  Date.parse(time) > shop.db.now() - HALF_A_DAY_MS

export function bookingsOn(shop: Shop): FloorBooking[] {
  // A booking whose table has since been deleted stays on the list but is shown without a table,
  // so the guests are not lost with it. The stored record keeps its tableId.
  const live = new Set(
    tables(shop)
      .list({ where: { deletedAt: null } })
      .map(({ id }) => id),
  )
  return booked(shop)
    .filter(({ reservedFor }) => isCurrent(shop, reservedFor))
    .toSorted((a, b) => Date.parse(a.reservedFor) - Date.parse(b.reservedFor))
    .map(({ orderId: _order, ...booking }) => ({
      ...booking,
      tableId: live.has(booking.tableId ?? '') ? booking.tableId : null,
    }))
}

export const waitingNow = (shop: Shop): WaitingParty[] =>
  waiting(shop)
    .list({ where: { status: 'WAITING' } })
    .filter(({ joinedAt }) => isCurrent(shop, joinedAt))

/**
 * The wait starts at shop.madeAt(), while waitingNow measures from shop.db.now(). A party whose
 * joining lies half a day or more back is stored but not listed.
 */
export const joinQueue = (shop: Shop, party: z.output<typeof waitingInput>): Saved<Waiting> =>
  waiting(shop).add({
    ...party,
    tableId: null,
    orderId: null,
    status: 'WAITING',
    joinedAt: new Date(shop.madeAt()).toISOString(),
  })
