import type { MarkStatus } from '#/desks/delivery/rules/days'
import { type RecordRow, type Records, type Saved, saved } from '../../frame/records'
import type { Shop } from '../../frame/shop'
import type { Subscription } from './subscriptions'

/** What a household got on a day. Its id is that of the subscription and the day. */
export interface Mark {
  subscriptionId: string
  day: string
  status: MarkStatus
  /** What was left there: "0" where nothing was. */
  quantity: string
  /** Empty cans that came back. */
  cansReturned: number
  reason: string | null
  /** Of two marks of a day the later one stands. */
  madeAt: number
  /** Made with the whole round: one that was made at the door itself stands before it. */
  fillsIn?: boolean
}

const HOUSEHOLD = `json_extract(data, '$.subscriptionId')`
const CANS = `CAST(json_extract(data, '$.quantity') AS REAL) - json_extract(data, '$.cansReturned')`

/** Each sheet tells the cans of all years: they are added up without reading the marks. */
export const MARK_INDEXES = `
  CREATE INDEX IF NOT EXISTS delivery_marks_by_day ON records (business_id, json_extract(data, '$.day'))
    WHERE kind = 'deliveryMark';
  CREATE INDEX IF NOT EXISTS delivery_cans ON records (business_id, ${HOUSEHOLD}, ${CANS})
    WHERE kind = 'deliveryMark';
`

export const marks = (shop: Shop): Records<Mark> => shop.records<Mark>('deliveryMark')

export const markId = ({ subscriptionId, day }: Pick<Mark, 'subscriptionId' | 'day'>): string =>
  `${subscriptionId} ${day}`

const marksWhere = (shop: Shop, sql: string, values: Record<string, string>): Saved<Mark>[] =>
  shop
    .rows<RecordRow>(
      `SELECT * FROM records WHERE business_id = :business AND kind = 'deliveryMark' AND ${sql}
       ORDER BY json_extract(data, '$.day')`,
      values,
    )
    .map((row) => saved<Mark>(row))

/** All marks of a day, by the subscription. */
export const marksOn = (shop: Shop, day: string): ReadonlyMap<string, Saved<Mark>> =>
  new Map(
    marksWhere(shop, `json_extract(data, '$.day') = :day`, { day }).map((mark) => [
      mark.subscriptionId,
      mark,
    ]),
  )

/** All marks of a month, by the subscription, in the order of the days. */
export const marksIn = (shop: Shop, month: string): ReadonlyMap<string, Saved<Mark>[]> =>
  Map.groupBy(
    marksWhere(shop, `json_extract(data, '$.day') BETWEEN :from AND :to`, {
      from: `${month}-01`,
      to: `${month}-31`,
    }),
    ({ subscriptionId }) => subscriptionId,
  )

/** By their ids: an index on the day alone would lead through the marks of all households, and of all years. */
export const marksOfMonth = (shop: Shop, subscriptionId: string, month: string): Saved<Mark>[] =>
  shop
    .rows<RecordRow>(
      `SELECT * FROM records WHERE business_id = :business AND kind = 'deliveryMark'
         AND id BETWEEN :from AND :to ORDER BY id`,
      {
        from: markId({ subscriptionId, day: `${month}-01` }),
        to: markId({ subscriptionId, day: `${month}-31` }),
      },
    )
    .map((row) => saved<Mark>(row))

export const isMarkedBefore = (shop: Shop, subscriptionId: string, day: string): boolean =>
  shop.row(
    `SELECT id FROM records WHERE business_id = :business AND kind = 'deliveryMark'
       AND id > :first AND id < :day LIMIT 1`,
    { first: markId({ subscriptionId, day: '' }), day: markId({ subscriptionId, day }) },
  ) !== undefined

/** The cans that are with each household: those that were there and came, less those that came back. */
export function cansWith(shop: Shop): (subscription: Saved<Subscription>) => number | null {
  const moved = new Map(
    shop
      .rows<{ household: string; cans: number }>(
        `SELECT ${HOUSEHOLD} AS household, sum(${CANS}) AS cans
         FROM records WHERE business_id = :business AND kind = 'deliveryMark' GROUP BY ${HOUSEHOLD}`,
      )
      .map(({ household, cans }) => [household, cans]),
  )
  return ({ id, tracksCans, openingCans, cansAfter = 0 }) =>
    tracksCans ? openingCans + Math.round(moved.get(id) ?? 0) - cansAfter : null
}
