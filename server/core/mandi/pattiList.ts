/*
 * Lists a shop's pattis page by page, on request only those due, paid or cancelled. A light query
 * brings just id, status and net of each patti, because whether one is paid depends on payment
 * records and has to be judged here before the pages are cut.
 */
import type { PattiRow } from '#/desks/mandi/types/pattis'
import { type Page, pageOf } from '../../frame/pages'
import type { Shop } from '../../frame/shop'
import { paidByPatti, type Patti, pattis } from './pattiRecords'
import { pattiRows } from './pattis'

const DAY = `json_extract(data, '$.pattiDate')`

export const PATTI_INDEX = `
  CREATE INDEX IF NOT EXISTS mandi_pattis_by_day ON records (business_id, ${DAY}, created_at)
    WHERE kind = 'mandiPatti';
`

type Head = Pick<Patti, 'status' | 'netPaise'> & { id: string }

/**
 * A net of zero counts as paid without any payment, since 0 <= 0. A cancelled patti is neither due
 * nor paid.
 */
const STATUS: Readonly<Record<string, (patti: Head, paidPaise: number) => boolean>> = {
  due: ({ status, netPaise }, paidPaise) => status === 'MADE' && netPaise > paidPaise,
  paid: ({ status, netPaise }, paidPaise) => status === 'MADE' && netPaise <= paidPaise,
  cancelled: ({ status }) => status === 'CANCELLED',
}

/** The newest first. A phone asks for page after page of what may be years of them: only its rows are read whole. */
export function pattiPage(shop: Shop, query: Record<string, string | undefined>): Page<PattiRow> {
  // An absent or unknown status finds no test here, and then all pattis are listed.
  const isAsked = new Map(Object.entries(STATUS)).get(query['status'] ?? '')
  const heads = shop.rows<Head>(
    `SELECT id, json_extract(data, '$.status') AS status, json_extract(data, '$.netPaise') AS netPaise
     FROM records WHERE business_id = :business AND kind = 'mandiPatti'
     ORDER BY ${DAY} DESC, created_at DESC, rowid DESC`,
    {},
  )
  const paid = isAsked ? paidByPatti(shop) : new Map<string, number>()
  const page = pageOf(
    query,
    isAsked ? heads.filter((head) => isAsked(head, paid.get(head.id) ?? 0)) : heads,
  )
  const toRow = pattiRows(shop)
  return { ...page, items: page.items.map(({ id }) => toRow(pattis(shop).get(id))) }
}
