import { isRecord } from '#/net/isRecord'
import { documents } from '#/platform/files'
import { inTurn } from '#/platform/inTurn'
import { randomUuid } from '#/platform/random'
import { countedOn, keepSheet } from './countSheetStore'
import {
  COUNTS_FILE,
  type CountEntry,
  type CountsWaiting,
  NO_COUNTS,
  type PendingCounts,
  type StockCountSheet,
  stampCounts,
} from './rules/countSheets'

/** The stock desk and the floor phone change one file: each change sees the one before. */
const turn = inTurn()

function parsed(text: string | null): Record<string, unknown> {
  try {
    const value: unknown = JSON.parse(text || '{}')
    return isRecord(value) ? value : {}
  } catch {
    return {}
  }
}

async function read(): Promise<CountsWaiting> {
  const { sheets, ...kept } = parsed(await documents.readText(COUNTS_FILE))
  // Older versions kept the sheets here, too, and wrote them anew with each scan.
  if (isRecord(sheets)) {
    for (const sheet of Object.values(sheets)) await keepSheet(sheet as StockCountSheet)
  }
  return { ...NO_COUNTS, ...kept }
}

/** What was counted on this phone and waits; counting goes on without a connection. */
export const readCounts = (): Promise<CountsWaiting> => turn(() => read().catch(() => NO_COUNTS))

/** A quantity keeps its entry for as long as it waits, however often it is changed. */
async function entriesFor(
  before: CountsWaiting,
  pending: PendingCounts,
): Promise<CountsWaiting['entries']> {
  const entries: Record<string, Record<string, CountEntry>> = {}
  for (const [countId, lines] of Object.entries(pending)) {
    const own: Record<string, CountEntry> = {}
    entries[countId] = own
    for (const key of Object.keys(lines)) {
      const kept = before.entries[countId]?.[key]
      own[key] = kept ?? { id: randomUuid(), from: await countedOn(countId, key) }
    }
  }
  return entries
}

/** Changes what waits, as it is at that moment; false when the phone could not keep the change. */
export const writeCounts = (change: (pending: PendingCounts) => PendingCounts): Promise<boolean> =>
  turn(async () => {
    try {
      const before = await read()
      const pending = change(before.pending)
      const at = stampCounts(before, pending, new Date().toISOString())
      const entries = await entriesFor(before, pending)
      const waiting: CountsWaiting = { pending, at, entries }
      await documents.write(COUNTS_FILE, JSON.stringify(waiting))
      return true
    } catch {
      return false
    }
  })
