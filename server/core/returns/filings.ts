import type { GstFiling, GstReturn } from '#/tax/returns/client'
import { refuse } from '../../frame/refusal'
import type { Records, Saved } from '../../frame/records'
import type { Shop } from '../../frame/shop'
import { ALL_DAYS } from '../books/voucher'
import { businessOf, wasRegistered } from '../business'
import { figuresBy, WITH_GST } from '../figures/figures'
import { fiscalYearOf } from '../numbers'
import { added, paidBack, sumOf, taxOf } from './creditLeft'
import { type Payable, payableOf } from './gstr3b'
import { daysOfPeriod, isOver, monthsOf, periodOfMonth, quarterOfMonth } from './periods'
import { type Heads, NOTHING, setOff } from './setOff'

const RETURNS: readonly GstReturn[] = ['GSTR1', 'GSTR3B']

interface Filing extends Payable {
  returnType: GstReturn
  period: string
  status: 'REVIEWED' | 'FILED'
  preparedAt: string
  arn: string | null
  filedAt: string | null
}

/** By return and period: each is prepared once, and filed once. */
const filings = (shop: Shop): Records<Filing> => shop.records<Filing>('gstFiling', 'GST return')

const idOf = (returnType: GstReturn, period: string): string => `${returnType}-${period}`

export const filingOf = (shop: Shop, returnType: GstReturn, period: string): Saved<Filing> | null =>
  filings(shop).find(idOf(returnType, period))

/**
 * What a period was filed with: itself, its quarter, or its months one by one, for a shop may change how often it
 * files. Empty while a part of it is open.
 */
export function filedWith(shop: Shop, returnType: GstReturn, period: string): Saved<Filing>[] {
  const found = new Map<string, Saved<Filing>>()
  for (const { key } of monthsOf(daysOfPeriod(period))) {
    const filing = [key, quarterOfMonth(key)]
      .map((one) => filingOf(shop, returnType, one))
      .find((one) => one?.status === 'FILED')
    if (!filing) return []
    found.set(filing.id, filing)
  }
  return [...found.values()]
}

/** Whether a return was filed, for everything that asks: the calendar, late fees, supplier bills. */
export const isFiled = (shop: Shop, returnType: GstReturn, period: string): boolean =>
  filedWith(shop, returnType, period).length > 0

/** No month goes to the tax office twice. */
export function checkNotFiled(shop: Shop, returnType: GstReturn, period: string): void {
  if (monthsOf(daysOfPeriod(period)).some(({ key }) => isFiled(shop, returnType, key))) {
    refuse(409, 'RETURN_FILED', 'This return is filed already.')
  }
}

/** Whether a return that lists the numbers of a financial year is with the tax office. */
export const hasFiledNumbersOf = (shop: Shop, fiscalYear: string): boolean =>
  filings(shop)
    .list({ where: { returnType: 'GSTR1', status: 'FILED' } })
    .some(({ period }) => fiscalYearOf(daysOfPeriod(period).from) === fiscalYear)

/** When the last of the sales returns was prepared that were filed for the time before a day. */
export const lastPreparedBefore = (shop: Shop, day: string): string | undefined =>
  filings(shop)
    .list({ where: { returnType: 'GSTR1', status: 'FILED' } })
    .filter(({ period }) => daysOfPeriod(period).to < day)
    .map(({ preparedAt }) => preparedAt)
    .toSorted()
    .at(-1)

interface Taxed {
  owed: Heads
  credit: Heads
  reverseChargePaise: number
}

const together = (a: Taxed, b: Taxed): Taxed => ({
  owed: added(a.owed, b.owed),
  credit: added(a.credit, b.credit),
  reverseChargePaise: a.reverseChargePaise + b.reverseChargePaise,
})

/**
 * What each period comes to that has documents, the oldest first, all in one go. Each leaves its credit to
 * the next.
 */
