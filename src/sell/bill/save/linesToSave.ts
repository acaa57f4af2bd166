import type { LocalLine } from '#/store/writes/localBill'
import type { Bill } from '../estimate/Bill'

/** The lines as they are shown, with the batches that they are sold from. */
export const linesToSave = ({ lines, views }: Bill): readonly LocalLine[] =>
  lines.map((line, i) => {
    const batch = views[i]?.soldBatch
    return batch ? { ...line, batch } : line
  })
