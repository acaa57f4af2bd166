/*
 * Loads the release history in two steps: the copy in the phone's key-value store first, then the
 * server's list, which replaces it and is stored for the next time. This runs whenever wanted
 * turns true.
 */
import { useEffect, useState } from 'react'
import { type PastRelease, releaseHistory } from '#/app/updates/releases'
import { database } from '#/store/database'

const KEY = 'app_release_history_v1'

/**
 * A missing entry, broken JSON or anything but an array gives null.
 */
async function readKept(): Promise<PastRelease[] | null> {
  try {
    const kept: unknown = JSON.parse((await database.kv.get(KEY)) ?? 'null')
    return Array.isArray(kept) ? kept : null
  } catch {
    return null
  }
}

/** The versions of the application: at once those that the phone knows, then the server's. */
export function useReleases(wanted: boolean): { releases: PastRelease[] | null; waiting: boolean } {
  const [releases, setReleases] = useState<PastRelease[] | null>(null)
  const [waiting, setWaiting] = useState(true)

  useEffect(() => {
    if (!wanted) return undefined
    let gone = false
    const load = async () => {
      const kept = await readKept()
      // On a second opening, the list already shown wins over the stored one.
      if (kept && !gone) setReleases((shown) => shown ?? kept)
      try {
        const { releases: told } = await releaseHistory()
        if (gone || !Array.isArray(told)) return
        setReleases(told)
        await database.kv.set(KEY, JSON.stringify(told))
      } catch {
        // What the phone knows stays on show.
      } finally {
        // Runs after the early return above as well.
        if (!gone) setWaiting(false)
      }
    }
    void load()
    return () => {
      gone = true
    }
  }, [wanted])
  return { releases, waiting }
}
