import { indiaDay } from '#/billing/indiaDay'
import type { GstReturn } from '#/tax/returns/client'
import { refuse } from '../../frame/refusal'
import type { Records, Saved } from '../../frame/records'
import type { Shop } from '../../frame/shop'
import { DAY_OF_FIRST_BILL } from '../books/heads'
import type { Amount } from '../books/voucher'
import { fiscalYearOf } from '../documents/numbers'
import type { TaxEntry } from './entries'
import type { MonthTax } from './monthTax'
import { daysOfPeriod, monthsOf, quarterOfMonth } from './periods'
import type { Heads } from './setOff'

/** A return in three figures. */
export interface Payable {
  outputTaxPaise: number
  eligibleItcPaise: number
  netPayablePaise: number
}

export interface Filing extends Payable {
  returnType: GstReturn
  period: string
  status: 'REVIEWED' | 'FILED'
  preparedAt: string
  arn: string | null
  filedAt: string | null
  /**
   * What it tells of the documents of each month "2026-07", its own and those whose return was made before they
   * came. What the books have beyond that belongs to the next return. A GSTR-1 tells of sales alone.
   */
  told?: Record<string, MonthTax>
  /** What was paid for it in money. */
  cash?: Heads
  /** How the books set the credit that it used against its tax. */
  creditUsed?: { day: string; amounts: Amount[] } | null
}

/** By return and period: each is prepared once, and filed once. */
export const filings = (shop: Shop): Records<Filing> =>
  shop.records<Filing>('gstFiling', 'GST return')

/** Those that have kept what they tell, be they filed already or not: later bills change them no more. */
export const preparedFilings = (shop: Shop): Saved<Filing>[] =>
  filings(shop)
    .list()
    .filter(({ told }) => told)

/** The documents of a return, by its id: who bought what is asked again when something changes. */
export const filedEntries = (shop: Shop): Records<{ entries: TaxEntry[] }> =>
  shop.records<{ entries: TaxEntry[] }>('gstFilingEntries')

export const filingId = (returnType: GstReturn, period: string): string => `${returnType}-${period}`

export const filingOf = (shop: Shop, returnType: GstReturn, period: string): Saved<Filing> | null =>
  filings(shop).find(filingId(returnType, period))

const isWithTaxOffice = ({ status }: Filing): boolean => status === 'FILED'

/**
 * What a period was filed with: itself, its quarter, or its months one by one, for a shop may change how often it
 * files. Empty while a part of it is open.
 * @param isMeant takes others, too, such as those that are prepared
 */
export function filedWith(
  shop: Shop,
  returnType: GstReturn,
  period: string,
  isMeant: (filing: Filing) => boolean = isWithTaxOffice,
): Saved<Filing>[] {
  const found = new Map<string, Saved<Filing>>()
  for (const { key } of monthsOf(daysOfPeriod(period))) {
    const filing = [key, quarterOfMonth(key)]
      .map((one) => filingOf(shop, returnType, one))
      .find((one) => one && isMeant(one))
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

/** A shop owes no return for the time before its first bill; until there is one, for none that is over. */
export const dayOfFirstBill = (shop: Shop): string =>
  shop.row<{ day: string | null }>(DAY_OF_FIRST_BILL)?.day ?? indiaDay(shop.db.now())

/** When the last of the sales returns was prepared that were filed for the time before a day. */
export const lastPreparedBefore = (shop: Shop, day: string): string | undefined =>
  filings(shop)
    .list({ where: { returnType: 'GSTR1', status: 'FILED' } })
    .filter(({ period }) => daysOfPeriod(period).to < day)
    .map(({ preparedAt }) => preparedAt)
    .toSorted()
    .at(-1)
