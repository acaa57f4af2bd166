import type { Saved } from '../../frame/records'
import type { Shop } from '../../frame/shop'
import { type Amount, amounts, type Source, type Voucher } from '../books/voucher'
import type { Expense } from '../expenses/entries'
import { type Advance, advances } from './advances'
import { fleetBooks, type Trip, trips } from './trips'
import { drivers } from './vehicles'

type Cost = Saved<Expense>

const money = ({ mode, bankAccountId }: Pick<Cost, 'mode' | 'bankAccountId'>, paise: number) => ({
  ...{ account: 'money' as const, mode, bankAccountId, paise },
})
const cash = (paise: number): Amount => ({ account: 'money', mode: 'CASH', paise })
const held = (paise: number): Amount => ({ account: 'advancesGiven', paise })

/**
 * Cash that was spent on a trip came out of what its driver holds, as far as that goes, and not out of the drawer,
 * where the expense has taken it from: each part of a cost that he paid, by the cost's id.
 */
function paidByDriver(given: readonly Advance[], costs: readonly Cost[]): Map<string, number> {
  const paid = new Map<string, number>()
  const inOrder = costs
    .filter(({ mode }) => mode === 'CASH')
    .toSorted((a, b) => (a.day === b.day ? 0 : a.day < b.day ? -1 : 1))
  let spent = 0
  for (const { id, day, totalPaise } of inOrder) {
    const got = given.reduce((sum, one) => sum + (one.givenOn <= day ? one.amountPaise : 0), 0)
    const part = Math.min(totalPaise, Math.max(got - spent, 0))
    spent += part
    if (part > 0) paid.set(id, part)
  }
  return paid
}

/** What a settled driver paid beyond that: other costs of the trip first, then what nobody has recorded. */
function restOf(costs: readonly Cost[], paid: ReadonlyMap<string, number>, paise: number) {
  let left = paise
  const others = costs.map((cost) => {
    const part = Math.min(cost.totalPaise - (paid.get(cost.id) ?? 0), left)
    left -= part
    return money(cost, part)
  })
  return [...others, { account: 'expenses' as const, paise: left }]
}

function vouchersOfTrip(
  { id: tripId, tripNo, settlement }: Saved<Trip>,
  partyName: string | null,
  given: readonly Saved<Advance>[],
  all: readonly Cost[],
): Voucher[] {
  const voucher = (id: string, day: string, narration: string, posted: Amount[]): Voucher => ({
    ...{ type: 'driver-advance', id, day, narration, partyName, number: tripNo, contactId: null },
    amountPaise: posted.reduce((sum, { paise }) => sum + Math.max(paise, 0), 0),
    postings: posted.map((amount) => ({ ...amount, day, contactId: null })),
  })
  const costs = settlement ? all.filter(({ createdAt }) => createdAt <= settlement.at) : all
  const paid = paidByDriver(given, costs)
  const posted = [
    ...given.map((one) =>
      voucher(one.id, one.givenOn, 'Advance for the trip', [
        held(one.amountPaise),
        money({ mode: one.mode, bankAccountId: one.bankAccountId ?? null }, -one.amountPaise),
      ]),
    ),
    ...costs.flatMap(({ id, day, category }) => {
      const part = paid.get(id)
      const narration = [category, 'paid by the driver'].filter(Boolean).join(', ')
      return part ? voucher(id, day, narration, [cash(part), held(-part)]) : []
    }),
  ]
  if (!settlement) return posted
  const { on, spentPaise, returnedPaise, paidPaise } = settlement
  const restPaise = spentPaise - [...paid.values()].reduce((sum, part) => sum + part, 0)
  const settled = amounts(
    // Below zero, the shop itself paid some of what seemed to be his.
    ...(restPaise > 0 ? restOf(costs, paid, restPaise) : [cash(restPaise)]),
    cash(returnedPaise - paidPaise),
    held(paidPaise - returnedPaise - restPaise),
  )
  return settled.length > 0 ? [...posted, voucher(tripId, on, 'Driver settled', settled)] : posted
}

export const driverAdvanceSource: Source = {
  type: 'driver-advance',

  place: (shop, id, bankAccountId) => {
    if (advances(shop).find(id)) advances(shop).change(id, { bankAccountId })
  },

  vouchers: (shop: Shop) => {
    const given = advances(shop).list({ where: { voided: false } })
    const settled = trips(shop)
      .list()
      .filter(({ settlement }) => settlement)
    if (given.length === 0 && settled.length === 0) return []
    const byTrip = Map.groupBy(given, ({ tripId }) => tripId)
    const books = fleetBooks(shop)
    const ids = new Set([...byTrip.keys(), ...settled.map(({ id }) => id)])
    return [...ids].flatMap((id) => {
      const trip = trips(shop).get(id)
      const driver = trip.driverId ? drivers(shop).get(trip.driverId).name : null
      return vouchersOfTrip(trip, driver, byTrip.get(id) ?? [], books.costsOf(trip))
    })
  },
}
