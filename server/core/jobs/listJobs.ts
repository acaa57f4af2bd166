/*
 * Answers one page of jobs with SQL over the JSON kept in each record, together with a count of
 * open jobs by status. The query is first turned into conditions and bound values, and the same
 * pair feeds both the total and the page, so the two agree. The SQL pieces are shared text: each
 * expects the jobs table under the alias job and a bound :business. What a customer still owes is
 * not in the SQL but worked out afterwards for the rows of the page.
 */
import type { JobListItem } from '#/desks/jobs/rules/jobOrder'
import { JOB_OPEN } from '#/desks/jobs/rules/jobSteps'
import type { Values } from '../../frame/database'
import { pageAt } from '../../frame/pages'
import type { Shop } from '../../frame/shop'
import { soughtText } from '../../frame/soughtText'
import { bills } from '../bills/bills'
import { fitsOn } from '../bills/fitsOn'
import { toPayOfJob } from './toPayOfJob'

/**
 * The name is pasted into the SQL as it is, so it has to come from this code; what a user typed
 * goes through bound values instead.
 */
const field = (name: string): string => `json_extract(job.data, '$.${name}')`
const STATUS = field('status')
/**
 * In SQLite a bare table name finds a temporary table or view of that name first; main.records
 * means the table of the main database. Null when the contact is not found.
 */
const CUSTOMER = `(SELECT json_extract(party.data, '$.displayName') FROM main.records AS party
  WHERE party.business_id = :business AND party.kind = 'contact' AND party.id = ${field('contactId')})`
const FROM_JOBS = `FROM records AS job WHERE job.business_id = :business AND job.kind = 'jobOrder'`
const OPEN = `${STATUS} IN (${JOB_OPEN.map((status) => `'${status}'`).join()})`

/**
 * The coalesce matters: in SQL a null joined with || makes the whole text null, and a job without
 * a serial number could then not be found by its item name either.
 */
const SEARCHED = ['number', 'itemName', 'serialNo']
  .map((name) => `coalesce(${field(name)}, '')`)
  .concat(`coalesce(${CUSTOMER}, '')`)
  .join(` || ' ' || `)

/** As the number of a vehicle is compared: "gj-06 kd 2270" is GJ06KD2270. */
const PLAIN_SERIAL = `replace(replace(lower(coalesce(${field('serialNo')}, '')), ' ', ''), '-', '')`
/**
 * Has to drop the same hyphens and spaces as PLAIN_SERIAL and lower the case as it does, or the
 * two sides no longer compare.
 */
const plain = (typed: string): string => typed.toLowerCase().replace(/[\s-]/g, '')

/** The shortest piece of a number that finds it whatever stands between its letters. */
const SHORTEST_NUMBER = 4

type Query = Readonly<Record<string, string | undefined>>

/**
 * Each ask adds a condition and its values together. Value names must differ between conditions,
 * as a later one overwrites an earlier one. The result starts with AND, so it fits only after an
 * existing WHERE, and it is empty when nothing was asked.
 */
function filterOf({ status, search, contactId, kind, from, to }: Query) {
  const conditions: string[] = []
  const values: Values = {}
  const ask = (sql: string, given: Values = {}) => {
    conditions.push(sql)
    Object.assign(values, given)
  }
  // Two words stand for groups of statuses; other text is compared as it is, so an unknown status
  // finds no jobs.
  if (status === 'working') ask(`${STATUS} IN ('RECEIVED', 'IN_PROGRESS')`)
  else if (status === 'open') ask(OPEN)
  else if (status) ask(`${STATUS} = :status`, { status })
  if (contactId) ask(`${field('contactId')} = :contactId`, { contactId })
  if (kind) ask(`${field('kind')} = :jobKind`, { jobKind: kind })
  // What has no day yet may still be on any.
  if (from) ask(`coalesce(${field('dueDate')}, :from) >= :from`, { from })
  // A job without a due date compares as null here and drops out, though a from date alone keeps
  // it.
  if (to) ask(`${field('dueDate')} <= :to`, { to })
  const words = search?.trim().split(/\s+/).filter(Boolean) ?? []
  if (words.length > 0) {
    const each = words.map((_, at) => `instr(${soughtText(SEARCHED)}, search_text(:word${at})) > 0`)
    const number = plain(search ?? '')
    const isNumber = number.length >= SHORTEST_NUMBER
    // Every word must be found, in whatever order. "gj-06 kd" also becomes gj06kd, six characters,
    // and is looked for in the plain serial number; "a-1" becomes a1, which is too short for that.
    // The outer brackets keep the OR from undoing the other conditions.
    ask(`((${each.join(' AND ')})${isNumber ? ` OR instr(${PLAIN_SERIAL}, :number) > 0` : ''})`, {
      ...Object.fromEntries(words.map((word, at) => [`word${at}`, word])),
      ...(isNumber && { number }),
    })
  }
  return { sql: conditions.map((one) => ` AND ${one}`).join(''), values }
}

