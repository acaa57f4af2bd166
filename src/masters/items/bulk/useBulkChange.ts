import { useState } from 'react'
import { tr, trf } from '#/i18n/tr'
import type { Keyed } from '#/net/requestHeaders'
import { syncNow } from '#/store/sync/syncNow'
import { useAsking } from '#/ui/page/useAsking'
import { useBooking } from '#/ui/page/useBooking'
import type { BulkEditResult } from '../catalogue/client'

/** Without a key it is only looked at. */
type Send = (keyed: Keyed | null) => Promise<BulkEditResult>

/**
 * Looked at first, then saved. A save whose answer was lost keeps its key, also through another check:
 * else 30% off, saved again, would be 51% off.
 */
export function useBulkChange(onSaved: () => void) {
  const doing = tr('change many items at once')
  const [result, setResult] = useState<BulkEditResult | null>(null)
  /** What was looked at is what is saved, whatever a sync pass does to the items meanwhile. */
  const [send, setSend] = useState<Send | null>(null)
  const asking = useAsking(doing)
  const saving = useBooking<BulkEditResult>({
    form: 'change of many items',
    doing,
    tell: ({ summary }) => trf('{0} items changed', summary.ok),
    onFound: () => void syncNow(),
  })

  async function save(): Promise<void> {
    if (!send) return
    const saved = await saving.book(send)
    if (!saved) return
    setResult(saved)
    onSaved()
    void syncNow()
  }
  return {
    result,
    closeResult: () => setResult(null),
    busy: asking.busy || saving.busy,
    problem: asking.problem || saving.problem,
    check: async (next: Send) => {
      const found = await asking.ask(() => next(null))
      if (!found) return
      setResult(found)
      setSend(() => next)
    },
    save: () => void save(),
  }
}

export type BulkChange = ReturnType<typeof useBulkChange>
