import { inTurn } from '#/platform/inTurn'
import { database } from '#/store/database'
import { forgetWithShop } from '#/store/owner/shopMemory'
import { lineKey, type StockCount, type StockCountSheet } from './rules/countSheets'

// A sheet of ten thousand items is long: it is written when the server sends it, not with each scan.

const LIST = 'stock_counts_open_v1'
const keyOf = (countId: string): string => `stock_count_v1_${countId}`

const memory = new Map<string, StockCountSheet | null>()
const listeners = new Set<(sheet: StockCountSheet) => void>()
const turn = inTurn()

forgetWithShop(() => memory.clear())

const isOpen = ({ status }: StockCount): boolean => status === 'OPEN'

async function listed(): Promise<readonly StockCount[]> {
  try {
    const kept: unknown = JSON.parse((await database.kv.get(LIST)) ?? '[]')
    return Array.isArray(kept) ? (kept as StockCount[]) : []
  } catch {
    return []
  }
}

/** The open counts that this phone can go on with. */
export const keptCounts = (): Promise<readonly StockCount[]> => turn(listed)

/** The sheet of an open count, as the server last sent it. */
export async function keptSheet(countId: string): Promise<StockCountSheet | null> {
  const known = memory.get(countId)
  if (known !== undefined) return known
  const text = await database.kv.get(keyOf(countId)).catch(() => null)
  const sheet = text ? (JSON.parse(text) as StockCountSheet) : null
  if (!memory.has(countId)) memory.set(countId, sheet)
  return memory.get(countId) ?? null
}

/** Nothing can be counted into a count that was posted or given up: its sheet goes. */
export async function keepSheet(sheet: StockCountSheet): Promise<void> {
  const { count } = sheet
  memory.set(count.id, isOpen(count) ? sheet : null)
  for (const listener of listeners) listener(sheet)
  await turn(async () => {
    const others = (await listed()).filter(({ id }) => id !== count.id)
    const open = isOpen(count) ? [count, ...others] : others
    await database.write(async ({ kv }) => {
      await (isOpen(count)
        ? kv.set(keyOf(count.id), JSON.stringify(sheet))
        : kv.remove(keyOf(count.id)))
      await kv.set(LIST, JSON.stringify(open))
    })
  })
}

/** What is typed counts from the newest sheet, whoever on this phone has asked for it. */
export function onSheet(id: string, take: (sheet: StockCountSheet) => void): () => void {
  const listener = (sheet: StockCountSheet) => {
    if (sheet.count.id === id) take(sheet)
  }
  listeners.add(listener)
  return () => listeners.delete(listener)
}

const quantities = new WeakMap<StockCountSheet, ReadonlyMap<string, string | null>>()

/** What the sheet says of a line; null when nobody has counted it. */
export async function countedOn(countId: string, key: string): Promise<string | null> {
  const sheet = await keptSheet(countId)
  if (!sheet) return null
  const byKey =
    quantities.get(sheet) ??
    new Map(sheet.lines.map((line) => [lineKey(line.productId, line.batchId), line.countedQty]))
  quantities.set(sheet, byKey)
  return byKey.get(key) ?? null
}