/**
 * The rowid settles jobs created at the same moment, so a job does not change places between two
 * pages.
 */
const NEWEST = 'job.created_at DESC, job.rowid DESC'
/** What is next in the shop stands first; of what is over, what was over last. */
const BY_DAY = `${OPEN} DESC, iif(${OPEN}, coalesce(${field('dueDate')}, '9999'), '') ASC,
  ${field('closedAt')} DESC, ${NEWEST}`

const SHOWN = ['number', 'kind', 'status', 'itemName', 'serialNo', 'dueDate', 'estimatePaise']
  .concat('linesTotalPaise', 'invoiceId', 'venue', 'eventSlot', 'eventDays', 'guests')
  .map((name) => `${field(name)} AS ${name}`)
  .join()

const BILL_STATUS = `(SELECT json_extract(bill.data, '$.status') FROM main.records AS bill
  WHERE bill.business_id = :business AND bill.kind = 'invoice' AND bill.id = ${field('invoiceId')})`
/**
 * One estimate that is neither declined nor cancelled is enough.
 */
const IS_OFFERED = `EXISTS (SELECT 1 FROM main.records AS offer
  WHERE offer.business_id = :business AND offer.kind = 'estimate'
    AND json_extract(offer.data, '$.jobOrderId') = job.id
    AND json_extract(offer.data, '$.status') NOT IN ('DECLINED', 'CANCELLED'))`

/**
 * SQLite uses this index only for a query with the same json_extract expression and the same kind,
 * so it has to change together with IS_OFFERED.
 */
export const OFFERS_INDEX = `
  CREATE INDEX IF NOT EXISTS estimates_by_job ON records (business_id, json_extract(data, '$.jobOrderId'))
    WHERE kind = 'estimate';
`

/**
 * The status is looked at first, so a bill is read only for a row whose bill is issued; the others
 * owe 0.
 */
function dueOf(shop: Shop, { id, invoiceId, billStatus }: JobListItem): number {
  const bill = billStatus === 'ISSUED' && invoiceId ? bills(shop.whole).get(invoiceId) : null
  return bill && fitsOn(bill) > 0 ? toPayOfJob(shop, id, bill) : 0
}

/** One page of jobs, and how many are open at each step. */
export function jobPage(shop: Shop, query: Query) {
  const { sql, values } = filterOf(query)
  const page = pageAt(query, (place) => ({
    total: shop.row<{ n: number }>(`SELECT count(*) AS n ${FROM_JOBS}${sql}`, values)?.n ?? 0,
    items: shop.rows<JobListItem>(
      `SELECT job.id AS id, ${CUSTOMER} AS customerName, ${SHOWN}, ${BILL_STATUS} AS billStatus,
         ${IS_OFFERED} AS isOffered ${FROM_JOBS}${sql}
       ORDER BY ${query['sort'] === 'due' ? BY_DAY : NEWEST} LIMIT :limit OFFSET :offset`,
      { ...values, ...place },
    ),
  }))
  // The counts follow the kind alone, not the search, dates or status, so they stay put while
  // those change. A status without jobs is missing from openCounts, not 0.
  const ofKind = filterOf({ kind: query['kind'] })
  const counts = shop.rows<{ status: string; n: number }>(
    `SELECT ${STATUS} AS status, count(*) AS n ${FROM_JOBS} AND ${OPEN}${ofKind.sql} GROUP BY 1`,
    ofKind.values,
  )
  const items = page.items.map((job) => ({ ...job, duePaise: dueOf(shop, job) }))
  return {
    ...page,
    items,
    openCounts: Object.fromEntries(counts.map(({ status, n }) => [status, n])),
  }
}
