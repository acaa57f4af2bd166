/*
 * Derives the vouchers of drivers' advances from the purses of their trips, each time they are
 * asked for, and stores none of them. An advance raises what drivers hold and lowers the shop's
 * money; settling, later payments and late slips then move that held sum. Plus and minus amounts
 * of a voucher cancel out. When a bank account is chosen for a voucher, its id leads back to the
 * advance or the trip's settlement, where the choice is kept.
 */
import { sumOf } from '#/billing/sumOf'
import type { Shop } from '../../frame/shop'
import { type Amount, amounts, type Source, type Voucher } from '../books/voucher'
import type { Expense } from '../expenses/entries'
import { advances, type Squared } from './advances'
import { beyondOf, type Purse, pursesOf, restPaiseOf } from './purses'
import { trips } from './trips'
import { drivers } from './vehicles'

const money = (
  { mode, bankAccountId = null }: Partial<Pick<Expense, 'mode' | 'bankAccountId'>>,
  paise: number,
): Amount => ({ account: 'money', ...(mode && { mode }), bankAccountId, paise })
const cash = (paise: number): Amount => money({ mode: 'CASH' }, paise)
const held = (paise: number): Amount => ({ account: 'advancesGiven', paise })

/**
 * Spending that is traced to recorded costs goes back to the money each cost was booked from; what
 * no record explains becomes an expense.
 */
function restOf(purse: Purse, paise: number): Amount[] {
  const { parts, unknownPaise } = beyondOf(purse, paise)
  return [
    ...parts.map((part) => money(part.cost, part.paise)),
    { account: 'expenses', paise: unknownPaise },
  ]
}

/**
 * Slips of days after he settled. His settling had counted them already, and stays as it was: its year may be closed by
 * then.
 */
const slipsSince = ({ trip, late }: Purse): Purse['late'] =>
  late.filter(({ day }) => trip.settlement && day > trip.settlement.on)

/**
 * Above zero the driver brought money back, below zero he got some.
 */
const changedHands = ({ returnedPaise, paidPaise, mode = 'CASH', bankAccountId }: Squared) =>
  money({ mode, bankAccountId }, returnedPaise - paidPaise)

function settledBy(purse: Purse): Amount[] {
  const { settlement } = purse.trip
  if (!settlement) return []
  const { returnedPaise, paidPaise } = settlement
  const countedPaise = sumOf(slipsSince(purse), ({ paise }) => paise)
  // Late slips are added back, so a slip that comes in afterwards leaves the settlement's voucher
  // as it was.
  const restPaise = restPaiseOf(purse, settlement) + countedPaise
  // With a rest of 4_200 and 800 returned, money rises by 5_000 and the held sum falls by 5_000,
  // which clears an advance of that size.
  return amounts(
    ...(restPaise > 0 ? restOf(purse, restPaise) : [cash(restPaise)]),
    changedHands(settlement),
    held(paidPaise - returnedPaise - restPaise),
  )
}

function vouchersOf(shop: Shop, purse: Purse): Voucher[] {
  const { id: tripId, tripNo, driverId, settlement } = purse.trip
  const partyName = driverId ? drivers(shop).get(driverId).name : null
  // The voucher's amount adds up its positive side alone, since the full sum would be zero.
  const voucher = (id: string, day: string, narration: string, posted: Amount[]): Voucher => ({
    type: 'driver-advance',
    id,
    day,
    narration,
    partyName,
    number: tripNo,
    contactId: null,
    amountPaise: posted.reduce((sum, { paise }) => sum + Math.max(paise, 0), 0),
    postings: posted.map((amount) => ({ ...amount, day, contactId: null })),
  })
  const given = purse.given.map((one) =>
    voucher(one.id, one.givenOn, 'Advance for the trip', [
      held(one.amountPaise),
      money(one, -one.amountPaise),
    ]),
  )
  const settled = settledBy(purse)
  const later = (settlement?.later ?? []).map(({ id, on, ...moved }) =>
    voucher(
      id,
      on,
      'Driver settled',
      amounts(changedHands(moved), held(moved.paidPaise - moved.returnedPaise)),
    ),
  )
  // A late slip is posted on its own day: it takes its sum out of expenses and puts it back on
  // what drivers hold.
  const slips = slipsSince(purse).map(({ id, day, paise }) =>
    voucher(id, day, 'Driver settled', [held(paise), { account: 'expenses', paise: -paise }]),
  )
  return settlement && settled.length > 0
    ? [...given, voucher(tripId, settlement.on, 'Driver settled', settled), ...later, ...slips]
    : [...given, ...later]
}

/** What a driver got when he settled goes by his trip's id, and what he got later by one of its own. */
function placeSettled(shop: Shop, id: string, bankAccountId: string | null): void {
  const placed = <Of extends { id: string }>(one: Of): Of =>
    one.id === id ? { ...one, bankAccountId } : one
  // Later payments live inside their trip's record, so their ids are found by going through the
  // trips.
  const trip = trips(shop)
    .list()
    .find((one) => one.id === id || one.settlement?.later?.some((part) => part.id === id))
  if (!trip?.settlement) return
  const { later = [], ...settlement } = trip.settlement
  // The settlement's own account changes only when the id is the trip's; otherwise just the
  // matching later payment does.
  trips(shop).change(trip.id, {
    settlement: {
      ...settlement,
      ...(trip.id === id && { bankAccountId }),
      later: later.map(placed),
    },
  })
}

export const driverAdvanceSource: Source = {
  type: 'driver-advance',

  place: (shop, id, bankAccountId) => {
    if (advances(shop).find(id)) advances(shop).change(id, { bankAccountId })
    else placeSettled(shop, id, bankAccountId)
  },

  vouchers: (shop) => pursesOf(shop).flatMap((purse) => vouchersOf(shop, purse)),
}
