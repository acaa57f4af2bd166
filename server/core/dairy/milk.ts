import { indiaDay } from '#/billing/indiaDay'
import { sumOf } from '#/billing/sumOf'
import {
  amountOf,
  type DairyDue,
  type DairyPrices,
  dayOf,
  type MilkDay,
  type MilkEntry,
  type NewDue,
  type NewMilk,
  rateOf,
} from '#/desks/mandi/dairy/rules/milk'
import type { Records, Saved } from '../../frame/records'
import { refuse } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'
import { billNumbered } from '../bills/billNumbered'
import { type Bill, bills } from '../bills/bills'
import { checkYearOpen } from '../books/closedYears'
import { saysAhead } from '../expenses/entries'
import { openDay } from '../expenses/openDay'
import { billsAsked } from '../figures/owedInAll'
import { leftOfAdvancesBy, standingOf } from '../mandi/farmerMoney'
import { DatedSettings } from '../settings/datedSettings'
import { contacts } from '../parties/parties'

const settings = new DatedSettings<DairyPrices>('dairySettings', {
  cowFatPaise: 0,
  cowSnfPaise: 0,
  buffaloFatPaise: 0,
  buffaloSnfPaise: 0,
})

export const pricesOf = (shop: Shop): DairyPrices => settings.at(shop, shop.madeAt())

export const savePrices = (shop: Shop, sent: DairyPrices, began?: string): DairyPrices =>
  settings.save(shop, sent, began)

interface Milk extends NewMilk {
  /** Of milk from a year that was closed without it: the first day after that. */
  owedFrom?: string
  ratePaise: number
  amountPaise: number
  cycleId: string | null
  voidedAt: string | null
  voidReason: string | null
}

export const milk = (shop: Shop): Records<Milk> => shop.records<Milk>('dairyMilk', 'Entry')

const nameOf = (shop: Shop, farmerContactId: string): string =>
  contacts(shop).find(farmerContactId)?.displayName ?? ''

export const sentMilk = (shop: Shop, entry: Saved<Milk>): MilkEntry => ({
  ...entry,
  farmerName: nameOf(shop, entry.farmerContactId),
})

/** What the farmer was told is what is kept: a rate that was typed, or else what the prices of then make of it. */
export function addMilk(shop: Shop, typed: NewMilk): MilkEntry {
  contacts(shop).get(typed.farmerContactId)
  const sent = { ...typed, collectedOn: openDay(shop, typed.collectedOn) }
  const ratePaise = rateOf(pricesOf(shop), sent)
  if (ratePaise === undefined) {
    return refuse(422, 'NO_RATE', 'This milk has no price list. Type the rate per litre.')
  }
  const entry = milk(shop).add({
    ...sent,
    ratePaise,
    amountPaise: amountOf(sent.litresMl, ratePaise),
    cycleId: null,
    voidedAt: null,
    voidReason: null,
  })
  return sentMilk(shop, entry)
}

export function voidMilk(shop: Shop, id: string, voidReason: string): MilkEntry {
  const entry = milk(shop).get(id)
  if (entry.voidedAt) return sentMilk(shop, entry)
  if (entry.cycleId) {
    refuse(409, 'MILK_IN_CYCLE', 'This milk is in a payment cycle. Cancel the cycle first.')
  }
  checkYearOpen(shop, entry.collectedOn)
  const voidedAt = new Date(shop.madeAt()).toISOString()
  return sentMilk(shop, milk(shop).change(id, { voidedAt, voidReason }))
}

export const milkOn = (shop: Shop, collectedOn: string): Saved<Milk>[] =>
  milk(shop).list({ where: { collectedOn }, newestFirst: true })

export const dayTotal = (shop: Shop, day: string): MilkDay =>
  dayOf(milkOn(shop.whole, day).filter(({ voidedAt }) => voidedAt === null))

interface Due extends NewDue {
  /** The feed's own bill: `billRef` is its number. */
  billId?: string | null
  /** His page has the money that he was given: what he brings back comes off no milk. */
  isOnPage?: boolean
  onDate: string
  /** By which cycle, and how much of it. */
  recovered: { cycleId: string; paise: number }[]
  voidedAt: string | null
  voidReason: string | null
}

export const dues = (shop: Shop): Records<Due> => shop.records<Due>('dairyDue', 'Entry')

