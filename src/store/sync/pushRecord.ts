import { contentKey } from '../../net/requestPolicy'
import { newIdempotencyKey } from '../../net/requestHeaders'
import { eq, notEq } from '../clauses'
import { customers, database, products } from '../database'
import type { PendingOp } from '../pendingOp'
import type { Customer } from '../records/Customer'
import type { Product } from '../records/Product'
import { SYNC_PENDING, SYNC_SYNCED } from '../schema'
import { pushOp, serverTime, type PushOp } from './decisions'
import { isLeftWaiting, isRefusal } from './failures'
import { inError } from './marks'
import {
  contentOf,
  deliver,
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
  const own = `${path}/${record.serverId}`
  if (op === 'create') {
    const created = await body(record, false)
    const key = contentKey(path.slice(1), record.id, created)
    return created && { op, method: 'POST', path, key, body: created, content }
  }
  const key = await newIdempotencyKey()
  if (op === 'delete') return { op, method: 'DELETE', path: own, key, content }
  if (op === 'restore') {
    return { op, method: 'POST', path: `${own}/restore`, key, body: {}, content }
  }
  const changed = await body(record, true)
  return changed && { op, method: 'PATCH', path: own, key, body: changed, content }
}

const tellsContent = ({ op }: SentRequest): boolean => op === 'create' || op === 'patch'

/** What the server has yet to hear once it has done the request; the record may have changed since. */
function stillToTell(
  { op, content }: SentRequest,
  now: string,
  isDeleted: boolean,
): PendingOp | null {
  if (isDeleted) return op === 'delete' ? null : 'delete'
  if (op === 'delete') return 'restore'
  return op === 'restore' || now !== content ? 'update' : null
}

/** Tells the server what it has not heard of one party or item, as far as `wanted` says so. */
export async function pushRecord<R extends Customer | Product>(
  kind: RecordKind<R>,
  id: string,
  wanted: (op: PushOp, record: R) => PushOp,
): Promise<void> {
  const { table } = kind
  const collection = collectionOf(table)
  const sent = sentKey(table, id)

  const read = async (): Promise<R | null> => {
    const [record] = await (table === 'customers'
      ? customers.query(eq('id', id)).fetchSaved()
      : products.query(eq('id', id)).fetchSaved())
    return (record as R | undefined) ?? null
  }

  for (let sends = 0; sends < MOST_SENDS; sends++) {
    const record = await read()
    if (record?.syncState !== SYNC_PENDING) return
    const left = await unanswered(sent)
    const op = wanted(
      pushOp({
        serverId: record.serverId,
        deleted: record.deletedAt !== null,
        pendingOp: record.pendingOp,
      }),
      record,
    )
    const request = left ?? (op === 'skip' ? null : await requestFor(kind, record, op))
    if (!request) return
    if (!left) await database.write((block) => noteSent(block, sent, request))

    let answer: Answer | undefined
    try {
      answer = await deliver<Answer | undefined>(request)
    } catch (error) {
      if (isLeftWaiting(error)) {
        warn(`${table} ${id} waits: ${messageOf(error)}`)
        // An earlier try may have been taken; only its own repeat can tell.
        if (!left) await database.write((block) => noteAnswered(block, sent))
        return
      }
      if (!isRefusal(error)) throw error
      await database.write(async (block) => {
        await noteAnswered(block, sent)
        const current = await collection.find(id)
        // What was changed meanwhile may be right now.
        if (contentOf(table, current.raw) !== request.content) return
        const isDeleted = current.deletedAt !== null
        if (request.op !== 'create' && isDeleted !== (request.op === 'delete')) return
        current.update(inError(error.message))
      })
      continue
    }
    await settle(request, answer)
    if (tellsContent(request)) await kind.taken?.(record)
  }

  async function settle(request: SentRequest, answer: Answer | undefined): Promise<void> {
    const serverId = request.op === 'create' ? answer?.id : null
    if (request.op === 'create' && typeof serverId !== 'string') {
      throw new Error(`${request.path} gave no id`)
    }
    await database.write(async (block) => {
      await noteAnswered(block, sent)
      const current = await collection.find(id)
      const op = stillToTell(request, contentOf(table, current.raw), current.deletedAt !== null)
      current.update({
        ...(typeof serverId === 'string' ? { server_id: serverId } : {}),
        // The phone has not seen what others changed in a record that it deleted or restored.
        ...(answer?.updatedAt === undefined || !tellsContent(request)
          ? {}
          : { server_updated_at: serverTime(answer.updatedAt) }),
        pending_op: op,
        sync_status: op ? SYNC_PENDING : SYNC_SYNCED,
        sync_error: null,
        updated_at: Date.now(),
      })
      if (typeof serverId !== 'string') return
      // Pulled while the answer was missing, the record would be there twice.
      const twins = await (table === 'customers'
        ? customers.query(eq('server_id', serverId), notEq('id', id)).fetch()
        : products.query(eq('server_id', serverId), notEq('id', id)).fetch())
      for (const twin of twins) twin.deletePermanently()
    })
  }
}
