import { getCount } from '../../../masters/stock/client'
import { writeCounts } from '../../../masters/stock/countFile'
import { withOthers } from '../rules/countsTogether'

/**
 * Keeps a count as the server has it now. What waits here is this phone's own total: it takes in what
 * others have counted since, and keeps the time of its counting.
 */
export async function refreshSheet(id: string): Promise<void> {
  const now = await getCount(id)
  const isKept = await writeCounts(({ sheets, pending, at }) => {
    const typed = pending[id]
    return {
      sheets: { ...sheets, [id]: now },
      pending: typed ? { ...pending, [id]: withOthers(typed, sheets[id], now) } : pending,
      at,
    }
  })
  if (!isKept) throw new Error('The count cannot be kept.')
}
