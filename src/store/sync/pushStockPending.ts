/*
 * Sends the opening stock and reorder level that wait as JSON in an item's `stock_pending`. For
 * each such item `pushStock` repeats a request that was left unanswered, or builds the next one
 * from the column, and has `settle` take the answered fields out again. A request is noted before
 * it is delivered, so a lost answer leads to the same request and not to a second movement. The
 * column is read afresh inside each write, because the user may type while a request is under way.
 */
import { trf } from '#/i18n/tr'
import { isRecord } from '#/net/isRecord'
import { contentKey } from '#/net/requestPolicy'
import { newIdempotencyKey } from '#/net/requestHeaders'
import { eq, notEq } from '../clauses'
import { database, products } from '../database'
import type { Product } from '../records/Product'
import { SYNC_ERROR, SYNC_PENDING } from '../schema'
import { isLeftWaiting, isRefusal } from './failures'
import { inError, isAllSent } from './marks'
import { pastTrouble } from './pastTrouble'
import {
  ask,
  deliver,
  givenId,
  noteAnswered,
  noteSent,
  sentKey,
  unanswered,
  type SentRequest,
} from './unanswered'
import { among, type Round } from './unsentNeeds'
import { messageOf, warn } from './warn'

type Waiting = Readonly<Record<string, unknown>>

/**
 * These names decide both what `settle` compares and what it removes, so a field added to the
 * opening request belongs here too.
 */
const OPENING = ['openingQty', 'openingDate', 'batchNo', 'mfgDate', 'expDate']
const LEVEL = ['reorderLevel']

const waitingOf = ({ stockPending }: Product): Waiting | null =>
  isRecord(stockPending) ? stockPending : null

/**
 * The result follows the order of `names`, not that of the column, so two picks can be compared as
 * JSON text: `{expDate, openingQty}` comes out as `{openingQty, expDate}`. A name that is present
 * with null is kept; an absent one is left out.
 */
const pick = (waiting: Waiting, names: readonly string[]): Waiting =>
  Object.fromEntries(names.flatMap((name) => (name in waiting ? [[name, waiting[name]]] : [])))

function openingOf({ id, serverId, raw }: Product, waiting: Waiting): SentRequest {
  const { openingQty, openingDate, batchNo, mfgDate, expDate } = waiting
  const body = {
    productId: serverId,
    type: 'OPENING',
    quantityDelta: openingQty,
    notes: 'Opening stock',
    ...(openingDate ? { movementDate: openingDate } : {}),
    ...(batchNo ? { batchNo } : {}),
    ...(mfgDate ? { mfgDate } : {}),
    ...(expDate ? { expDate } : {}),
  }
  const key = contentKey('stock-open', id, body)
  // Holds the fields as they were typed, not the body, since `settle` compares it with the column.
  const content = JSON.stringify(pick(waiting, OPENING))
  const recordedAt = raw.created_at
  return { op: 'opening', method: 'POST', path: '/stock-movements', key, body, content, recordedAt }
}

/**
 * The level is set on the server's inventory item, whose id must be asked for first. That lookup
 * can fail before there is a request to note.
 */
async function levelOf({ serverId, raw }: Product, waiting: Waiting): Promise<SentRequest> {
  const where = `/inventory-items/by-product/${serverId}`
  const id = givenId(await ask<{ id?: unknown } | undefined>(where), where)
  // An empty level or the number 0 goes out as null.
  return {
    op: 'level',
    method: 'PATCH',
    path: `/inventory-items/${id}`,
    key: await newIdempotencyKey(),
    body: { reorderLevel: waiting['reorderLevel'] || null },
    content: JSON.stringify(pick(waiting, LEVEL)),
    recordedAt: raw.updated_at,
  }
}

/**
 * A quantity of 0 counts as given.
 */
const has = (value: unknown): boolean => value !== undefined && value !== null && value !== ''

/**
 * The opening goes before the level. For the level the name alone decides, so one that was emptied
 * is sent as well.
 */
async function nextRequest(item: Product, waiting: Waiting): Promise<SentRequest | null> {
  if (has(waiting['openingQty'])) return openingOf(item, waiting)
  return 'reorderLevel' in waiting ? levelOf(item, waiting) : null
}

