import { trf } from '#/i18n/tr'
import { stopWords } from '#/sell/counter/rules/cartStop'
import { nameOf } from '../draft/billRow'
import type { BillCheck } from './BillCheck'

/** Goods that have expired, picked by hand or not, and more medicine than its batch holds. */
export const batchProblem: BillCheck = ({ draft, bill }) => {
  for (const [at, row] of draft.rows.entries()) {
    const fault = bill.views[at]?.batchFault
    const line = { key: row.rowId, name: nameOf(row) }
    if (fault === 'EXPIRED' && !bill.modes.pharmacy) {
      return trf('{0}: only expired stock is left, which cannot be sold.', line.name)
    }
    if (fault === 'EXPIRED') return stopWords({ code: 'EXPIRED', ...line })
    if (fault === 'SHORT') return stopWords({ code: 'BATCH_SHORT', ...line })
  }
  return null
}
