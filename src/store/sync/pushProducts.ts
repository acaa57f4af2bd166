import { answers, kindOf, questionFor, type GstQuestion } from '#/billing/gstQuestions'
import { isRecord } from '#/net/isRecord'
import { eq, notEq, oneOf } from '../clauses'
import { database, itemCategories, products } from '../database'
import {
  cachedGstQuestions,
  itemsNeedingGstAnswer,
  markNeedsGstAnswer,
  pendingAskCa,
  refreshGstQuestions,
  rememberAskCa,
} from '#/billing/gstAnswers'
import { cachedSeller } from '#/billing/seller'
import { hasGst } from '../numbers/documentKind'
import { markedPending } from '../pendingOp'
import type { Product } from '../records/Product'
import { SYNC_PENDING, SYNC_SYNCED } from '../schema'
import { waitsForBusiness } from './business'
import { itemsNamed } from './lookUp'
import { productBody, type ItemSurroundings } from './productBody'
import { beforeDeletion, pushRecord, type RecordKind } from './pushRecord'
import { addOnIdsIn, among, unsentNeeds, type Round } from './unsentNeeds'

const pending = (only?: Round['only']) =>
  products.query(eq('sync_status', SYNC_PENDING), ...among(only)).fetchSaved()

/** The main items that new sizes have to name. */
const mainItemsOf = (waiting: readonly Product[]): string[] =>
  waiting.flatMap(({ deletedAt, serverId, parentProductId }) =>
    deletedAt === null && !serverId && parentProductId ? parentProductId : [],
  )

/**
 * Holds an item back whose GST rate hangs on a question that nobody has answered yet. A shop without GST is
 * asked nothing, so nothing of it waits.
 */
function gstGate(): (item: Product) => Promise<boolean> {
  let questions: Promise<readonly GstQuestion[]> | null = null
  const read = async () => (await refreshGstQuestions()) ?? (await cachedGstQuestions()) ?? []
  return async ({ id, hsnCode, gstVariant }) => {
    const asked = await (questions ??= read())
    const question = hsnCode ? questionFor(asked, hsnCode, kindOf(hsnCode)) : null
    const isTaxed = hasGst(await cachedSeller())
    const owes = isTaxed && question !== null && !answers(question, gstVariant)
    const flagged = (await itemsNeedingGstAnswer()).has(id)
    // Without the questions nobody can tell whether a flagged item has its answer.
    if (isTaxed && !owes && flagged && asked.length === 0) return false
    if (owes !== flagged) await markNeedsGstAnswer(id, owes)
    return !owes
  }
}

/** An add-on that was picked before it reached the server would be offered on no other phone under this one's id. */
async function withAddOns(body: Record<string, unknown>): Promise<Record<string, unknown>> {
  const { tradeFields } = body
  if (!isRecord(tradeFields)) return body
  const ids = addOnIdsIn(tradeFields)
  if (!ids) return body
  const itemOf = await itemsNamed(ids)
  const addOnIds = ids.map((id) => itemOf(id)?.serverId ?? id)
  return { ...body, tradeFields: { ...tradeFields, addOnIds } }
}

/** Whatever another item names goes before it: what is offered with it, and the main item of a size. */
const turnOf = ({ parentProductId, tradeFields }: Product): number =>
  parentProductId !== null ? 2 : Number('addOnIds' in tradeFields)

async function itemKind(used: ReadonlySet<string>): Promise<RecordKind<Product>> {
  const [deleted, askCa] = await Promise.all([
    itemCategories.query(notEq('deleted_at', null)).fetchSaved(),
    pendingAskCa(),
  ])
  const around: ItemSurroundings = {
    deletedCategories: new Set(deleted.map(({ id }) => id)),
    askCa,
  }
  const mayGo = gstGate()
  return {
    table: 'products',
    path: '/products',
    async body(item, patch) {
      if (waitsForBusiness(item.raw, patch)) return null
      // What is sold already is asked about all the same: its bills cannot wait until somebody answers.
      const isSold = !patch && used.has(item.id)
      // Nor can a new price of what the server has already, at the rate that it has there.
      const isKnown = patch && !('hsnCode' in productBody(item, patch, around))
      if (!(await mayGo(item)) && !isSold && !isKnown) return null
      const { parentProductId } = item
      if (patch || !parentProductId) return withAddOns(productBody(item, patch, around))
      const parent = (await itemsNamed([parentProductId]))(parentProductId)
      return parent?.serverId ? withAddOns(productBody(item, patch, around, parent.serverId)) : null
    },
    async taken({ id }) {
      if (askCa[id]) await rememberAskCa(id, null)
    },
  }
}

/** A question for the accountant that was kept as its item went out goes after it, with the item once more. */
async function sendQuestionsAfter(): Promise<void> {
  const asked = Object.keys(await pendingAskCa())
  if (asked.length === 0) return
  await database.write(async () => {
    const gone = await products
      .query(oneOf('id', asked), eq('sync_status', SYNC_SYNCED), eq('deleted_at', null))
      .fetch()
    for (const item of gone) item.update(markedPending(item, 'update', Date.now()))
  })
}

/** New and changed items; deletions wait until the bills are through. */
export async function pushProducts({ only, before }: Round): Promise<void> {
  await sendQuestionsAfter()
  const waiting = [...(await pending(only))].sort((a, b) => turnOf(a) - turnOf(b))
  if (waiting.length === 0) return
  const used = only ?? new Set(mainItemsOf(waiting))
  const kind = await itemKind(used)
  for (const { id } of waiting) {
    await before?.()
    await pushRecord(kind, id, (op, item) => {
      if (op === 'delete') return beforeDeletion(kind, item)
      return op === 'skip' && used.has(item.id) ? 'create' : op
    })
  }
}

export async function pushDeletedProducts(): Promise<void> {
  const waiting = await pending()
  const deleted = waiting.filter(({ deletedAt }) => deletedAt !== null)
  if (deleted.length === 0) return
  const used = new Set([...(await unsentNeeds()).items, ...mainItemsOf(waiting)])
  const kind = await itemKind(used)
  for (const { id } of deleted) {
    await pushRecord(kind, id, (op, item) => {
      const isUsed = used.has(item.id) || used.has(item.serverId ?? '')
      return op === 'delete' && !isUsed ? op : 'skip'
    })
  }
}
