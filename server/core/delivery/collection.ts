import { monthOf, previousMonth, statusOn } from '#/desks/delivery/rules/days'
import type { CollectionRow, CollectionSheet } from '#/desks/delivery/types/money'
import type { Saved } from '../../frame/records'
import type { Shop } from '../../frame/shop'
import { contacts } from '../parties/parties'
import { toRemind } from '../reminders/toRemind'
import { billOfMonth, monthId, months } from './monthBills'
import { isOnRoute } from './sheet'
import {
  goodsOf,
  inRoundOrder,
  nameOf,
  type Subscription,
  subscriptions,
  subscriptionsSeen,
  todayIn,
} from './subscriptions'

interface Due {
  /** In whose name it is owed. */
  contactId: string
  /** Null for what is left from the old paper book. */
  invoiceId: string | null
  paise: number
}

interface Owing {
  month: string
  /**
   * What is open on all bills for deliveries, by the household, whatever name is on them, and what is left from the old
   * paper book: whoever knocks asks for that, too. Not for what their wallet pays.
   */
  due: ReadonlyMap<string, readonly Due[]>
}

/** The month that was billed last. */
function owing(shop: Shop): Owing {
  const billed = months(shop)
    .list()
    .filter(({ invoiceId }) => invoiceId !== null)
  const households = new Map(
    subscriptions(shop)
      .list()
      .map(({ id, contactId }) => [id, contactId]),
  )
  const billedTo = new Map(
    billed.map(({ invoiceId, subscriptionId }) => [invoiceId, households.get(subscriptionId)]),
  )
  const due = new Map<string, Due[]>()
  const ask = (household: string | undefined, part: Due) => {
    if (household && part.paise > 0) due.set(household, [...(due.get(household) ?? []), part])
  }
  const served = new Set(households.values())
  for (const { contactId, openingPaise, bills } of toRemind(shop)) {
    if (served.has(contactId)) {
      ask(contactId, { contactId, invoiceId: null, paise: openingPaise })
    }
    for (const { id: invoiceId, balanceDuePaise: paise } of bills) {
      ask(billedTo.get(invoiceId), { contactId, invoiceId, paise })
    }
  }
  const month = billed.reduce(
    (last, one) => (one.month > last ? one.month : last),
    previousMonth(monthOf(todayIn(shop))),
  )
  return { month, due }
}

function stateOf(
  shop: Shop,
  some: readonly Saved<Subscription>[],
  { month }: Owing,
): CollectionRow['billState'] {
  const found = some.flatMap(({ id }) => billOfMonth(shop, monthId(id, month)) ?? [])
  if (found.some(({ status }) => status === 'DRAFT')) return 'draft'
  return found.length > 0 ? 'paid' : 'none'
}

/**
 * Whose money pays all of it. Without the bills it would pay what is due longest, which may be something else that was
 * bought in the shop.
 */
function payerOf(shop: Shop, due: readonly Due[]): CollectionRow['payer'] {
  const [first, ...others] = due
  if (!first || others.some(({ contactId }) => contactId !== first.contactId)) return null
  const { contactId, invoiceId } = first
  return {
    contactId,
    name: nameOf(shop, contactId),
    invoiceId: others.length === 0 ? invoiceId : null,
    invoiceIds: due.flatMap((part) => part.invoiceId ?? []),
  }
}

function householdRow(shop: Shop, some: readonly Saved<Subscription>[], now: Owing): CollectionRow {
  const contactId = some[0]!.contactId
  const contact = contacts(shop).find(contactId)
  const due = now.due.get(contactId) ?? []
  const balanceDuePaise = due.reduce((sum, { paise }) => sum + paise, 0)
  const { accountNo } = { accountNo: null, ...(contact?.['tradeFields'] as object | undefined) }
  return {
    contactId,
    customerName: nameOf(shop, contactId),
    customerPhone: contact?.phone ?? null,
    planName:
      [...new Set(some.flatMap((one) => goodsOf(shop, one).productName ?? []))].join(', ') || null,
    billState: balanceDuePaise > 0 ? 'due' : stateOf(shop, some, now),
    balanceDuePaise,
    payer: payerOf(shop, due),
    tradeFields: accountNo ? { accountNo } : null,
  }
}

const totalOf = (rows: readonly CollectionRow[]) => ({
  unpaid: rows.filter(({ billState }) => billState === 'due').length,
  dueTotalPaise: rows.reduce((sum, row) => sum + row.balanceDuePaise, 0),
})

/** Each household once, on the first of its routes: who gets something now, and who still owes for it. */
export function collectionOf(shop: Shop, route?: string): CollectionSheet {
  const now = owing(shop)
  const today = todayIn(shop)
  const isRunning = (one: Subscription) => ['ACTIVE', 'PAUSED'].includes(statusOn(one, today))
  const households = [
    ...Map.groupBy(inRoundOrder(subscriptionsSeen(shop)), ({ contactId }) => contactId),
  ]
    .filter(([contactId, some]) => some.some(isRunning) || now.due.has(contactId))
    .map(([, some]) => {
      const kept = some.filter(isRunning)
      return kept.length > 0 ? kept : some
    })
  const routes = new Set(households.flatMap(([first]) => first?.route ?? []))
  const byRoute = Map.groupBy(
    households.filter(([first]) => isOnRoute(route)(first?.route ?? null)),
    ([first]) => first?.route ?? null,
  )
  const areas = [...byRoute]
    .toSorted(
      ([a], [b]) => Number(a === null) - Number(b === null) || (a ?? '').localeCompare(b ?? ''),
    )
    .map(([area, some]) => {
      const rows = some.map((household) => householdRow(shop, household, now))
      return { area, count: rows.length, ...totalOf(rows), rows }
    })
  const rows = areas.flatMap((area) => area.rows)
  return {
    month: now.month,
    routes: [...routes].toSorted((a, b) => a.localeCompare(b)),
    total: rows.length,
    ...totalOf(rows),
    areas,
  }
}
