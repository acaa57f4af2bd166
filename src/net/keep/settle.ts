import { isRecord } from '../isRecord'
import {
  asMade,
  hangsOn,
  idOfNew,
  isSameWrite,
  type KeepDocument,
  type KeptShop,
  type QueuedWrite,
  type RefusedWrite,
  shopOf,
  withShop,
} from './model'
import { readsAfter, rowsMade } from './overlay'
import { queuedWriteRoute } from './paths'

/** What the server said to a write: its answer, or why it will not take it. */
export type Outcome = { answer: unknown } | { refused: string; isGone?: boolean }

/** A screen may stand open on what was entered here; later ones ask by the server's ids. */
const MADE_KEPT = 200

/** Ids of this phone, each with the one that it goes by now. */
type Made = readonly (readonly [own: string, id: string])[]

/** The shop in which what a write has made goes by the server's ids. */
function withMade(shop: KeptShop, ids: Made): KeptShop {
  const now = new Map(ids)
  const before = Object.entries(shop.made ?? {}).map(
    ([name, known]) => [name, now.get(known) ?? known] as const,
  )
  const made = Object.fromEntries([...before, ...ids].slice(-MADE_KEPT))
  const known: KeptShop = { ...shop, made }
  const renamed = <Write extends QueuedWrite>(each: Write): Write => ({
    ...each,
    path: asMade(each.path, known),
    body: each.body && asMade(each.body, known),
    ...(each.brief && { brief: asMade(each.brief, known) }),
  })
  return { ...known, queue: shop.queue.map(renamed), refused: shop.refused.map(renamed) }
}

/** The ids of what a write has made, as its answer gives them. */
export function idsMade(shop: KeptShop, write: QueuedWrite, answer: unknown): Made {
  const id = idMade(write, answer)
  return [
    ...(id === undefined ? [] : [[idOfNew(write), id] as const]),
    ...rowsMade(shop, write, answer),
  ]
}

function idMade({ method, path }: QueuedWrite, answer: unknown): string | undefined {
  const id = queuedWriteRoute(method, path)?.creates && isRecord(answer) ? answer['id'] : null
  return typeof id === 'string' || typeof id === 'number' ? String(id) : undefined
}

/** What was refused because something new was, waits again once that has its ids. */
export function enteredAs(shop: KeptShop, write: RefusedWrite, ids: Made): KeptShop {
  const [along, others] = [true, false].map((isAlong) =>
    shop.refused.filter((one) => hangsOn(one, write) === isAlong),
  )
  const waits = (along ?? [])
    .toReversed()
    .map(({ reason: _reason, isGone: _isGone, ...one }) => one)
  return withMade({ ...shop, queue: [...shop.queue, ...waits], refused: others ?? [] }, ids)
}

/** What the phone holds once the server has done a write, whether or not that had to wait. */
export function afterDone(shop: KeptShop, write: QueuedWrite, answer: unknown): KeptShop {
  const madeId = idMade(write, answer)
  const ids = idsMade(shop, write, answer)
  const reads = readsAfter(shop, { ...write, ...(madeId && { madeId }) }, answer)
  return ids.length > 0 ? withMade({ ...shop, reads }, ids) : { ...shop, reads }
}

export function settleWrite(
  doc: KeepDocument,
  shop: string,
  write: QueuedWrite,
  outcome: Outcome,
): KeepDocument {
  const before = shopOf(doc, shop)
  const queue = before.queue.filter((old) => !isSameWrite(old, write))
  const refused =
    'refused' in outcome
      ? [
          { ...write, reason: outcome.refused, ...(outcome.isGone && { isGone: true }) },
          ...before.refused,
        ]
      : before.refused
  const after = { ...before, queue, refused }
  return withShop(doc, shop, 'refused' in outcome ? after : afterDone(after, write, outcome.answer))
}
