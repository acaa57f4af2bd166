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

  // Sold on a phone without a connection, a bill may reach the books after its return went out.
  const period = periodOfMonth(days.from.slice(0, 7), gstFilingFrequency === 'QUARTERLY')
  const preparedAt = filingOf(shop, 'GSTR1', period)?.preparedAt
  if (preparedAt) {
    const late = shop.rows<{ number: string | null }>(
      `SELECT json_extract(data, '$.invoiceNumber') AS number FROM records
       WHERE business_id = :business AND kind = 'invoice' AND created_at > :preparedAt
         AND json_extract(data, '$.status') = 'ISSUED'
         AND date(json_extract(data, '$.invoiceDate'), '+330 minutes') BETWEEN :from AND :to`,
      { preparedAt, ...days },
    )
    if (late.length > 0) {
      warnings.push(
        `Came after this return was prepared: ${named(late.map(({ number }) => number ?? ''))}.`,
      )
    }
  }
  return { blockers, warnings }
}
