/*
 * Reads enrolments for two lists: a searched page with counts by status, and the packs due for
 * renewal. The page is built from SQL pieces that share the aliases e, payer and plan, so its
 * counts and its rows come from the same conditions. Both lists shape their rows with rowOf.
 * Expiry is worked out on reading, so a stored ACTIVE may be a pack that has run out.
 */
import {
  ENROLMENT_STATUSES,
  type EnrolmentsPage,
  type EnrolmentStatus,
  type RenewalRow,
} from '#/desks/memberships/rules/enrolment'
import { daysLeft, dueForRenewal } from '#/desks/memberships/rules/enrolmentDates'
import { placeIn } from '../../frame/pages'
import { type RecordRow, saved } from '../../frame/records'
import type { Shop } from '../../frame/shop'
import { soughtText } from '../../frame/soughtText'
import { contacts } from '../parties/parties'
import { type EnrolmentRecord, enrolments, todayIn } from './enrolments'
import { planOf } from './fees'
import { followedPacks } from './followedPacks'
import { isDayPass, plans } from './plans'
import { rowOf } from './sent'

const field = (of: string, name: string): string => `json_extract(${of}.data, '$.${name}')`

/** As it stands on a day: a pack runs out by itself. */
const STATUS = `CASE WHEN ${field('e', 'status')} = 'ACTIVE' AND ${field('e', 'validTill')} < :today
  THEN 'EXPIRED' ELSE ${field('e', 'status')} END`

/**
 * Left joins keep an enrolment in the list where its contact or plan is not found. It ends inside
 * the WHERE, so further conditions are added with AND.
 */
const FROM = `FROM records AS e
  LEFT JOIN records AS payer ON payer.business_id = :business AND payer.kind = 'contact'
    AND payer.id = ${field('e', 'contactId')}
  LEFT JOIN records AS plan ON plan.business_id = :business AND plan.kind = 'feePlan'
    AND plan.id = ${field('e', 'feePlanId')}
  WHERE e.business_id = :business AND e.kind = 'enrolment'`

/** What is kept of a member, without the fields' own names. A card's number is found without its hyphens, too. */
const KEPT = `(SELECT group_concat(value || ' ' || replace(value, '-', ''), ' ')
  FROM json_each(e.data, '$.tradeFields'))`

/**
 * In SQLite one null makes a whole joined text null, so each part falls back to an empty one.
 */
const SEARCHED = [
  field('payer', 'displayName'),
  field('payer', 'phone'),
  field('plan', 'name'),
  KEPT,
]
  .map((text) => `coalesce(${text}, '')`)
  .join(` || ' ' || `)

type Query = Record<string, string | undefined>

/** One page of enrolments by the name of who pays. "open" are all but those that were cancelled. */
export function enrolmentPage(shop: Shop, query: Query): EnrolmentsPage {
  const { status, search = '', classBatch } = query
  const words = search.trim().toLowerCase().split(/\s+/).filter(Boolean)
  const values = {
    today: todayIn(shop),
    ...(classBatch && { classBatch }),
    ...Object.fromEntries(words.map((word, at) => [`word${at}`, word])),
  }
  // Each word must be found, but in whichever field: "asha gold" binds word0 and word1, and may
  // match a name and a plan. What was typed goes in as bound values, not as part of the SQL.
  const from = [
    FROM,
    ...(classBatch ? [`${field('e', 'tradeFields.classBatch')} = :classBatch`] : []),
    ...words.map((_, at) => `instr(${soughtText(SEARCHED)}, search_text(:word${at})) > 0`),
  ].join(' AND ')
  // Counted before the status filter, so the counts of the other statuses stay right while one is
  // chosen.
  const counted = new Map(
    shop
      .rows<{ status: EnrolmentStatus; n: number }>(
        `SELECT ${STATUS} AS status, count(*) AS n ${from} GROUP BY 1`,
        values,
      )
      .map((row) => [row.status, row.n]),
  )
  const counts = Object.fromEntries(
    ENROLMENT_STATUSES.map((one) => [one, counted.get(one) ?? 0]),
  ) as Record<EnrolmentStatus, number>
  // No status means all of them; one that is not known leaves nothing wanted, so the page is empty
  // and its total 0.
  const wanted = ENROLMENT_STATUSES.filter((one) =>
    status === 'open' ? one !== 'CANCELLED' : !status || one === status,
  )
  // The counts already hold the total, which saves another query: 120 found at 50 a page make 3
  // pages.
  const total = wanted.reduce((sum, one) => sum + counts[one], 0)
  const { page, limit } = placeIn(query, 50)
  // The time of creation and the rowid settle equal names, so that a row does not slip between
  // pages.
  const rows = shop.rows<RecordRow>(
    `SELECT e.* ${from} AND ${STATUS} IN (SELECT value FROM json_each(:wanted))
     ORDER BY ${field('payer', 'displayName')} COLLATE NOCASE, e.created_at, e.rowid
     LIMIT :limit OFFSET :offset`,
    { ...values, wanted: JSON.stringify(wanted), limit, offset: (page - 1) * limit },
  )
  return {
    items: rows.map((row) => {
      const e = saved<EnrolmentRecord>(row)
      return rowOf(shop, e, planOf(shop, e), contacts(shop.whole).find(e.contactId))
    }),
    counts,
    pagination: { page, limit, total, totalPages: Math.ceil(total / limit) },
  }
}

/** Whose pack or term ends soon, and whose ended a short while ago; the first to end first. */
export function renewalsDue(shop: Shop, days: number): RenewalRow[] {
  const today = todayIn(shop)
  // Plans are read once for the filter and the rows, not once for each enrolment.
  const all = new Map(
    plans(shop)
      .list()
      .map((plan) => [plan.id, plan]),
  )
  const isFollowed = followedPacks(shop)
  // The stored status stays ACTIVE after the last day, so this also finds packs that ended lately.
  return enrolments(shop)
    .list({ where: { status: 'ACTIVE' } })
    .filter(
      (one) =>
        dueForRenewal(one.validTill, today, days) &&
        !isDayPass(all.get(one.feePlanId)) &&
        !isFollowed(one),
    )
    .toSorted((a, b) => (a.validTill ?? '').localeCompare(b.validTill ?? ''))
    .map((e) => ({
      ...rowOf(
        shop,
        e,
        all.get(e.feePlanId) ?? planOf(shop, e),
        contacts(shop.whole).find(e.contactId),
      ),
      daysLeft: daysLeft(e.validTill, today),
    }))
}
