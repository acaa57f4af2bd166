import { randomUUID } from 'node:crypto'
import type { Shop } from './shop'
import { fromJson } from './trusted'

/** What the log tells of a change, beside who made it and when. */
export interface Deed {
  type: string
  /** Refines the type, such as "cancelled". */
  detail: string | null
  /** Read after the name of who did it: "issued a bill". */
  summary: string
  /** Whom or what it was about, as people know it. */
  subject: string | null
  amountPaise: number | null
  resourceType: string | null
  resourceId: string | null
  targetEmail: string | null
  role: string | null
  /** As it was typed, for whoever asks later why it was done. Older entries have none. */
  reason?: string
}

export const ACTIVITY_TABLES = `
  CREATE TABLE IF NOT EXISTS activity (
    id TEXT PRIMARY KEY,
    business_id TEXT NOT NULL,
    user_id TEXT,
    device TEXT,
    at TEXT NOT NULL,
    deed TEXT NOT NULL
  ) STRICT;
  CREATE INDEX IF NOT EXISTS activity_by_time ON activity (business_id, at);
  CREATE INDEX IF NOT EXISTS activity_by_type ON activity (business_id, json_extract(deed, '$.type'), at);
  CREATE INDEX IF NOT EXISTS activity_by_record ON activity (business_id, json_extract(deed, '$.resourceId'));
`

/** The last part of an address that says what is done with a record, and how that is told. */
const VERBS: Readonly<Record<string, string>> = {
  accept: 'accepted',
  allocate: 'applied',
  approve: 'approved',
  cancel: 'cancelled',
  close: 'closed',
  complete: 'completed',
  convert: 'converted',
  deactivate: 'closed',
  decline: 'declined',
  dispatch: 'dispatched',
  extend: 'extended',
  issue: 'issued',
  pause: 'paused',
  pay: 'paid',
  post: 'posted',
  recall: 'recalled',
  receive: 'received',
  refund: 'refunded',
  reject: 'rejected',
  renew: 'renewed',
  reopen: 'reopened',
  resend: 'resent',
  resolve: 'resolved',
  restore: 'restored',
  resume: 'resumed',
  return: 'returned',
  revoke: 'revoked',
  send: 'sent',
  settle: 'settled',
  start: 'started',
  undo: 'undid',
  void: 'voided',
}

const OF_METHOD: Readonly<Record<string, string>> = {
  POST: 'created',
  PUT: 'updated',
  PATCH: 'updated',
  DELETE: 'deleted',
}

/** What the shop's people call it, where that is another word. */
const WORDS: Readonly<Record<string, string>> = {
  invoice: 'bill',
  contact: 'customer or supplier',
  product: 'item',
  count: 'stock count',
  pos_counter_session: 'shift',
  staff: 'counter person',
}

/** What bills name is switched off and stays, which the log has its own word for. */
const STAYS = new Set(['contact', 'product'])

const singular = (name: string): string =>
  name.endsWith('series')
    ? name
    : name
        .replace(/ies$/, 'y')
        .replace(/(ss|sh|ch|x)es$/, '$1')
        .replace(/(?<![su])s$/, '')

const withArticle = (words: string): string =>
  `${/^(?!uni|use)[aeiou]/.test(words) ? 'an' : 'a'} ${words}`

/** The first of these fields that the answer has. */
function firstOf(answer: object, fields: readonly string[]): unknown {
  const values = new Map(Object.entries(answer))
  return fields
    .map((field) => values.get(field))
    .find((value) => value !== undefined && value !== null)
}

const textOr = (value: unknown): string | null =>
  typeof value === 'string' && value ? value : null

/** "JOB_WORK" or "2": picked from a list, and part of what was done. */
const PICKED = /^([A-Z_]+|\d)$/

/** Why somebody did it, where the request says so. */
export function reasonIn(body: unknown): Pick<Deed, 'reason'> {
  const sent = body && typeof body === 'object' && 'reason' in body ? textOr(body.reason) : null
  const reason = sent?.trim()
  return reason && !PICKED.test(reason) ? { reason } : {}
}

/**
 * What a change is called when its answer says nothing more: from its address and what it gave back.
 *
 * @param ownWords what its area calls it
 */
