import { useEffect, useState } from 'react'
import { tr } from '#/i18n/tr'
import type { Invoice } from '#/store/records/Invoice'
import { SYNC_PENDING } from '#/store/schema'
import { giveOfflineNumber } from '#/store/writes/giveOfflineNumber'
import { billNumberOf } from './localBillOf'

/** Why a bill has no number yet, and so no paper; null when it has one. */
export function useNumberNote(invoice: Invoice | undefined, online: boolean): string | null {
  const [problem, setProblem] = useState<string | null>(null)
  const numbered = !invoice || billNumberOf(invoice) !== null
  const waits = !numbered && invoice.syncState === SYNC_PENDING

  useEffect(() => {
    if (!waits || !invoice) return undefined
    let gone = false
    giveOfflineNumber(invoice, { dryRun: true }).then(
      (why) => {
        if (!gone) setProblem(why)
      },
      () => {
        // Without a reason to tell, the note says that the bill waits.
      },
    )
    return () => {
      gone = true
    }
  }, [waits, invoice, online])

  if (numbered) return null
  if (!waits) return tr('This bill has no number yet — open it to see why.')
  if (online) return tr('The bill is saved. Its number follows in a moment.')
  return problem ? tr(problem) : tr('This bill has no number yet.')
}
