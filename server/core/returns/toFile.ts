import { INDIA_OFFSET_MS } from '#/billing/indiaDay'
import type { GstFiling, GstReturn } from '#/tax/returns/client'
import { refuse } from '../../frame/refusal'
import type { Saved } from '../../frame/records'
import type { Shop } from '../../frame/shop'
import { businessOf, wasRegistered } from '../business'
import { payableByPeriod } from './creditLeft'
import { setOffFiled } from './creditUsed'
import { taxEntries } from './entries'
import {
  checkNotFiled,
  dayOfFirstBill,
  filedEntries,
  type Filing,
  filingId,
  filings,
  isFiled,
  type Payable,
} from './filings'
import { payableOf } from './gstr3b'
import { bookedTax, type MonthTax, NO_TAX } from './monthTax'
import { movedTax, toldEntries } from './moved'
import { daysOfPeriod, isOver, monthNamesOf, periodOfMonth } from './periods'

const RETURNS: readonly GstReturn[] = ['GSTR1', 'GSTR3B']

export const NOTHING_OWED: Payable = { outputTaxPaise: 0, eligibleItcPaise: 0, netPayablePaise: 0 }

/** Every period that is over and has documents, and the last one if the shop had begun to sell; the newest first. */
function periodsToFile(shop: Shop): [string, Payable][] {
  const business = businessOf(shop)
  const isQuarterly = business.gstFilingFrequency === 'QUARTERLY'
  const now = shop.db.now()
  const today = new Date(now + INDIA_OFFSET_MS)
  const monthsAgo = isQuarterly ? 3 : 1
  const last = new Date(Date.UTC(today.getUTCFullYear(), today.getUTCMonth() - monthsAgo, 1))
  const lastPeriod = periodOfMonth(last.toISOString().slice(0, 7), isQuarterly)
  const periods = payableByPeriod(shop, isQuarterly)
  if (!periods.has(lastPeriod)) periods.set(lastPeriod, NOTHING_OWED)
  const first = dayOfFirstBill(shop)
  return [...periods]
    .filter(([period]) => {
      const days = daysOfPeriod(period)
      return isOver(period, now) && days.to >= first && wasRegistered(business, 'regular', days)
    })
    .toReversed()
}

function sent(filing: Saved<Filing>): GstFiling {
  const { told: _, cash: _cash, creditUsed: _used, ...rest } = filing
  return rest
}

/** Those of this shop, the newest period first. */
export function gstFilings(shop: Shop): GstFiling[] {
  const kept = filings(shop).list({ newestFirst: true })
  if (businessOf(shop).registrationType !== 'regular') return kept.map(sent)
  const known = new Set(kept.map(({ id }) => id))
  const isOpen = (returnType: GstReturn, period: string): boolean =>
    !known.has(filingId(returnType, period)) && !isFiled(shop, returnType, period)
  const open = periodsToFile(shop).flatMap(([period, payable]) =>
    RETURNS.filter((returnType) => isOpen(returnType, period)).map((returnType): GstFiling => ({
      id: filingId(returnType, period),
      returnType,
      period,
      status: 'DRAFT',
      ...payable,
    })),
  )
  return [...open, ...kept.map(sent)]
}

/** What a GSTR-3B tells of each month: its own, and what came after the return of an earlier one was filed. */
function toldBy(shop: Shop, period: string): Record<string, MonthTax> {
  const own = monthNamesOf(period)
  const booked = bookedTax(shop, daysOfPeriod(period))
  const late = movedTax(shop).filter(({ to, toldBy: filing }) => !filing && own.includes(to))
  return Object.fromEntries([
    ...own.map((month) => [month, booked.get(month) ?? NO_TAX]),
    ...late.map(({ from, tax }) => [from, tax]),
  ])
}

/** Takes the figures as the books have them now; later bills change them no more. */
export function prepareFiling(shop: Shop, returnType: GstReturn, period: string): GstFiling {
  const id = filingId(returnType, period)
  checkNotFiled(shop, returnType, period)
  const before = filings(shop).find(id)
  const days = daysOfPeriod(period)
  const { cash, ...payable } = payableOf(shop, days)
  const prepared: Filing = {
    returnType,
    period,
    status: 'REVIEWED',
    arn: null,
    filedAt: null,
    ...payable,
    ...(returnType === 'GSTR3B' && { cash, told: toldBy(shop, period) }),
    preparedAt: shop.db.stamp(),
  }
  if (returnType === 'GSTR3B') {
    const { entries } = toldEntries(shop, days)
    filedEntries(shop).put(id, { entries }, { entries })
  }
  return sent(before ? filings(shop).replace(id, prepared) : filings(shop).add(prepared, id))
}

/** Returns that were filed before it was kept what they tell: they have told whatever the books have by now. */
export function keepToldOfOlder(shop: Shop): void {
  for (const { id, period, told } of filings(shop).list({
    where: { returnType: 'GSTR3B', status: 'FILED' },
  })) {
    if (told) continue
    const days = daysOfPeriod(period)
    const entries = taxEntries(shop, days)
    const booked = bookedTax(shop, days)
    const own = monthNamesOf(period).map((month) => [month, booked.get(month) ?? NO_TAX])
    filedEntries(shop).put(id, { entries }, { entries })
    filings(shop).change(id, { told: Object.fromEntries(own) })
  }
}

export function recordFiled(shop: Shop, id: string, arn: string): GstFiling {
  const filing = filings(shop).find(id)
  if (!filing) return refuse(409, 'NOT_PREPARED', 'Prepare this return first.')
  if (filing.status === 'FILED') {
    return filing.arn === arn
      ? sent(filing)
      : refuse(409, 'RETURN_FILED', 'This return is filed already.')
  }
  checkNotFiled(shop, filing.returnType, filing.period)
  if (!isOver(filing.period, shop.db.now())) {
    refuse(409, 'PERIOD_RUNNING', 'This period is not over yet, so its return cannot be filed.')
  }
  const filed = filings(shop).change(id, { status: 'FILED', arn, filedAt: shop.db.stamp() })
  setOffFiled(shop)
  return sent(filed)
}

export const payableOfFiling = (shop: Shop, id: string): Payable => {
  const filing = gstFilings(shop).find((one) => one.id === id)
  if (!filing) return refuse(404, 'NOT_FOUND', 'GST return not found')
  const { outputTaxPaise, eligibleItcPaise, netPayablePaise } = filing
  return { outputTaxPaise, eligibleItcPaise, netPayablePaise }
}