/**
 * Both requests name the item by its server id, so without one there is nothing to send yet.
 */
async function savedItem(id: string): Promise<Product | null> {
  const [item] = await products.query(eq('id', id)).fetchSaved()
  return item?.serverId ? item : null
}

/** One that was sold before it was deleted needs its stock until its bills are through. */
const isInBooks = (item: Product): boolean =>
  item.deletedAt === null ? isAllSent(item) : item.pendingOp === 'delete'

/** What says nothing to the server, such as a batch without a quantity, would count as unsent for ever. */
async function forget({ id, raw: { stock_pending } }: Product): Promise<void> {
  if (stock_pending === null) return
  await database.write(async () => {
    const item = await products.find(id)
    // Text that changed since the item was read was typed meanwhile and has to stay.
    if (item.raw.stock_pending === stock_pending) item.update({ stock_pending: null })
  })
}

async function pushStock(id: string): Promise<void> {
  const sent = sentKey('stock', id)

  /** Takes out what the server has answered to, unless it was typed anew meanwhile. */
  async function settle({ op, content }: SentRequest, refusal?: string): Promise<void> {
    await database.write(async (block) => {
      await noteAnswered(block, sent)
      const item = await products.find(id)
      // Marked in error now, what was changed meanwhile would not go out: the stock is tried again.
      if (refusal !== undefined && item.syncState === SYNC_PENDING) return
      const waiting = waitingOf(item) ?? {}
      const names = op === 'opening' ? OPENING : LEVEL
      // If 5 was sent and 7 typed before the answer came, the texts differ and 7 stays in the
      // column.
      if (JSON.stringify(pick(waiting, names)) === content) {
        const rest = Object.entries(waiting).filter(([name]) => !names.includes(name))
        // Null, not an empty object, takes the item out of the query in `pushStockPending`.
        const text = rest.length > 0 ? JSON.stringify(Object.fromEntries(rest)) : null
        item.update({ stock_pending: text })
      }
      if (refusal === undefined) return
      // When opening and level are both refused, the second reason is added to the first instead
      // of replacing it.
      const before = item.syncState === SYNC_ERROR ? `${item.syncError} ` : ''
      item.update(inError(before + refusal))
    })
  }

  // The opening stock, the level, and whatever was left unanswered before them.
  for (let sends = 0; sends < 3; sends++) {
    const item = await savedItem(id)
    const left = await unanswered(sent)
    // A request without an answer is followed up even if the item is no longer in the books.
    if (!item || (!left && !isInBooks(item))) return
    const waiting = waitingOf(item)
    let request = left
    try {
      request ??= waiting && (await nextRequest(item, waiting))
      if (!request) {
        return await forget(item)
      }
      const going = request
      if (!left) await database.write((block) => noteSent(block, sent, going))
      await deliver(going)
    } catch (error) {
      // The note of the request stays, so the next pass repeats it with the same key.
      if (isLeftWaiting(error)) return warn(`stock of item ${id} waits: ${messageOf(error)}`)
      if (!isRefusal(error)) throw error
      const isOpening = request?.op === 'opening'
      const reason = isOpening
        ? trf('Item saved, but its opening stock was not recorded: {0}', error.message)
        : trf('Item saved, but its low stock level was not: {0}', error.message)
      // Without a request it was the level's lookup that was refused, so the level is what
      // `settle` has to take out.
      const content = JSON.stringify(pick(waiting ?? {}, LEVEL))
      await settle(request ?? { op: 'level', content, ...NOT_SENT }, reason)
      continue
    }
    await settle(request)
  }
}

/** The level could not even be looked up. */
const NOT_SENT = { method: 'PATCH', path: '', key: '' } as const

/** Sends the opening stock and reorder levels of items that are in the books. */
export async function pushStockPending({ only, before }: Round): Promise<void> {
  const pending = await products.query(notEq('stock_pending', null), ...among(only)).fetchSaved()
  for (const { id } of pending) {
    await before?.()
    await pastTrouble(sentKey('stock', id), () => pushStock(id))
  }
}
