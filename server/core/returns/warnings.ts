import { gstinProblem } from '../../../src/billing/gstin'
import type { Shop } from '../../frame/shop'
import type { Days } from '../books/voucher'
import { businessOf } from '../business'
import { soldLines } from '../books/books'
import { documentsOf } from './documents'
import { filingOf } from './filings'
import { periodOfMonth } from './periods'

const FIRST = 5

/** The first few by name: an accountant has to find them. */
const named = (names: readonly string[]): string =>
  names.length > FIRST
    ? `${names.slice(0, FIRST).join(', ')} and ${names.length - FIRST} more`
    : names.join(', ')

/** What keeps a return from being taken by the portal, and what somebody should look at first. */
export function warningsOf(shop: Shop, days: Days): { blockers: string[]; warnings: string[] } {
  const [blockers, warnings]: [string[], string[]] = [[], []]
  const { gstin, gstFilingFrequency } = businessOf(shop)
  if (!gstin) blockers.push('The shop has no GSTIN. Add it in the business details.')

  const documents = documentsOf(shop, days)
  const wrong = documents.filter((one) => one.gstin && gstinProblem(one.gstin))
  if (wrong.length > 0) {
    blockers.push(
      `The buyer's GSTIN is wrong on ${named(wrong.map(({ number }) => number ?? ''))}.`,
    )
  }
  const codeless = new Set<string>()
  for (const { hsnCode, onBehalf, isLiquor, name } of soldLines(shop, days)) {
    if (!hsnCode && !onBehalf && !isLiquor) codeless.add(name)
  }
  if (codeless.size > 0) blockers.push(`No HSN code for ${named([...codeless])}.`)

  const { late, changed } = sincePrepared(shop, days, gstFilingFrequency === 'QUARTERLY')
  if (late.length > 0) warnings.push(`Came after this return was prepared: ${named(late)}.`)
  if (changed.length > 0) {
    warnings.push(`Changed after this return was prepared: ${named(changed)}.`)
  }
  return { blockers, warnings }
}

const BILL_OF_DAYS = `bill.business_id = :business AND bill.kind = 'invoice'
  AND date(json_extract(bill.data, '$.invoiceDate'), '+330 minutes') BETWEEN :from AND :to`

/** Bills that a return does not have as they are now. */
function sincePrepared(shop: Shop, days: Days, isQuarterly: boolean) {
  const period = periodOfMonth(days.from.slice(0, 7), isQuarterly)
  const preparedAt = filingOf(shop, 'GSTR1', period)?.preparedAt
  if (!preparedAt) return { late: [], changed: [] }
  const numbers = (sql: string): string[] =>
    shop
      .rows<{ number: string | null }>(
        `SELECT json_extract(bill.data, '$.invoiceNumber') AS number FROM records AS bill
         WHERE ${BILL_OF_DAYS} AND ${sql}`,
        { preparedAt, ...days },
      )
      .map(({ number }) => number ?? '')
  return {
    // Sold on a phone without a connection, a bill may reach the books after its return went out.
    late: numbers(
      `bill.created_at > :preparedAt AND json_extract(bill.data, '$.status') = 'ISSUED'`,
    ),
    changed: numbers(
      `bill.created_at <= :preparedAt AND bill.id IN (
         SELECT json_extract(data, '$.documentId')
         FROM records, json_each(data, '$.changes') AS change
         WHERE business_id = :business AND kind = 'documentVersion' AND created_at > :preparedAt
           AND json_extract(data, '$.kind') = 'invoice'
           AND json_extract(change.value, '$.field')
             IN ('status', 'contactId', 'taxableAmountPaise', 'totalTaxPaise'))`,
    ),
  }
}
