/*
 * Works out balances and period totals for customers or suppliers in one shape. Balances show how
 * things stand now: what is owed, what is overdue and what is paid ahead, gathered from dues, held
 * money and the books. Totals cover a period and come from the sums by party.
 */
import type { PartyBalances, PartyKind, PartyTotals } from '#/books/reports/client'
import { indiaDay } from '#/billing/indiaDay'
import { sumOf } from '#/billing/sumOf'
import type { Shop } from '#server/frame/shop'
import type { Days } from '../../books/voucher'
import { duesByParty, openBills } from '../../figures/dues'
import { owedInAll } from '../../figures/owedInAll'
import { standingNow } from '../../figures/figures'
import { heldByParty } from '../../held/heldMoney'
import { unpaidBills } from '../../figures/terms'
import { contacts } from '../../parties/parties'
import { payablesBySupplier } from '../../purchases/payables'
import { purchasesByParty, salesByParty } from './byParty'

type Row = PartyBalances['rows'][number]

/** What customers owe in all, and what they have paid ahead that is not taken off it. */
function customerRows(shop: Shop): Row[] {
  const dues = new Map(owedInAll(shop).map((one) => [one.contactId, one]))
  const asked = new Map(duesByParty(openBills(shop)).map((one) => [one.contactId, one.owedPaise]))
  const unpaid = Map.groupBy(unpaidBills(shop), ({ contactId }) => contactId)
  const held = heldByParty(shop)
  const standing = standingNow(shop)
  // Standing and held money decide who is looked at. Money held for no contact has the key null,
  // which becomes the empty id here and is turned back when held is read below.
  const ids = new Set([...standing.keys(), ...[...held.keys()].map((id) => id ?? '')])
  return [...ids].flatMap((id) => {
    const party = contacts(shop).find(id)
    const { owedPaise = 0, overduePaise = 0 } = dues.get(id) ?? {}
    const open = unpaid.get(id) ?? []
    // An order's advance is off its bill before it is set against that, and what somebody else pays is none of theirs.
    const askedPaise = (asked.get(id) ?? 0) + sumOf(open, (bill) => bill.advancePaise)
    // With 1000 left on the bills, 600 asked of the customer and 100 of order advances, 700 is
    // accounted for and the other 300 is for somebody else to pay.
    const othersPaise = sumOf(open, (bill) => bill.balanceDuePaise) - askedPaise
    // Whatever the books have already taken off but owedPaise has not. Owing 1000, with nothing
    // from others, 200 held and a standing of 1000, the customer has 200 ahead.
    const advancePaise =
      owedPaise + othersPaise + (held.get(id || null) ?? 0) - (standing.get(id) ?? 0)
    const row = {
      name: party?.displayName ?? '',
      phone: party?.phone ?? null,
      owedPaise,
      overduePaise,
      advancePaise,
    }
    // An empty list makes flatMap drop the customer who neither owes nor has paid ahead.
    return row.owedPaise === 0 && advancePaise === 0 ? [] : row
  })
}

/**
 * What a supplier owes the shop takes the place of the advance; when it is missing it counts as
 * zero.
 */
const supplierRows = (shop: Shop): Row[] =>
  payablesBySupplier(shop)
    .items.filter(({ payablePaise, owesPaise = 0 }) => payablePaise + owesPaise > 0)
    .map(({ contactId, vendorName, payablePaise, owesPaise = 0, overduePaise }) => ({
      name: vendorName,
      phone: (contactId && contacts(shop).find(contactId)?.phone) || null,
      owedPaise: payablePaise,
      overduePaise,
      advancePaise: owesPaise,
    }))

export function partyBalances(shop: Shop, kind: PartyKind): PartyBalances {
  const found = kind === 'suppliers' ? supplierRows(shop) : customerRows(shop)
  const rows = found.toSorted((a, b) => b.owedPaise - a.owedPaise)
  // Summed over the rows shown, so the totals match the list.
  const total = (of: (row: Row) => number) => rows.reduce((sum, row) => sum + of(row), 0)
  return {
    kind,
    asOf: indiaDay(shop.db.now()),
    rows,
    totalPaise: total((row) => row.owedPaise),
    overduePaise: total((row) => row.overduePaise),
    advancesPaise: total((row) => row.advancePaise),
  }
}

/**
 * Customers or suppliers with a negative value stay in, so the total is already less what came
 * back.
 */
export function partyTotals(shop: Shop, days: Days, kind: PartyKind): PartyTotals {
  const found = kind === 'suppliers' ? purchasesByParty(shop, days) : salesByParty(shop, days)
  return {
    kind,
    rows: found.map(({ label, count, valuePaise }) => ({ label, count, valuePaise })),
    totalPaise: found.reduce((sum, { valuePaise }) => sum + valuePaise, 0),
  }
}
