import { dayPlus } from '#/billing/lawDays'
import { billableMonthProblem, lastDayOf, milliQty, monthDays } from '#/desks/delivery/rules/days'
import type {
  DeliveryMonthBills,
  MonthBillLine,
  MonthBillRow,
  MonthBillState,
} from '#/desks/delivery/types/money'
import type { Saved } from '../../frame/records'
import type { Shop } from '../../frame/shop'
import type { Bill } from '../bills/bills'
import { openLinks } from '../collect/paymentLinks'
import { owedInAll, paidAheadBy } from '../figures/owedInAll'
import { heldBySource } from '../held/heldMoney'
import { contacts } from '../parties/parties'
import { preferencesOf } from '../settings/preferences'
import { type Mark, markId, marksIn } from './markRecords'
import { billOfMonth, deliveredAt, monthId, months } from './monthBills'
import { pricesOf } from './rates'
import {
  goodsOf,
  isPlannedOn,
  nameOf,
  type Subscription,
  subscriptionsSeen,
  todayIn,
} from './subscriptions'

/** What a household got of one item in a month. */
interface Got {
  subscription: Saved<Subscription>
  marked: readonly Saved<Mark>[]
  bill: Saved<Bill> | null
}

/** What goes on one bill, or will: a household has a second one where something came after the first was issued. */
export interface Household {
  contactId: string
  name: string
  got: Got[]
  bill: Saved<Bill> | null
}

const hasDelivery = ({ marked }: Got): boolean => marked.some(({ status }) => status !== 'SKIPPED')

export function householdsIn(shop: Shop, month: string): Household[] {
  const marked = marksIn(shop, month)
  const got = subscriptionsSeen(shop)
    .map((subscription): Got => {
      const { id } = subscription
      const bill = billOfMonth(shop, monthId(id, month))
      return { subscription, marked: marked.get(id) ?? [], bill }
    })
    .filter(hasDelivery)
  const groups = Map.groupBy(
    got,
    ({ subscription, bill }) => `${subscription.contactId} ${bill?.id ?? ''}`,
  )
  return [...groups.values()]
    .map((some) => {
      const [{ subscription, bill }] = some as [Got, ...Got[]]
      const { contactId } = subscription
      return { contactId, name: nameOf(shop, contactId) ?? '', got: some, bill }
    })
    .toSorted((a, b) => a.name.localeCompare(b.name))
}

function linesOf(shop: Shop, { got }: Household, month: string): MonthBillLine[] {
  const lines = got.flatMap(({ subscription, marked, bill }) => {
    const { productId } = subscription
    const { productName, unit } = goodsOf(shop, subscription)
    const prices =
      (bill && months(shop).find(monthId(subscription.id, month))?.prices) ||
      pricesOf(shop, productId)
    return deliveredAt(marked, prices).map(({ paise, milli, days }) => ({
      productId,
      productName,
      unit,
      ratePaise: paise,
      milli,
      days,
    }))
  })
  // Two orders of the same milk are one line for whoever reads it.
  return [...Map.groupBy(lines, ({ productId, ratePaise }) => `${productId} ${ratePaise}`)].map(
    ([, some]) => {
      const { milli: _milli, ...line } = some[0]!
      const total = (of: (one: (typeof some)[number]) => number) =>
        some.reduce((sum, one) => sum + of(one), 0)
      return {
        ...line,
        quantity: milliQty(total(({ milli }) => milli)),
        days: total((one) => one.days),
      }
    },
  )
}

/** How far a draft takes its customer past the credit limit, with what their wallet will pay of it. */
export function limits(shop: Shop): (bill: Saved<Bill>) => MonthBillRow['overLimit'] {
  const owed = new Map(
    owedInAll(shop.whole).map(({ contactId, owedPaise }) => [contactId, owedPaise]),
  )
  const wallets = heldBySource(shop.whole, 'delivery-wallet')
  const isStopped = preferencesOf(shop).creditLimitAction === 'BLOCK'
  return ({ contactId, totalPaise }) => {
    const limitPaise = contacts(shop.whole).find(contactId)?.creditLimitPaise ?? null
    if (limitPaise === null) return null
    const paidPaise = (wallets.get(contactId) ?? 0) + paidAheadBy(shop.whole, contactId)
    const open = Math.max(0, totalPaise - paidPaise)
    const afterBillPaise = (owed.get(contactId) ?? 0) + open
    return open > 0 && afterBillPaise > limitPaise
      ? { blocked: isStopped, afterBillPaise, limitPaise }
      : null
  }
}

/**
 * The mornings that nobody marked, and the households of which no day was: what they got then is on no bill. A month
 * that is issued takes no mark any more.
 */
function unmarkedIn(shop: Shop, month: string, until: string) {
  const marked = marksIn(shop, month)
  const known = new Set([...marked.values()].flat().map(markId))
  const open = subscriptionsSeen(shop).filter(
    ({ id }) => billOfMonth(shop, monthId(id, month))?.status !== 'ISSUED',
  )
  const missing = new Set<string>()
  const unmarked = monthDays(month).flatMap((day) => {
    if (day > until) return []
    const some = open.filter(
      (one) => isPlannedOn(one, day) && !known.has(markId({ subscriptionId: one.id, day })),
    )
    for (const { id, contactId } of some) if (!marked.has(id)) missing.add(contactId)
    return some.length > 0 ? { day, count: some.length } : []
  })
  return { unmarked, missing: [...missing].map((id) => nameOf(shop, id) ?? '') }
}

const stateOf = (bill: Bill | null): MonthBillState =>
  bill === null ? 'none' : bill.status === 'DRAFT' ? 'draft' : 'issued'

export function monthBillList(shop: Shop, month: string, origin: string): DeliveryMonthBills {
  const today = todayIn(shop)
  const problem = billableMonthProblem(month, today)
  const overLimit = limits(shop)
  const wallets = heldBySource(shop, 'delivery-wallet')
  const households = householdsIn(shop, month)
  const links = openLinks(shop, origin)
  // Also what was paid ahead in the books that the shop had before is asked from nobody again.
  const owed = owedInAll(shop)
  const asked = new Map(
    owed.flatMap(({ bills }) => bills.map((one) => [one.id, one.balanceDuePaise])),
  )
  const owedBy = new Map(owed.map((one) => [one.contactId, one.owedPaise]))
  return {
    billDate: lastDayOf(month),
    billableProblem: problem,
    // Nobody has forgotten what is only on its way.
    ...unmarkedIn(shop, month, problem === null ? today : dayPlus(today, -1)),
    counts: { toBill: households.filter(({ bill }) => bill === null).length },
    items: households.map((household) => {
      const { contactId, bill } = household
      const state = stateOf(bill)
      return {
        contactId,
        customerName: nameOf(shop, contactId),
        customerPhone: contacts(shop).find(contactId)?.phone ?? null,
        lines: linesOf(shop, household, month),
        walletPaise: wallets.get(contactId) ?? null,
        owedPaise: owedBy.get(contactId) ?? 0,
        overLimit: bill && state === 'draft' ? overLimit(bill) : null,
        bill: {
          state,
          invoiceId: bill?.id ?? null,
          invoiceNumber: bill?.invoiceNumber ?? null,
          totalPaise: bill?.totalPaise ?? null,
          balanceDuePaise: bill && state === 'issued' ? (asked.get(bill.id) ?? 0) : null,
        },
        payLink: bill && state === 'issued' ? (links.get(bill.id) ?? null) : null,
      }
    }),
  }
}
