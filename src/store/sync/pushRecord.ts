import { tr } from '#/i18n/tr'
import { contentKey } from '#/net/requestPolicy'
import { newIdempotencyKey } from '#/net/requestHeaders'
import { eq } from '../clauses'
import { contentOf, contentValues } from '../content'
import { customers, database, products } from '../database'
import { jsonOf } from '../fields/pulledValues'
import type { PendingOp } from '../pendingOp'
import type { Customer } from '../records/Customer'
import type { Product } from '../records/Product'
import { SYNC_PENDING, SYNC_SYNCED } from '../schema'
import { pushOp, serverTime, type PushOp } from './decisions'
import { dropTwins } from './dropTwins'
import { changedHere, isFilledIn } from './filledIn'
import { isLeftWaiting, isNotAllowed, isRefusal } from './failures'
import { inError } from './marks'
import { addPassedOver } from './passedOver'
import { pastTrouble } from './pastTrouble'
import {
  deliver,
  givenId,
  noteAnswered,
  noteSent,
  sentKey,
  unanswered,
  type SentRequest,
} from './unanswered'
import { messageOf, warn } from './warn'

/** Parties and items go to the server in the same way. */
export interface RecordKind<R extends Customer | Product> {
  table: 'customers' | 'products'
  path: '/contacts' | '/products'
  /** The record as it is sent; null while it has to wait. */
  body: (record: R, patch: boolean) => Promise<object | null> | object | null
  /** After the server has taken what the record says. */
  taken?: (record: R) => Promise<void>
}

interface Answer {
  id?: unknown
  updatedAt?: string | null
}

/** A change left unanswered, a restore and an edit: more than these can wait for the next pass. */
const MOST_SENDS = 3

const collectionOf = (table: RecordKind<Customer | Product>['table']) =>
  table === 'customers' ? customers : products

async function requestFor<R extends Customer | Product>(
  { table, path, body }: RecordKind<R>,
  record: R,
  op: PushOp,
): Promise<SentRequest | null> {
  const content = contentOf(table, record.raw)
  const values = contentValues(record.raw)
  const own = `${path}/${record.serverId}`
  if (op === 'create') {
    const created = await body(record, false)
    const key = contentKey(path.slice(1), record.id, created)
    const recordedAt = record.raw.created_at
    return created && { op, method: 'POST', path, key, body: created, content, values, recordedAt }
  }
  const key = await newIdempotencyKey()
  const recordedAt = record.raw.updated_at
  if (op === 'delete') return { op, method: 'DELETE', path: own, key, content, recordedAt }
  if (op === 'restore') {
    return { op, method: 'POST', path: `${own}/restore`, key, body: {}, content, recordedAt }
  }
  const changed = await body(record, true)
  return (
    changed && { op, method: 'PATCH', path: own, key, body: changed, content, values, recordedAt }
  )
}

const tellsContent = ({ op }: SentRequest): boolean => op === 'create' || op === 'patch'

/** What the server has yet to hear once it has done the request; the record may have changed since. */
function stillToTell(
  { op, content }: SentRequest,
  now: string,
  { deletedAt, pendingOp }: Customer | Product,
): PendingOp | null {
  // Only this phone's own deletion: what another one deleted, it may have restored by now.
  if (op === 'patch' && (pendingOp === 'delete' || pendingOp === 'restore')) return pendingOp
  if (op === 'delete' && deletedAt === null) return 'restore'
  if ((op === 'create' || op === 'restore') && deletedAt !== null) return 'delete'
  return op === 'restore' || now !== content ? 'update' : null
}

interface Told {
  table: RecordKind<Customer | Product>['table']
  id: string
  request: SentRequest
  /** Sent by an earlier pass, whose answer never came. */
  isRepeat: boolean
}

/** Keeps what the server said, and finds out what it has yet to hear. */
async function settle(
  { table, id, request, isRepeat }: Told,
  answer: Answer | undefined,
): Promise<void> {
  const { op, path } = request
  const serverId = op === 'create' ? givenId(answer, path) : null
  const collection = collectionOf(table)
  await database.write(async (block) => {
    await noteAnswered(block, sentKey(table, id))
    const record = await collection.find(id)
    const changedAt = record.raw.updated_at
    const content = contentOf(table, record.raw)
    const pendingOp = stillToTell(request, content, record)
    record.update({
      pending_op: pendingOp,
      sync_status: pendingOp ? SYNC_PENDING : SYNC_SYNCED,
      sync_error: null,
      updated_at: Date.now(),
      ...(pendingOp === null
        ? { server_knows: null }
        : tellsContent(request) && { server_knows: jsonOf(request.values) }),
      // After any other change the phone has yet to see what others did to the record: taken for seen, it
      // could be undone without a word.
      ...(answer?.updatedAt !== undefined && op === 'create'
        ? { server_updated_at: serverTime(answer.updatedAt) }
        : {}),
    })
    if (!serverId) return
    record.update({ server_id: serverId })
    // The answer is that of the first time: what others did since was pulled for nobody.
    if (isRepeat)
      await addPassedOver(block.kv, table === 'customers' ? 'contacts' : table, [serverId])
    const twin = await (table === 'customers'
      ? dropTwins(customers, id, serverId)
      : dropTwins(products, id, serverId))
    if (!twin) return
    const { deleted_at, pending_op, server_knows, sync_status, server_updated_at, updated_at } =
      twin.raw
    const isLater = sync_status !== SYNC_SYNCED && updated_at > changedAt
    if (pendingOp && !isLater) return
    record.update({
      ...contentValues(twin.raw),
      deleted_at,
      pending_op,
      server_knows,
      sync_status,
      server_updated_at,
    })
  })
}

