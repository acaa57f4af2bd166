import { INDIA_OFFSET_MS } from '#/billing/indiaDay'
import type { GstFiling, GstReturn } from '#/tax/returns/client'
import { refuse } from '../../frame/refusal'
import type { Saved } from '../../frame/records'
import type { Shop } from '../../frame/shop'
import { businessOf, wasRegistered } from '../business/business'
import { payableByPeriod } from './creditLeft'
import { loseCredit } from './creditLost'
import { setOffFiled } from './creditUsed'
import { sideOf, type TaxEntry, taxEntries } from './entries'
import {
  checkNotFiled,
  dayOfFirstBill,
  filedEntries,
  type Filing,
  filingId,
  filings,
  isFiled,
  type Payable,
  preparedFilings,
} from './filings'
import { payableOf } from './gstr3b'
import { lateSales } from './lateSales'
import { bookedTax, NO_TAX, partOf, plus, type Side } from './monthTax'
import { toldBy, toldEntries } from './moved'
import { daysOfPeriod, filedPeriodOf, isOver, monthNamesOf } from './periods'
import { forgetSales, hasKeptSales, keepSales } from './salesReturn'

const RETURNS: readonly GstReturn[] = ['GSTR1', 'GSTR3B']

export const NOTHING_OWED: Payable = { outputTaxPaise: 0, eligibleItcPaise: 0, netPayablePaise: 0 }

