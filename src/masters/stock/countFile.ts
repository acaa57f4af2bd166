import { isRecord } from '../../net/isRecord'
import { documents } from '../../platform/files'
import { inTurn } from '../../platform/inTurn'
import { COUNTS_FILE, type CountSheets, NO_COUNTS, stampCounts } from './rules/countSheets'

/** The stock desk and the floor phone change one file: each change sees the one before. */
const turn = inTurn()

function parsed(text: string | null): CountSheets {
  try {
    const value: unknown = JSON.parse(text || '{}')
    return isRecord(value) ? { ...NO_COUNTS, ...value } : NO_COUNTS
  } catch {
    return NO_COUNTS
  }
}

const read = async (): Promise<CountSheets> => parsed(await documents.readText(COUNTS_FILE))

/** The counts on this phone; counting goes on without a connection. */
export const readCounts = (): Promise<CountSheets> => turn(() => read().catch(() => NO_COUNTS))

/**
 * Changes the counts as they are at that moment; false when the phone could not keep the change. A changed
 * quantity was counted now, unless the change says when.
 */
export const writeCounts = (
  change: (counts: CountSheets) => Omit<CountSheets, 'at'> & Partial<CountSheets>,
): Promise<boolean> =>
  turn(async () => {
    try {
      const before = await read()
      const changed = change(before)
      const { sheets, pending } = changed
      const at = changed.at ?? stampCounts(before, pending, new Date().toISOString())
      await documents.write(COUNTS_FILE, JSON.stringify({ sheets, pending, at }))
      return true
    } catch {
      return false
    }
  })
