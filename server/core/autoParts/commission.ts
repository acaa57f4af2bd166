import type { CommissionRow, CommissionSheet } from '#/desks/vehicles/client'
import { COMMISSION_NOTE } from '#/desks/vehicles/rules/commissionNote'
import { indiaDay } from '#/billing/indiaDay'
import { timesOver } from '#/billing/rounding'
import type { Records, Saved } from '../../frame/records'
import type { Shop } from '../../frame/shop'
import { ALL_DAYS, type Days, isWithin } from '../books/voucher'
import { expenses } from '../expenses/entries'
import { owedByParty } from '../figures/figures'
import { issuedCredits } from '../notes/creditNotes'
import { contacts } from '../parties'
import { beforeGst, billsHaving, fieldOf } from '../reports/trade/billFacts'
import { activeRates, type CommissionRate, rateAt, rateNow } from './commissionRates'

/** A commission that was paid, in money or off what the person owes. */
export interface Payout {
  contactId: string
  amountPaise: number
  mode: 'PAID' | 'ADJUSTED'
  paymentSource: string | null
  paidAt: string
  /** What stands for it in the books. */
  expenseId: string
  paymentId: string | null
}

export const payouts = (shop: Shop): Records<Payout> =>
  shop.records<Payout>('commissionPayout', 'Payout')

/** What a bill brought through somebody, or below zero what came back of it. Before GST. */
interface Brought {
  contactId: string
  day: string
  /** When the bill was written: its rate counts for what comes back, too. */
  at: string
  paise: number
}

const HELPERS = ['mechanicContactId', 'masonContactId'] as const

/** Whoever pays a commission sees what it is for, whoever wrote the bills. */
function broughtBy({ whole: shop }: Shop): Brought[] {
  const found = new Map(
    HELPERS.flatMap((field) => billsHaving(shop, field)).map((bill) => [bill.id, bill] as const),
  )
  return [...found.values()].flatMap((bill) => {
    const contactId = HELPERS.map((field) => fieldOf(bill, field)).find(Boolean)
    if (!contactId) return []
    const of = { contactId, at: bill.invoiceDate }
    const sold = sumOf(bill.lines.map(beforeGst))
    return [
      { ...of, day: indiaDay(bill.invoiceDate), paise: sold },
      ...issuedCredits(shop, bill.id).map((note) => ({
        ...of,
        day: indiaDay(note.noteDate),
        paise: 0 - sumOf(note.lines.map(beforeGst)),
      })),
    ]
  })
}

const sumOf = (paise: readonly number[]): number => paise.reduce((sum, one) => sum + one, 0)

const earned = (rate: CommissionRate | undefined, brought: readonly Brought[]): number =>
  rate ? sumOf(brought.map(({ at, paise }) => timesOver(paise, rateAt(rate, at), 10_000))) : 0

export function commissionSheet(shop: Shop, days: Days): CommissionSheet {
  const rates = new Map(activeRates(shop).map((rate) => [rate.contactId, rate]))
  const all = Map.groupBy(broughtBy(shop), ({ contactId }) => contactId)
  const nameOf = (id: string): string => contacts(shop).find(id)?.displayName ?? ''
  const leaderboard = [...all]
    .flatMap(([contactId, brought]) => {
      const inPeriod = brought.filter(({ day }) => isWithin(day, days))
      if (inPeriod.length === 0) return []
      return {
        contactId,
        name: nameOf(contactId),
        netSalesPaise: sumOf(inPeriod.map(({ paise }) => paise)),
        commissionPaise: earned(rates.get(contactId), inPeriod),
      }
    })
    .toSorted((a, b) => b.netSalesPaise - a.netSalesPaise)
  const owed = owedByParty(shop)
  const items = [...rates.values()]
    .map((rate): CommissionRow => {
      const { contactId } = rate
      const inPeriod = (all.get(contactId) ?? []).filter(({ day }) => isWithin(day, days))
      const [sold, back] = [1, -1].map((way) =>
        sumOf(inPeriod.map(({ paise }) => Math.max(0, way * paise))),
      )
      const { receivablePaise = 0, openingPaise = 0, advancesPaise = 0 } = owed.get(contactId) ?? {}
      const place = leaderboard.findIndex((one) => one.contactId === contactId)
      return {
        contactId,
        name: nameOf(contactId),
        rateBps: rateNow(rate),
        rank: place < 0 ? leaderboard.length + 1 : place + 1,
        salesPaise: sold ?? 0,
        returnsPaise: back ?? 0,
        owesPaise: Math.max(0, receivablePaise + openingPaise - advancesPaise),
        creditLimitPaise: contacts(shop).find(contactId)?.creditLimitPaise ?? null,
        commissionPaise: earned(rate, inPeriod),
        duePaise: earned(rate, all.get(contactId) ?? []) - paidTo(shop, contactId),
      }
    })
    .toSorted((a, b) => a.name.localeCompare(b.name))
  return {
    items,
    totalCommissionPaise: sumOf(items.map(({ commissionPaise }) => commissionPaise)),
    note: COMMISSION_NOTE,
    leaderboard,
  }
}

/** By the expenses that stand for it: one that was cancelled there was never paid. */
const paidTo = (shop: Shop, contactId: string): number =>
  sumOf(
    payouts(shop)
      .list({ where: { contactId } })
      .map(({ expenseId }) => {
        const expense = expenses(shop).find(expenseId)
        return expense && !expense.voidedAt ? expense.totalPaise : 0
      }),
  )

export const lastPayout = (shop: Shop, contactId: string): Saved<Payout> | null =>
  payouts(shop).list({ where: { contactId }, newestFirst: true, limit: 1 })[0] ?? null

export const commissionDue = (shop: Shop, contactId: string): number =>
  commissionSheet(shop, ALL_DAYS).items.find((row) => row.contactId === contactId)?.duePaise ?? 0
