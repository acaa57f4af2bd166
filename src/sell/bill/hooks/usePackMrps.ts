import { useEffect } from 'react'
import type { BillDraft } from '../draft/BillDraft'
import type { ChangeBill } from '../draft/changeBill'
import type { Bill } from '../estimate/Bill'

/** Tells the bill what is printed on the packs that it sells, as soon as their batches are read or another is picked. */
export function usePackMrps(draft: BillDraft, { views }: Bill, change: ChangeBill): void {
  const { rows, newId } = draft
  const packs = rows.flatMap(({ product }, i) => {
    const { batchMrpPaise: mrpPaise, batchPackMillis: packMillis } = views[i] ?? {}
    return product && mrpPaise ? [[product.id, { mrpPaise, packMillis }]] : []
  })
  const told = JSON.stringify(Object.fromEntries(packs))
  useEffect(() => {
    change({ do: 'packs', packMrps: JSON.parse(told) as BillDraft['packMrps'] })
    // The next bill knows none of it, also where it sells the same packs.
  }, [told, newId, change])
}
