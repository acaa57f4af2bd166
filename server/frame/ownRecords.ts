import type { Values } from './database'
import { OWN_KINDS } from './kinds'
import { MAY_NOT, refuse } from './refusal'
import type { Shop } from './shop'

/** Through whose eyes records are read: a member who sees only their own. */
export interface Viewer {
  userId: string
  /** Shows the names of other people's customers, and what their bills need. */
  billAnyCustomer: boolean
}

const HIS = `(made_by IS :viewer OR json_extract(data, '$.salespersonUserId') IS :viewer)`

/**
 * Whoever made a bill knows its customer, and everybody sells to the one who gives no name. A bare column would be
 * compared as text, and the index not used.
 */
const HIS_CUSTOMER = `(kind = 'contact' AND (
  lower(replace(json_extract(data, '$.displayName'), '-', ' ')) IN ('walk in', 'walk in customer')
  OR EXISTS (SELECT 1 FROM main.records INDEXED BY bills_by_customer
             WHERE business_id = :business AND kind = 'invoice'
               AND json_extract(data, '$.contactId') = +whole.id AND ${HIS})))`

/**
 * Enough to bill them: the tax goes by their state, the price and the day to pay by what they were promised. By
 * `isNameOnly` a phone knows that the rest is hidden, and not empty.
 */
const NAME_ONLY = `json_object(
  ${['displayName', 'type', 'gstin', 'stateCode', 'priceListId', 'paymentTermsDays']
    .map((field) => `'${field}', json_extract(data, '$.${field}')`)
    .join(', ')},
  'customFields', json('{"isNameOnly":true}'),
  'isActive', json(iif(json_extract(data, '$.isActive'), 'true', 'false')))`

const COLUMNS = 'rowid, business_id, kind, id, created_at, updated_at, device, made_by'

/**
 * The table of records as a viewer sees it. It takes the place of the real one, also in sums and joins. Its data stand
 * there as they are, so that the indexes on their fields serve: else each question would read every bill. Whose a record
 * is is a question of its own within, which SQLite leaves for last, and asks of the few that are left.
 */
const RECORDS = `records AS NOT MATERIALIZED (
  SELECT ${COLUMNS}, 1 AS is_own, data FROM main.records AS whole
  WHERE business_id = :business AND EXISTS (
    SELECT 1 WHERE kind NOT IN (SELECT value FROM json_each(:ownKinds)) OR ${HIS} OR ${HIS_CUSTOMER}))`

/** The same with the names of other people's customers: no index serves here. */
const WITH_NAMES = `records AS (
  SELECT ${COLUMNS}, is_own,
    iif(is_own, data, ${NAME_ONLY}) AS data
  FROM (
    SELECT rowid, *,
      kind NOT IN (SELECT value FROM json_each(:ownKinds)) OR ${HIS} OR ${HIS_CUSTOMER} AS is_own
    FROM main.records AS whole WHERE business_id = :business
  ) WHERE is_own OR kind = 'contact')`

/**
 * Whether each look at the table says which kinds it wants, and customers are none of them. Taken for one of these by
 * mistake, a question would find too few names, and never more than a member may see.
 */
function isWithoutCustomers(sql: string, kind: Values[string] | undefined): boolean {
  const looks = sql.match(/\brecords\b(?!\.)/g) ?? []
  const kinds = sql.match(/\bkind (= ('|:kind\b)|IN \(')/g) ?? []
  return kinds.length >= looks.length && kind !== 'contact' && !sql.includes(`'contact'`)
}

export function seenBy(
  viewer: Viewer | null,
  sql: string,
  values: Values,
): { sql: string; values: Values } {
  if (!viewer || !/\brecords\b/.test(sql)) return { sql, values }
  const [, recursive = '', rest = ''] = /^\s*WITH(\s+RECURSIVE)?\s([^]*)$/i.exec(sql) ?? []
  const records =
    viewer.billAnyCustomer && !isWithoutCustomers(sql, values['kind']) ? WITH_NAMES : RECORDS
  return {
    sql: rest ? `WITH${recursive} ${records}, ${rest}` : `WITH ${records} ${sql}`,
    values: {
      ...values,
      viewer: viewer.userId,
      ownKinds: JSON.stringify(OWN_KINDS),
    },
  }
}

const LONGEST_ID = 100

/** Every text in what was sent: the ids that it names are among them. */
function textsIn(sent: unknown): string[] {
  // A picture is no id, and long to look for.
  if (typeof sent === 'string') return sent.length <= LONGEST_ID ? [sent] : []
  return sent && typeof sent === 'object' ? Object.values(sent).flatMap(textsIn) : []
}

/**
 * Refuses a request that names somebody else's record. Where it says so, the record has to be the
 * member's own; elsewhere it may be a customer of whom they see no more than the name.
 */
export function checkNamed(shop: Shop, { own, seen }: { own?: unknown; seen: unknown }): void {
  if (!shop.isLimited) return
  const named = [
    ...textsIn(own).map((id) => ({ id, own: 1 })),
    ...textsIn(seen).map((id) => ({ id, own: 0 })),
  ]
  const others = shop.seen.row<{ isNamed: number }>(
    `SELECT EXISTS (SELECT 1 FROM records WHERE kind = whole.kind AND id = whole.id) AS isNamed
     FROM json_each(:named) AS named
     JOIN main.records AS whole ON whole.business_id = :business
       AND whole.kind IN (SELECT value FROM json_each(:ownKinds))
       AND whole.id = json_extract(named.value, '$.id')
     WHERE NOT EXISTS (
       SELECT 1 FROM records WHERE records.kind = whole.kind AND records.id = whole.id
         AND records.is_own >= json_extract(named.value, '$.own'))`,
    { named: JSON.stringify(named) },
  )
  // A phone that hears "not found" of a customer keeps back the bills that name them.
  if (others?.isNamed) refuse(403, 'NOT_ALLOWED', MAY_NOT)
  if (others) refuse(404, 'NOT_FOUND', 'Record not found')
}