export function deedOf(method: string, path: string, answer: unknown, ownWords?: string): Deed {
  const names = path.split('/').filter((part) => part && !part.startsWith('{'))
  const last = names.at(-1) ?? ''
  const isVerb = names.length > 1 && last in VERBS
  // What is written as a whole, such as the settings, is one thing under its own name.
  const isOneThing = !isVerb && method !== 'POST' && !path.endsWith('}')
  const name = (isVerb ? names.at(-2) : last) ?? ''
  const resourceType = (isOneThing ? name : singular(name)).replace(/-/g, '_')
  const isGone = method === 'DELETE' && STAYS.has(resourceType)
  const done = (isVerb ? VERBS[last] : OF_METHOD[method]) ?? 'changed'
  const words = WORDS[resourceType] ?? resourceType.replace(/_/g, ' ')
  const told = answer && typeof answer === 'object' ? answer : {}
  const amount = firstOf(told, ['totalPaise', 'amountPaise'])
  return {
    type: `${resourceType}_${isGone ? 'deactivated' : done}`.toUpperCase(),
    detail: null,
    summary: ownWords ?? `${done} ${isOneThing ? `the ${words}` : withArticle(words)}`,
    subject: textOr(
      firstOf(told, ['invoiceNumber', 'number', 'displayName', 'name', 'label', 'code', 'title']),
    ),
    amountPaise: typeof amount === 'number' ? amount : null,
    resourceType,
    resourceId: textOr(firstOf(told, ['id'])),
    targetEmail: null,
    role: null,
  }
}

const NOTHING_MORE: Omit<Deed, 'type' | 'summary'> = {
  detail: null,
  subject: null,
  amountPaise: null,
  resourceType: null,
  resourceId: null,
  targetEmail: null,
  role: null,
}

type Told = Pick<Deed, 'type' | 'summary'> & Partial<Deed>

export function keepActivity(shop: Shop, userId: string | null, told: Told): void {
  const deed: Deed = { ...NOTHING_MORE, ...told }
  shop.run(
    `INSERT INTO activity (id, business_id, user_id, device, at, deed)
     VALUES (:id, :business, :userId, :device, :at, :deed)`,
    {
      id: randomUUID(),
      userId,
      device: shop.device,
      at: new Date(shop.db.now()).toISOString(),
      deed: JSON.stringify(deed),
    },
  )
}

/** A step of something larger: what was done, and the record that it was done to. */
export type Step = Pick<Deed, 'type' | 'resourceId'>

/**
 * Takes the rows of these steps away, for the one row that tells all of them. What is not there, or was
 * somebody else's deed, cannot be told in one: then all stay.
 */
export function takeSteps(shop: Shop, userId: string, steps: readonly Step[]): boolean {
  const rows = steps.map(({ type, resourceId }) =>
    shop.row<{ id: string }>(
      `SELECT id FROM activity
       WHERE business_id = :business AND json_extract(deed, '$.resourceId') = :resourceId
         AND json_extract(deed, '$.type') = :type AND user_id = :userId`,
      { type, resourceId, userId },
    ),
  )
  if (!rows.every((row) => row !== undefined)) return false
  for (const { id } of rows) {
    shop.run('DELETE FROM activity WHERE business_id = :business AND id = :id', { id })
  }
  return true
}

interface ActivityRow {
  id: string
  userId: string | null
  at: string
  deed: Deed
}

const A_YEAR = 365 * 86_400_000

/** Of one type: a dairy writes down its milk by the can. */
const MOST = 10_000

/**
 * The last year, the newest first. What is done often leaves room for what is done once, such as an
 * invitation.
 *
 * @param most how many of a type, where a year of them is more than anybody reads
 * @param by whose deeds alone
 */
export function activityOf(
  shop: Shop,
  most: Readonly<Record<string, number>> = {},
  by: string | null = null,
): ActivityRow[] {
  const since = new Date(shop.db.now() - A_YEAR).toISOString()
  const types = shop.rows<{ type: string }>(
    `SELECT DISTINCT json_extract(deed, '$.type') AS type FROM activity
     WHERE business_id = :business`,
  )
  return types
    .flatMap(({ type }) =>
      shop.rows<Omit<ActivityRow, 'deed'> & { place: number; deed: string }>(
        `SELECT rowid AS place, id, user_id AS userId, at, deed FROM activity
         WHERE business_id = :business AND json_extract(deed, '$.type') = :type AND at >= :since
           AND (:by IS NULL OR user_id = :by)
         ORDER BY at DESC, rowid DESC LIMIT :limit`,
        { type, since, by, limit: most[type] ?? MOST },
      ),
    )
    .sort((a, b) => Date.parse(b.at) - Date.parse(a.at) || b.place - a.place)
    .map(({ place: _place, ...row }) => ({ ...row, deed: fromJson<Deed>(row.deed) }))
}
