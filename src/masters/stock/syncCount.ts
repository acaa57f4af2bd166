import { serverAheadMs } from '#/net/serverTime'
import { getCount, saveCountLines } from './client'
import { readCounts, writeCounts } from './countFile'
import { keepSheet } from './countSheetStore'
import {
  clearSent,
  type CountedLine,
  lineKey,
  linesToSend,
  type PendingCounts,
  type StockCountSheet,
} from './rules/countSheets'

type Sent = Readonly<Record<string, string | null>>

const withoutCount = (pending: PendingCounts, id: string): PendingCounts => {
  const { [id]: _closed, ...others } = pending
  return others
}

/** A slow clock would have the shelf held against the stock of an hour ago, and what was sold since would be missing. */
const byServersClock = (line: CountedLine): CountedLine =>
  line.countedAt
    ? {
        ...line,
        countedAt: new Date(Date.parse(line.countedAt) + (serverAheadMs() ?? 0)).toISOString(),
      }
    : line

/**
 * Sends what waits of a count, and keeps its sheet as the server has it now. What was typed again on the way
 * still waits; when the answer is lost, all of it does, and the server knows it again.
 */
export async function syncCount(id: string): Promise<{ sheet: StockCountSheet; sent: Sent }> {
  const { pending, at, entries } = await readCounts()
  const typed = pending[id] ?? {}
  const lines = linesToSend(typed, at[id], entries[id])
  const sheet =
    lines.length > 0 ? await saveCountLines(id, lines.map(byServersClock)) : await getCount(id)
  const keys = lines.map((line) => lineKey(line.productId, line.batchId))
  const sent = Object.fromEntries(keys.map((key) => [key, typed[key] ?? null]))
  await keepSheet(sheet)
  const isOver = sheet.count.status !== 'OPEN'
  if (isOver || lines.length > 0) {
    await writeCounts((now) => (isOver ? withoutCount(now, id) : clearSent(now, id, sent)))
  }
  return { sheet, sent }
}

/** A count that is gone from the server, with what was typed into it. */
export async function forgetCount(id: string): Promise<void> {
  await keepSheet({ count: { id, name: '', status: 'CANCELLED' }, lines: [] })
  await writeCounts((pending) => withoutCount(pending, id))
}
