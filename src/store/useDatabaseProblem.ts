import { useEffect, useState } from 'react'
import { tr, trk } from '../i18n/tr'
import { useLang } from '../i18n/useLang'
import { CannotOpen } from './CannotOpen'
import { database } from './database'

const CANNOT_OPEN = trk(
  'The records on this device cannot be opened, so nothing can be saved. Close the app and open it again. If that does not help, do not delete the app: the records are still there.',
)

/** Why the shop's records cannot be used, in words for whoever stands there; nothing while they can. */
export function useDatabaseProblem(): string | null {
  const [problem, setProblem] = useState<string | null>(null)
  useEffect(() => {
    let gone = false
    database.opened.catch((error: unknown) => {
      if (!gone) setProblem(error instanceof CannotOpen ? error.message : CANNOT_OPEN)
    })
    return () => {
      gone = true
    }
  }, [])
  // The kept language may be read only after the database has failed.
  useLang()
  return problem && tr(problem)
}