/** Every period that is over and has documents, and the last one if the shop had begun to sell; the newest first. */
function periodsToFile(shop: Shop): [string, Payable][] {
  const business = businessOf(shop)
  const now = shop.db.now()
  const today = new Date(now + INDIA_OFFSET_MS)
  const lastPeriod = [1, 2, 3]
    .map((ago) => new Date(Date.UTC(today.getUTCFullYear(), today.getUTCMonth() - ago, 1)))
    .map((month) => filedPeriodOf(business, month.toISOString().slice(0, 7)))
    .find((period) => isOver(period, now))
  const periods = payableByPeriod(shop, (month) => filedPeriodOf(business, month))
  if (lastPeriod && !periods.has(lastPeriod)) periods.set(lastPeriod, NOTHING_OWED)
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

type Prepared = Saved<Filing>

/** As if it had not been prepared: its documents go back to the months that are open. */
function putAside(shop: Shop, filing: Prepared): void {
  const { told: _, cash: _cash, ...open } = filing
  filings(shop).replace(filing.id, open)
  if (filing.returnType === 'GSTR1') forgetSales(shop, filing.id)
}

const entriesOfSide = (entries: readonly TaxEntry[], side: Side): TaxEntry[] =>
  entries.filter(({ table }) => sideOf(table) === side)

/** Those of this kind that are prepared, not filed, and tell of one of these months. */
const preparedWith = (shop: Shop, returnType: GstReturn, months: readonly string[]): Prepared[] =>
  preparedFilings(shop)
    .filter(
      ({ told, status, ...filing }) =>
        filing.returnType === returnType &&
        status === 'REVIEWED' &&
        months.some((month) => told?.[month]),
    )
    .toSorted((a, b) => (daysOfPeriod(a.period).from < daysOfPeriod(b.period).from ? -1 : 1))

/** What a GSTR-1 tells of each month, and its documents. */
function keepToldSales(shop: Shop, { id, period }: Prepared): Prepared {
  const { entries: all } = toldEntries(shop, daysOfPeriod(period), 'GSTR1')
  const entries = entriesOfSide(all, 'sold')
  const told = Object.entries(toldBy(shop, period, 'GSTR1')).map(
    ([month, tax]) => [month, partOf(tax, 'sold')] as const,
  )
  filedEntries(shop).put(id, { entries }, { entries })
  return filings(shop).change(id, { told: Object.fromEntries(told) })
}

/** The rows and the file as the books have them now. */
function keepGstr1(shop: Shop, filing: Prepared): Prepared {
  const { id, period } = filing
  keepSales(shop, period)
  // Its three figures are the day's, too, whatever the other return was prepared with.
  const others = preparedWith(shop, 'GSTR3B', monthNamesOf(period))
  for (const other of others) putAside(shop, other)
  const { cash: _, ...payable } = payableOf(shop, daysOfPeriod(period))
  for (const other of others) filings(shop).replace(other.id, other)
  filings(shop).change(id, payable)
  return keepToldSales(shop, filing)
}

/** @param before when it was prepared already, and only the sales were told anew: its purchases stay */
function keepGstr3b(shop: Shop, { id, period }: Prepared, before?: Prepared): Prepared {
  const days = daysOfPeriod(period)
  let { entries } = toldEntries(shop, days)
  let told = toldBy(shop, period, 'GSTR3B')
  if (before?.told) {
    const bought = entriesOfSide(filedEntries(shop).find(id)?.entries ?? [], 'bought')
    entries = [...entriesOfSide(entries, 'sold'), ...bought]
    const months = new Set([...Object.keys(told), ...Object.keys(before.told)])
    told = Object.fromEntries(
      Array.from(months, (month) => [
        month,
        plus(
          partOf(told[month] ?? NO_TAX, 'sold'),
          partOf(before.told?.[month] ?? NO_TAX, 'bought'),
        ),
      ]),
    )
  }
  filedEntries(shop).put(id, { entries }, { entries })
  filings(shop).change(id, { told })
  return filings(shop).change(id, payableOf(shop, days))
}

/** Takes the figures as the books have them now; later bills change them no more. */
export function prepareFiling(asker: Shop, returnType: GstReturn, period: string): GstFiling {
  // Whoever prepares it may see a part of the sales: the return has all of them.
  const shop = asker.whole
  const id = filingId(returnType, period)
  checkNotFiled(shop, returnType, period)
  const start: Filing = {
    returnType,
    period,
    status: 'REVIEWED',
    arn: null,
    filedAt: null,
    ...NOTHING_OWED,
    preparedAt: shop.db.stamp(),
  }
  const before = filings(shop).find(id)
  const open = before ? filings(shop).replace(id, start) : filings(shop).add(start, id)
  const keep = returnType === 'GSTR1' ? keepGstr1 : keepGstr3b
  // What this one missed before stands in the next: there it would be told a second time.
  const own = monthNamesOf(period)
  const others = preparedWith(shop, returnType, own)
  for (const other of others) putAside(shop, other)
  const prepared = keep(shop, open)
  for (const other of others) {
    // Its quarter, or a month of it, from when the shop filed as often as that: it takes their place.
    const isSame = monthNamesOf(other.period).some((month) => own.includes(month))
    if (!isSame) prepareFiling(shop, returnType, other.period)
  }
  return sent(prepared)
}

/**
 * Returns that were filed before it was kept what they tell: they have told whatever the books have by now. One
 * GSTR-1 at a time, for each reads all bills of its period.
 */
export function keepToldOfOlder(shop: Shop): void {
  const filed = filings(shop).list({ where: { status: 'FILED' } })
  for (const { id, period, returnType, told } of filed) {
    if (told || returnType !== 'GSTR3B') continue
    const days = daysOfPeriod(period)
    const entries = taxEntries(shop, days)
    const booked = bookedTax(shop, days)
    const own = monthNamesOf(period).map((month) => [month, booked.get(month) ?? NO_TAX])
    filedEntries(shop).put(id, { entries }, { entries })
    filings(shop).change(id, { told: Object.fromEntries(own) })
  }
  const older = filed.find(
    ({ id, returnType, told }) => returnType === 'GSTR1' && !told && !hasKeptSales(shop, id),
  )
  if (!older) return
  keepSales(shop, older.period)
  // With sales that came since, the books of today are not what it told: its GSTR-3B goes on reading them.
  const { lacking } = lateSales(shop, daysOfPeriod(older.period))
  if (lacking.every(({ isCancelled }) => isCancelled)) keepToldSales(shop, older)
}

export function recordFiled(asker: Shop, id: string, arn: string): GstFiling {
  const shop = asker.whole
  const filing = filings(shop).find(id)
  if (!filing) return refuse(409, 'NOT_PREPARED', 'Prepare this return first.')
  const { status, returnType, period, told } = filing
  if (status === 'FILED') {
    return filing.arn === arn
      ? sent(filing)
      : refuse(409, 'RETURN_FILED', 'This return is filed already.')
  }
  checkNotFiled(shop, returnType, period)
  if (!isOver(period, shop.db.now())) {
    refuse(409, 'PERIOD_RUNNING', 'This period is not over yet, so its return cannot be filed.')
  }
  // One from before it was kept was shown, and its file made, by the books of the day.
  if (!told) prepareFiling(shop, returnType, period)
  const filed = filings(shop).change(id, { status: 'FILED', arn, filedAt: shop.db.stamp() })
  if (returnType === 'GSTR1') {
    const followers = preparedWith(shop, 'GSTR3B', monthNamesOf(period))
    for (const other of followers) putAside(shop, other)
    for (const other of followers) keepGstr3b(shop, other, other)
  }
  setOffFiled(shop)
  loseCredit(shop)
  return sent(filed)
}

export const payableOfFiling = (shop: Shop, id: string): Payable => {
  const filing = gstFilings(shop).find((one) => one.id === id)
  if (!filing) return refuse(404, 'NOT_FOUND', 'GST return not found')
  const { outputTaxPaise, eligibleItcPaise, netPayablePaise } = filing
  return { outputTaxPaise, eligibleItcPaise, netPayablePaise }
}
