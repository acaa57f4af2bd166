/*
 * Keeps which bills are picked and passes their server ids to useMergedPdf. Picking runs from
 * begin through toggle or pickAll to share; a successful share, or Cancel, leads to end, which
 * clears the picks and stops the job.
 */
import { useState } from 'react'
import { tr } from '#/i18n/tr'
import type { Invoice } from '#/store/records/Invoice'
import { BULK_MAX } from '../delivery/rules/documentTables'
import { canMerge } from './useBillList'
import { useMergedPdf } from './useMergedPdf'

/** The bills that are being picked for one PDF, by their ids on this phone in the order picked. */
export function useSelection(mergeable: () => Promise<readonly Invoice[]>) {
  // Null means not picking, an empty map means picking with nothing chosen yet.
  const [picked, setPicked] = useState<ReadonlyMap<string, Invoice> | null>(null)
  const { message, setMessage, isMaking, shareMerged, stop } = useMergedPdf(() => end())

  function end(): void {
    setPicked(null)
    stop()
  }

  // Ignored while a PDF is being made, so the picks on screen stay those that were sent.
  function toggle(bill: Invoice): void {
    if (!picked || isMaking) return
    if (!canMerge(bill)) {
      setMessage(tr('This bill has not synced yet — it cannot go in a merged PDF.'))
      return
    }
    setMessage(null)
    // A fresh map is needed, as React skips a state that is the same object.
    const next = new Map(picked)
    // A successful delete means the bill was picked and is now dropped. Otherwise it is added only
    // below BULK_MAX; at the limit the press changes nothing.
    if (!next.delete(bill.id) && next.size < BULK_MAX) next.set(bill.id, bill)
    setPicked(next)
  }

  // Replaces the earlier picks and does not add to them.
  async function pickAll(): Promise<void> {
    const bills = await mergeable()
    setMessage(null)
    // The selection may have ended meanwhile.
    setPicked((now) => now && new Map(bills.map((bill) => [bill.id, bill])))
  }

  return {
    picked,
    message,
    isMaking,
    begin: () => setPicked(new Map()),
    end,
    toggle,
    pickAll,
    // The ids go out in the order picked, and flatMap drops a bill without a server id.
    share: () =>
      void shareMerged([...(picked?.values() ?? [])].flatMap(({ serverId }) => serverId ?? [])),
  }
}

export type Selection = ReturnType<typeof useSelection>