async function refuse({ table, id, request }: Told, reason: string): Promise<void> {
  await database.write(async (block) => {
    await noteAnswered(block, sentKey(table, id))
    const record = await collectionOf(table).find(id)
    const isDeleted = record.deletedAt !== null
    const isOvertaken = request.op !== 'create' && isDeleted !== (request.op === 'delete')
    // What was changed meanwhile may be right now.
    if (isOvertaken || contentOf(table, record.raw) !== request.content) return
    record.update(inError(reason))
  })
}

function isToUndo({ request }: Told, record: Customer | Product): boolean {
  if (request.op !== 'patch') return request.op !== 'create'
  const changed = changedHere(record)
  return changed.length > 0 && !changed.some(isFilledIn)
}

/** What is filled in waits for somebody with the right; a price that came with it would be this phone's alone. */
async function keepFilledIn(id: string): Promise<void> {
  await database.write(async () => {
    const item = await products.find(id)
    const undone = changedHere(item).filter((name) => !isFilledIn(name))
    const known = item.serverKnows ?? {}
    if (undone.length > 0)
      item.update(Object.fromEntries(undone.map((name) => [name, known[name]])))
  })
}

/**
 * Undoes a change for which nobody here has the right any more. Waiting, it would be seen on this phone alone, and
 * bills would be made at a price that the shop does not have. The next pull reads the server's own version.
 */
async function takeBack({ table, id }: Told, reason: string): Promise<void> {
  await database.write(async (block) => {
    await noteAnswered(block, sentKey(table, id))
    const record = await collectionOf(table).find(id)
    record.update({
      ...record.serverKnows,
      pending_op: null,
      server_knows: null,
      ...inError(`${reason} ${tr('What was changed here has been undone.')}`),
    })
    const stream = table === 'customers' ? 'contacts' : table
    await addPassedOver(block.kv, stream, record.serverId ? [record.serverId] : [])
  })
}

/**
 * A deletion waits for the bills, but what was changed before it goes out: the server's next version would put
 * that back, and whoever restores the record would find it as it was long ago.
 */
export function beforeDeletion(
  { table }: Pick<RecordKind<Customer | Product>, 'table'>,
  record: Customer | Product,
): PushOp {
  const { raw, serverKnows } = record
  return contentOf(table, { ...raw, ...serverKnows }) === contentOf(table, raw) ? 'skip' : 'patch'
}

/** Tells the server what it has not heard of one party or item, as far as `wanted` says so. */
export const pushRecord = <R extends Customer | Product>(
  ...[kind, id, wanted]: Parameters<typeof push<R>>
): Promise<void> => pastTrouble(sentKey(kind.table, id), () => push(kind, id, wanted))

async function push<R extends Customer | Product>(
  kind: RecordKind<R>,
  id: string,
  wanted: (op: PushOp, record: R) => PushOp,
): Promise<void> {
  const { table, taken } = kind
  const sent = sentKey(table, id)
  for (let sends = 0; sends < MOST_SENDS; sends++) {
    const [found] = await collectionOf(table).query(eq('id', id)).fetchSaved()
    if (found?.syncState !== SYNC_PENDING) return
    // The collection is the one of the kind's records.
    const record = found as R
    const { serverId, deletedAt, pendingOp } = record
    const left = await unanswered(sent)
    const op = wanted(pushOp({ serverId, deleted: deletedAt !== null, pendingOp }), record)
    const request = left ?? (op === 'skip' ? null : await requestFor(kind, record, op))
    if (!request) return
    if (!left) await database.write((block) => noteSent(block, sent, request))
    const told = { table, id, request, isRepeat: left !== null }
    try {
      await settle(told, await deliver<Answer | undefined>(request))
    } catch (error) {
      if (isRefusal(error)) {
        await refuse(told, error.message)
        continue
      }
      if (!isLeftWaiting(error)) throw error
      warn(`${table} ${id} waits: ${messageOf(error)}`)
      if (isNotAllowed(error)) {
        if (isToUndo(told, record)) return takeBack(told, error.message)
        if (request.op === 'patch' && table === 'products') await keepFilledIn(id)
      }
      await database.write(async (block) => {
        // An earlier try may have been taken; only its own repeat can tell.
        if (!left) await noteAnswered(block, sent)
        if (request.op !== 'create' || !isNotAllowed(error)) return
        // Every bill that names it waits, too.
        const refused = await collectionOf(table).find(id)
        if (refused.deletedAt === null) refused.update(inError(error.message))
      })
      return
    }
    if (tellsContent(request)) await taken?.(record)
  }
}
