import { indiaDay } from '#/billing/indiaDay'
import { gstr3bTable } from '#/books/reports/rules/gstTables'
import {
  type FileFormat,
  type RenderBody,
  renderBody,
  stampTable,
} from '#/books/reports/rules/reportTable'
import { refuse } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'
import { tallyMasters, tallyVouchers } from '../books/tally'
import type { Days } from '../books/voucher'
import { daysOfYear, yearUpTo } from '../books/years'
import { businessOf, wasRegistered } from '../business/business'
import { fiscalYearOf } from '../documents/numbers'
import { STATEMENTS, type StatementName, statementTable } from '../reports/statementFiles'
import { ofShop, tableFile } from '../reports/tableFile'
import { dayOfFirstBill } from '../returns/filings'
import { gstr3bOf } from '../returns/gstr3b'
import { daysOfMonth, daysOfPeriod, filedPeriodOf, monthsOf } from '../returns/periods'
import { salesReturn } from '../returns/salesReturn'

interface Year {
  /** "2026-27". */
  label: string
  /** "2026-12", the newest first. */
  months: string[]
}

const today = (shop: Shop): string => indiaDay(shop.db.now())

/** The financial years since there was a shop, or a bill, the newest first, with their months. */
export function yearsOfBooks(shop: Shop): Year[] {
  const years: Year[] = []
  const [first = today(shop)] = [dayOfFirstBill(shop), indiaDay(businessOf(shop).createdAt)].sort()
  let { from } = yearUpTo(first)
  while (from <= today(shop)) {
    const label = fiscalYearOf(from)
    const { to } = daysOfYear(label)!
    const months = monthsOf({ from, to: to < today(shop) ? to : today(shop) })
    years.unshift({ label, months: months.map(({ days }) => days.from.slice(0, 7)).toReversed() })
    from = `${Number(from.slice(0, 4)) + 1}-04-01`
  }
  return years
}

/** A year is marked: "2011-12" is a month, too. */
export const yearKey = (label: string): string => `FY${label}`

/** The month before this one, which is what an accountant works on; in a new shop this one. */
export function usualPeriod(shop: Shop): string {
  const [now = '', before] = yearsOfBooks(shop).flatMap(({ months }) => months)
  return before ?? now
}

/** The days of a chosen month or year, up to today; null for anything else. */
export function daysChosen(shop: Shop, period: string): Days | null {
  const year = yearsOfBooks(shop).find(
    ({ label, months }) => yearKey(label) === period || months.includes(period),
  )
  if (!year) return null
  const days = yearKey(year.label) === period ? daysOfYear(year.label)! : daysOfMonth(period)
  return { from: days.from, to: days.to < today(shop) ? days.to : today(shop) }
}

/** The sales returns of these days, as the shop files them; none where it files none. */
export function returnsIn(shop: Shop, days: Days): string[] {
  const business = businessOf(shop)
  if (!wasRegistered(business, 'regular', days)) return []
  return [
    ...new Set(monthsOf(days).map((month) => filedPeriodOf(business, month.days.from.slice(0, 7)))),
  ]
}

export interface Asked {
  book: string
  /** Of a sales return the period as it is filed: "122026". */
  period: string
  format: FileFormat
}

const isStatement = (book: string): book is StatementName =>
  STATEMENTS.some((statement) => statement === book)

const named = (body: BodyInit | null, type: string, name: string): Response =>
  new Response(body, {
    headers: { 'Content-Type': type, 'Content-Disposition': `attachment; filename="${name}"` },
  })

/** In English, as accountants get their statements. */
function tableOf(shop: Shop, book: string, days: Days, format: FileFormat): RenderBody {
  if (isStatement(book)) return statementTable(shop, book, days, format)
  if (book !== 'gstr-3b') return refuse(404, 'NOT_FOUND', 'There is no such book.')
  const english = (text: string) => text
  const table = gstr3bTable(gstr3bOf(shop, days), `${days.from} to ${days.to}`, english)
  return renderBody(stampTable(table, english), format)
}

/** One of the books as a file, with its name. */
export async function bookFile(shop: Shop, { book, period, format }: Asked) {
  if (book === 'gstr-1') {
    const name = `GSTR1_DRAFT-FOR-CA_${period}.json`
    const { file } = salesReturn(shop, daysOfPeriod(period))
    return { name, file: named(JSON.stringify(file), 'application/json', name) }
  }
  const days =
    daysChosen(shop, period) ?? refuse(400, 'BAD_PERIOD', 'That is not a month of these books.')
  const xml = async (text: string | Promise<string>) => {
    const name = `tally-${book}-${period}.xml`
    return { name, file: named(await text, 'application/xml; charset=utf-8', name) }
  }
  if (book === 'masters') return xml(tallyMasters(shop))
  if (book === 'vouchers') return xml(tallyVouchers(shop, days))
  const made = await tableFile(ofShop(shop, tableOf(shop, book, days, format)))
  const name = `${book}-${period}.${format}`
  return { name, file: named(made.body, made.headers.get('Content-Type') ?? '', name) }
}
