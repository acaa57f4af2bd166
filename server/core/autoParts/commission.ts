/*
 * Says who earns commission on a bill, and builds the sheet that shows it. `MECHANICS` is the book
 * passed to the shared commission functions: it hands them the bills that name a helper, one
 * person to each bill. `commissionSheet` reads rates and earnings through that same book, ranks
 * people by net sales, and then joins rate, rank, earnings and khata standing into one row for
 * each listed person.
 */
import type { CommissionRow, CommissionSheet } from '#/desks/vehicles/client'
import { COMMISSION_NOTE } from '#/desks/vehicles/rules/commissionNote'
import { HELPER_FIELDS } from '#/trade/rules/helperFields'
import type { Shop } from '../../frame/shop'
import type { Days } from '../books/voucher'
import type { CommissionBook } from '../commission/books'
import { earningsOf } from '../commission/earnings'
import { ratedPeople, ratesNow } from '../commission/rates'
import { workOn } from '../commission/workOn'
import { standingNow } from '../figures/figures'
import { contacts } from '../parties/parties'
import { billsHaving, fieldOf, type TradeBill } from '../reports/trade/billFacts'

/**
 * The first filled field in the order of `HELPER_FIELDS` wins, so a bill that names two helpers
 * counts for one of them.
 */
const helperOn = (bill: TradeBill): string | undefined =>
  HELPER_FIELDS.map((field) => fieldOf(bill, field)).find(Boolean)

/** Whoever brought the customer, as the bill names him: a customer of the shop himself. */
export const MECHANICS: CommissionBook = {
  rates: 'commissionRate',
  payouts: 'commissionPayout',
  category: 'Commission',
  paysThePast: true,
  nameOf: (shop, id) => contacts(shop).find(id)?.displayName ?? '',
  // Nobody has a share without a rate of their own.
  names: (shop) => ratedPeople(shop, MECHANICS).map((id) => MECHANICS.nameOf(shop, id)),
  work: (shop) => {
    const named = HELPER_FIELDS.flatMap((field) => billsHaving(shop, field))
    // A bill with two helper fields filled is found once for each; keyed by id it counts once.
    const once = new Map(named.map((bill) => [bill.id, bill]))
    return workOn(shop, once.values(), (bill) => {
      const personId = helperOn(bill)
      return personId ? { personId } : null
    })
  },
}

const total = (paise: readonly number[]): number => paise.reduce((sum, one) => sum + one, 0)

export function commissionSheet(shop: Shop, days: Days): CommissionSheet {
  // A rate without `rateBps` becomes 0 here, but its person keeps a row.
  const rates = new Map(
    ratesNow(shop, MECHANICS).map((rate) => [rate.personId, 'rateBps' in rate ? rate.rateBps : 0]),
  )
  const earnings = new Map(earningsOf(shop, MECHANICS, days).map((row) => [row.personId, row]))
  // Returns alone are enough for a place: sales of 0 and returns of 500 paise give -500, which
  // sorts below zero.
  const leaderboard = [...earnings.values()]
    .filter(({ salesPaise, returnsPaise }) => salesPaise !== 0 || returnsPaise !== 0)
    .map(({ personId: contactId, name, salesPaise, returnsPaise, commissionPaise }) => ({
      contactId,
      name,
      netSalesPaise: salesPaise - returnsPaise,
      commissionPaise,
    }))
    .toSorted((a, b) => b.netSalesPaise - a.netSalesPaise)
  const standing = standingNow(shop)
  // Whoever was taken off the list stays on the sheet until he is paid.
  const due = [...earnings.values()].filter(({ duePaise }) => duePaise > 0)
  const listed = new Set([...rates.keys(), ...due.map(({ personId }) => personId)])
  const items = [...listed]
    .flatMap((contactId): CommissionRow | [] => {
      if (!contactId) return []
      const earned = earnings.get(contactId)
      // Whoever is not on the leaderboard shares the place after its last: with four on it, rank
      // 5.
      const place = leaderboard.findIndex((one) => one.contactId === contactId)
      return {
        contactId,
        name: MECHANICS.nameOf(shop, contactId),
        rateBps: rates.get(contactId) ?? 0,
        rank: place < 0 ? leaderboard.length + 1 : place + 1,
        salesPaise: earned?.salesPaise ?? 0,
        returnsPaise: earned?.returnsPaise ?? 0,
        owesPaise: Math.max(0, standing.get(contactId) ?? 0),
        creditLimitPaise: contacts(shop).find(contactId)?.creditLimitPaise ?? null,
        commissionPaise: earned?.commissionPaise ?? 0,
        duePaise: earned?.duePaise ?? 0,
      }
    })
    .toSorted((a, b) => a.name.localeCompare(b.name))
  // The total adds up the rows of `items` only, so someone on the leaderboard with neither a rate
  // nor anything due is not in it.
  return {
    items,
    totalCommissionPaise: total(items.map(({ commissionPaise }) => commissionPaise)),
    note: COMMISSION_NOTE,
    leaderboard,
  }
}
