import { gstinProblem } from '#/billing/gstin'
import { addDays } from '#/billing/lawDays'
import { formatPaise } from '#/billing/units'
import type { Shop } from '../../frame/shop'
import { taxedIncome } from '../books/books'
import { type Days, FIRST_DAY, type Sold } from '../books/voucher'
import { businessOf } from '../business'
import { documentsOf } from './documents'
import { filingOf, isFiled, lastPreparedBefore } from './filings'
import { periodOfMonth } from './periods'

const FIRST = 5

/** The first few by name: an accountant has to find them. */
const named = (names: readonly string[]): string =>
  names.length > FIRST
    ? `${names.slice(0, FIRST).join(', ')} and ${names.length - FIRST} more`
    : names.join(', ')

/** What keeps a return from being taken by the portal, and what somebody should look at first. */
export function warningsOf(
  shop: Shop,
  days: Days,
  lines: readonly Sold[],
): { blockers: string[]; warnings: string[] } {
  const [blockers, warnings]: [string[], string[]] = [[], []]
  const { gstin, gstFilingFrequency } = businessOf(shop)
  if (!gstin) blockers.push('The shop has no GSTIN. Add it in the business details.')

  const documents = documentsOf(lines)
  const wrong = documents.filter((one) => one.gstin && gstinProblem(one.gstin))
  if (wrong.length > 0) {
    blockers.push(
      `The buyer's GSTIN is wrong on ${named(wrong.map(({ number }) => number ?? ''))}.`,
    )
  }
  const codeless = new Set<string>()
  for (const { hsnCode, onBehalf, isLiquor, name } of lines) {
    if (!hsnCode && !onBehalf && !isLiquor) codeless.add(name)
  }
  if (codeless.size > 0) blockers.push(`No HSN code for ${named([...codeless])}.`)

  const income = [...taxedIncome(shop, days)].map(
    ({ name, taxablePaise }) => `${name || 'Other income'} (${formatPaise(taxablePaise)})`,
  )
  if (income.length > 0) {
    warnings.push(
      `No HSN code, so missing in the HSN summary: ${named(income)}. Add them to it on the portal.`,
    )
  }

  const period = periodOfMonth(days.from.slice(0, 7), gstFilingFrequency === 'QUARTERLY')
  const own = newsSince(shop, days, filingOf(shop, 'GSTR1', period)?.preparedAt)
  if (own.late.length > 0) warnings.push(`Came after this return was prepared: ${named(own.late)}.`)
  if (own.changed.length > 0) {
    warnings.push(`Changed after this return was prepared: ${named(own.changed)}.`)
  }
  const earlier = newsOfFiled(shop, days)
  if (earlier.late.length > 0) {
    warnings.push(
      `Came after the return of their own month was filed: ${named(earlier.late)}. Add them to this one on the portal.`,
    )
  }
  if (earlier.changed.length > 0) {
    warnings.push(
      `Changed after the return of their own month was filed: ${named(earlier.changed)}. Amend them in this one on the portal.`,
    )
  }
  return { blockers, warnings }
}

interface News {
  late: string[]
  changed: string[]
}

/** Bills that a return does not have as they are now. */
function newsSince(
  shop: Shop,
  days: Days,
  preparedAt: string | undefined,
  isOf: (day: string) => boolean = () => true,
): News {
  if (!preparedAt) return { late: [], changed: [] }
  const rows = shop.rows<{ number: string | null; day: string; isLate: 0 | 1 }>(
    `WITH version AS MATERIALIZED (
       SELECT json_extract(data, '$.documentId') AS id, data FROM records
       WHERE business_id = :business AND kind = 'documentVersion' AND created_at > :preparedAt
         AND json_extract(data, '$.kind') = 'invoice'),
     bill AS (
       SELECT id, json_extract(data, '$.invoiceNumber') AS number,
         json_extract(data, '$.status') AS status,
         date(json_extract(data, '$.invoiceDate'), '+330 minutes') AS day,
         created_at > :preparedAt OR id IN (
           SELECT id FROM version WHERE json_extract(data, '$.action') = 'original') AS isLate
       FROM records WHERE business_id = :business AND kind = 'invoice' AND updated_at > :preparedAt)
     SELECT number, day, isLate FROM bill
     WHERE day BETWEEN :from AND :to AND iif(isLate, status = 'ISSUED', id IN (
       SELECT version.id FROM version, json_each(data, '$.changes') AS change
       WHERE json_extract(change.value, '$.field')
         IN ('status', 'contactId', 'taxableAmountPaise', 'totalTaxPaise')))`,
    { preparedAt, ...days },
  )
  const numbers = (late: 0 | 1): string[] =>
    rows.flatMap(({ number, day, isLate }) => (isLate === late && isOf(day) ? (number ?? '') : []))
  // Sold on a phone without a connection, a bill may reach the books after its return went out.
  return { late: numbers(1), changed: numbers(0) }
}

/**
 * The same for the months before, whose returns are with the tax office: what came since the last of them was
 * prepared has to be told with this one, or nobody ever pays its tax.
 */
function newsOfFiled(shop: Shop, { from }: Days): News {
  const to = addDays(from, -1) ?? from
  return newsSince(shop, { from: FIRST_DAY, to }, lastPreparedBefore(shop, from), (day) =>
    isFiled(shop, 'GSTR1', periodOfMonth(day.slice(0, 7), false)),
  )
}