export const leftOf = ({ amountPaise, recovered }: Due): number =>
  amountPaise - recovered.reduce((sum, { paise }) => sum + paise, 0)

/** Money that was given ahead, as somebody has called it. */
export const isAdvance = ({ kind, itemName }: Pick<Due, 'kind' | 'itemName'>): boolean =>
  kind === 'DEDUCT' && saysAhead(itemName)

/** With what is still open of it. */
export function sentDue(shop: Shop, due: Saved<Due>, leftPaise = leftOf(due)): DairyDue {
  const { recovered: _recovered, voidReason: _reason, billId: _billId, ...others } = due
  const { isOnPage: _isOnPage, ...sent } = others
  return {
    ...sent,
    amountPaise: leftPaise,
    farmerName: nameOf(shop, due.farmerContactId),
  }
}

/** Whether an advance stands on his page for which no other due does. */
function isGivenTo(shop: Shop, { farmerContactId, amountPaise }: NewDue): boolean {
  const { leftPaise } = standingOf(shop, farmerContactId).advances
  if (leftPaise < amountPaise) return false
  const others = openDues(shop).filter(
    ({ due }) => due.isOnPage && due.farmerContactId === farmerContactId,
  )
  return leftPaise - sumOf(others, (one) => one.leftPaise) >= amountPaise
}

export function addDue(shop: Shop, sent: NewDue): DairyDue {
  contacts(shop).get(sent.farmerContactId)
  const onDate = indiaDay(shop.madeAt())
  // Feed that is also owed on a bill which nobody finds would be paid twice.
  const bill = sent.billRef ? billNumbered(shop, sent.billRef, sent.farmerContactId) : null
  const due = dues(shop).add({
    ...sent,
    ...(bill?.invoiceNumber && { billRef: bill.invoiceNumber }),
    billId: bill?.id ?? null,
    ...(isAdvance(sent) && { isOnPage: isGivenTo(shop, sent) }),
    onDate,
    recovered: [],
    voidedAt: null,
    voidReason: null,
  })
  return sentDue(shop, due)
}

/** What came off milk money already stays: only the rest is not asked for any more. */
export function voidDue(shop: Shop, id: string, voidReason: string): DairyDue {
  const due = dues(shop).get(id)
  if (due.voidedAt) return sentDue(shop, due)
  const voidedAt = new Date(shop.madeAt()).toISOString()
  const gone =
    due.recovered.length > 0 ? { amountPaise: due.amountPaise - leftOf(due) } : { voidedAt }
  return sentDue(shop, dues(shop).change(id, { ...gone, voidReason }))
}

/** The feed's own bill; older dues have its number alone. */
export function billOfDue(
  { whole }: Shop,
  { billId, billRef, farmerContactId: contactId }: Due,
): Saved<Bill> | null {
  if (billId) return bills(whole).find(billId)
  return billRef ? bills(whole).first({ invoiceNumber: billRef, contactId }) : null
}

/** The oldest first. Feed whose bill he paid at the counter, and an advance that he brought back, come off no milk. */
export function openDues(shop: Shop): { due: Saved<Due>; leftPaise: number }[] {
  // Also what he has paid on account: the dues have that off his bills.
  const onBills = new Map(billsAsked(shop.whole).map((bill) => [bill.id, bill.balanceDuePaise]))
  const ofAdvances = new Map<string, number>()
  const owedOf = ({ farmerContactId: id, createdAt }: Saved<Due>): number =>
    leftOfAdvancesBy(shop, id, createdAt) - (ofAdvances.get(id) ?? 0)
  return dues(shop)
    .list({ where: { voidedAt: null } })
    .toSorted((a, b) => a.onDate.localeCompare(b.onDate))
    .flatMap((due) => {
      const bill = leftOf(due) > 0 ? billOfDue(shop, due) : null
      const isOnPage = due.isOnPage && leftOf(due) > 0
      const owedPaise = bill ? (onBills.get(bill.id) ?? 0) : isOnPage ? owedOf(due) : Infinity
      const leftPaise = Math.min(leftOf(due), owedPaise)
      if (bill) onBills.set(bill.id, owedPaise - leftPaise)
      if (isOnPage && leftPaise > 0) {
        const { farmerContactId: id } = due
        ofAdvances.set(id, (ofAdvances.get(id) ?? 0) + leftPaise)
      }
      return leftPaise > 0 ? { due, leftPaise } : []
    })
}
