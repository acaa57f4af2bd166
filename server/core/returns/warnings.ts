import { gstinProblem } from '#/billing/gstin'
import { addDays } from '#/billing/lawDays'
import { formatPaise } from '#/billing/units'
import type { Shop } from '../../frame/shop'
import { type Days, FIRST_DAY, isWithin, type Sold } from '../books/voucher'
import { businessOf, filingGstin } from '../business/business'
import { counting, expenses } from '../expenses/entries'
import { taxedTwice } from '../orders/moneyForBills'
import { documentsOf, type ReturnDocument } from './documents'
import { filingOf, isFiled, lastPreparedBefore } from './filings'
import { untoldWarning } from './gstr3b'
import { gstr1Income } from './lateSales'
import { newsSince } from './news'
import { filedPeriodOf, periodOfMonth } from './periods'

const FIRST = 5

/** The first few by name: an accountant has to find them. */
const named = (names: readonly string[]): string =>
  names.length > FIRST
    ? `${names.slice(0, FIRST).join(', ')} and ${names.length - FIRST} more`
    : names.join(', ')

/** What keeps the portal from taking a return. */
export function blockersOf(shop: Shop, lines: readonly Sold[]): string[] {
  const blockers: string[] = []
  if (!filingGstin(businessOf(shop), FIRST_DAY))
    blockers.push('The shop has no GSTIN. Add it in the business details.')

  const documents = documentsOf(lines)
  const wrong = documents.filter((one) => one.gstin && gstinProblem(one.gstin))
  if (wrong.length > 0) {
    blockers.push(
      `The buyer's GSTIN is wrong on ${named(wrong.map(({ number }) => number ?? ''))}.`,
    )
  }
  const unpaid = documents.filter(
    ({ reverseCharge, gstin: buyer, ecoGstin, rates }) =>
      reverseCharge && !buyer && !ecoGstin && rates.length > 0,
  )
  if (unpaid.length > 0) {
    blockers.push(
      `Nobody pays the GST of ${named(unpaid.map(({ number }) => number ?? ''))}: it is under reverse charge, and the buyer has no GSTIN. Take the reverse charge off, or add the GSTIN.`,
    )
  }
  const codeless = new Set<string>()
  for (const { hsnCode, onBehalf, isLiquor, name } of lines) {
    if (!hsnCode && !onBehalf && !isLiquor) codeless.add(name)
  }
  if (codeless.size > 0) blockers.push(`No HSN code for ${named([...codeless])}.`)
  return blockers
}

type ToRegistered = Pick<ReturnDocument, 'gstin' | 'partyName'>

/** Who was billed and has charged GST on an expense: perhaps a marketplace, whose buyers the return has to tell. */
function chargedByBuyers(shop: Shop, days: Days, bills: readonly ToRegistered[]): string[] {
  const charged = new Set(
    counting(expenses(shop)).flatMap(({ day, gstPaise, vendorGstin }) =>
      gstPaise > 0 && vendorGstin && isWithin(day, days) ? vendorGstin : [],
    ),
  )
  const buyers = bills.filter(({ gstin }) => gstin && charged.has(gstin))
  return [...new Map(buyers.map(({ gstin, partyName }) => [gstin, partyName])).values()]
}

/**
 * What somebody should look at before a return is filed.
 * @param toRegistered the bills of these days to buyers with a GSTIN
 */
export function warningsOf(
  shop: Shop,
  days: Days,
  isBlocked: boolean,
  toRegistered: readonly ToRegistered[] = [],
): string[] {
  const untold = untoldWarning(shop, days)
  const warnings = untold ? [untold] : []
  const income = gstr1Income(shop, days).map(
    ({ name, taxablePaise }) => `${name || 'Other income'} (${formatPaise(taxablePaise)})`,
  )
  if (income.length > 0) {
    warnings.push(
      `No HSN code, so missing in the HSN summary: ${named(income)}. Add them to it on the portal.`,
    )
  }

  const buyers = chargedByBuyers(shop, days, toRegistered)
  if (buyers.length > 0) {
    warnings.push(
      `${named(buyers)} bought from you and charged you a fee. If that is an online marketplace, make the bills for what it sold out to a customer without GSTIN, in the buyer's state, and add Table 14 on the portal.`,
    )
  }

  const twice = taxedTwice(shop, days.to)
  if (twice.length > 0) {
    warnings.push(
      `An advance is not applied yet, so its GST is counted twice: ${named(twice)}. Open the bill and apply the advance.`,
    )
  }

  const period = filedPeriodOf(businessOf(shop), days.from.slice(0, 7))
  const filing = filingOf(shop, 'GSTR1', period)
  const own = newsOf(shop, days, filing?.preparedAt)
  const isOpen = filing?.status === 'REVIEWED'
  if (isOpen && isBlocked) {
    warnings.push('Put right what stands above, and then prepare this return again.')
  }
  if (own.late.length > 0) {
    const late = named(own.late)
    warnings.push(
      isOpen
        ? `Came after this return was prepared: ${late}. Prepare again to take them in.`
        : `Came after this return was prepared: ${late}.`,
    )
  }
  if (own.changed.length > 0) {
    const changed = named(own.changed)
    warnings.push(
      isOpen
        ? `Changed after this return was prepared: ${changed}. Prepare again to take them in.`
        : `Changed after this return was prepared: ${changed}.`,
    )
  }
  const earlier = changedOfFiled(shop, days)
  if (earlier.length > 0) {
    warnings.push(
      `Changed after the return of their own month was filed: ${named(earlier)}. Amend them in this one on the portal.`,
    )
  }
  return warnings
}

interface News {
  late: string[]
  changed: string[]
}

/** Bills that a return does not have as they are now. */
function newsOf(shop: Shop, days: Days, preparedAt: string | undefined): News {
  const all = preparedAt ? newsSince(shop, days, preparedAt) : []
  const bills = all.filter(({ isCancelled }) => !isCancelled)
  const numbers = (isLate: boolean): string[] =>
    bills.flatMap((bill) => (bill.isLate === isLate ? (bill.number ?? '') : []))
  return { late: numbers(true), changed: numbers(false) }
}

/** The months before, whose returns are with the tax office: what came since is told with this one by itself. */
function changedOfFiled(shop: Shop, { from }: Days): string[] {
  const preparedAt = lastPreparedBefore(shop, from)
  const to = addDays(from, -1) ?? from
  return (preparedAt ? newsSince(shop, { from: FIRST_DAY, to }, preparedAt) : []).flatMap((bill) =>
    !bill.isLate && isFiled(shop, 'GSTR1', periodOfMonth(bill.day.slice(0, 7), false))
      ? (bill.number ?? '')
      : [],
  )
}