export function payableByPeriod(shop: Shop, isQuarterly: boolean): Map<string, Payable> {
  const months = [...figuresBy(shop, ALL_DAYS, 'month', WITH_GST)].toSorted(([a], [b]) =>
    a < b ? -1 : 1,
  )
  const periods = new Map<string, Taxed>()
  for (const [month, figures] of months) {
    const { billCount, inputGstPaise, reverseChargePaise } = figures
    if (billCount === 0 && inputGstPaise === 0 && reverseChargePaise === 0) continue
    const period = periodOfMonth(month, isQuarterly)
    const taxed = { ...taxOf(figures), reverseChargePaise }
    const sofar = periods.get(period)
    periods.set(period, sofar ? together(sofar, taxed) : taxed)
  }
  let left = NOTHING
  return new Map(
    Array.from(periods, ([period, { owed, credit, reverseChargePaise }]) => {
      const available = added(added(credit, paidBack(shop, daysOfPeriod(period))), left)
      const after = setOff(owed, available)
      left = after.left
      return [
        period,
        {
          outputTaxPaise: sumOf(owed) + reverseChargePaise,
          eligibleItcPaise: sumOf(available),
          netPayablePaise: sumOf(after.cash) + reverseChargePaise,
        },
      ]
    }),
  )
}

export const NO_TAX: Payable = { outputTaxPaise: 0, eligibleItcPaise: 0, netPayablePaise: 0 }

/** Every period that is over and has documents, and the last one in any case; the newest first. */
function periodsToFile(shop: Shop): [string, Payable][] {
  const business = businessOf(shop)
  const isQuarterly = business.gstFilingFrequency === 'QUARTERLY'
  const now = shop.db.now()
  const today = new Date(now + 330 * 60_000)
  const monthsAgo = isQuarterly ? 3 : 1
  const last = new Date(Date.UTC(today.getUTCFullYear(), today.getUTCMonth() - monthsAgo, 1))
  const lastPeriod = periodOfMonth(last.toISOString().slice(0, 7), isQuarterly)
  const periods = payableByPeriod(shop, isQuarterly)
  if (!periods.has(lastPeriod)) periods.set(lastPeriod, NO_TAX)
  return [...periods]
    .filter(
      ([period]) => isOver(period, now) && wasRegistered(business, 'regular', daysOfPeriod(period)),
    )
    .toReversed()
}

const sent = (filing: Saved<Filing>): GstFiling => filing

/** Those of this shop, the newest period first. */
export function gstFilings(shop: Shop): GstFiling[] {
  const kept = filings(shop).list({ newestFirst: true })
  if (businessOf(shop).registrationType !== 'regular') return kept.map(sent)
  const known = new Set(kept.map(({ id }) => id))
  const isOpen = (returnType: GstReturn, period: string): boolean =>
    !known.has(idOf(returnType, period)) && !isFiled(shop, returnType, period)
  const open = periodsToFile(shop).flatMap(([period, payable]) =>
    RETURNS.filter((returnType) => isOpen(returnType, period)).map((returnType): GstFiling => ({
      id: idOf(returnType, period),
      returnType,
      period,
      status: 'DRAFT',
      ...payable,
    })),
  )
  return [...open, ...kept.map(sent)]
}

/** Takes the figures as the books have them now; later bills change them no more. */
export function prepareFiling(shop: Shop, returnType: GstReturn, period: string): GstFiling {
  const id = idOf(returnType, period)
  checkNotFiled(shop, returnType, period)
  const before = filings(shop).find(id)
  const prepared: Filing = {
    returnType,
    period,
    status: 'REVIEWED',
    arn: null,
    filedAt: null,
    ...payableOf(shop, daysOfPeriod(period)),
    preparedAt: shop.db.stamp(),
  }
  return sent(before ? filings(shop).replace(id, prepared) : filings(shop).add(prepared, id))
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
  return sent(filings(shop).change(id, { status: 'FILED', arn, filedAt: shop.db.stamp() }))
}

export const payableOfFiling = (shop: Shop, id: string): Payable => {
  const filing = gstFilings(shop).find((one) => one.id === id)
  if (!filing) return refuse(404, 'NOT_FOUND', 'GST return not found')
  const { outputTaxPaise, eligibleItcPaise, netPayablePaise } = filing
  return { outputTaxPaise, eligibleItcPaise, netPayablePaise }
}
