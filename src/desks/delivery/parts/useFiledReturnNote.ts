/*
 * Asks for the day of a bill whether its month is filed, and gives the warning text or null. A
 * failed check counts as no warning.
 */
import { useEffect, useState } from 'react'
import { invoiceDateCheck } from '#/billing/client'
import { tr } from '#/i18n/tr'
import { useConnection } from '#/store/useConnection'
import { indiaDayOf } from '#/ui/dates'
import { mayBeInFiledReturn } from '../rules/filedReturn'

/** A warning for a bill that is dated back into a month whose return is filed; it stops nobody. */
export function useFiledReturnNote(day: string | null | undefined): string | null {
  const { online } = useConnection()
  const [filedDay, setFiledDay] = useState<string | null>(null)
  const asks = Boolean(day) && online && mayBeInFiledReturn(day ?? '', indiaDayOf(Date.now()))
  useEffect(() => {
    if (!asks || !day) return
    // An answer for an earlier day may come late; after the cleanup it is dropped and cannot
    // replace the newer one.
    let isOver = false
    const take = (found: string | null) => {
      if (!isOver) setFiledDay(found)
    }
    invoiceDateCheck(day)
      .then(({ warning }) => take(warning ? day : null))
      .catch(() => take(null))
    return () => {
      isOver = true
    }
  }, [asks, day])
  // The day is compared too, so that an old warning goes as soon as another day is picked.
  return asks && filedDay === day
    ? tr(
        'A GST return for this month is already filed. A bill dated in it is not in that return — it has to be reported late. Pick a later date, or check with your CA.',
      )
    : null
}
