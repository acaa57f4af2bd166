import { useEffect, useState } from 'react'
import { isRecord } from '#/net/isRecord'
import { database } from '#/store/database'
import { MANAGE_GROUPS } from '../rules/manageGroups'

const KEY = 'manage_open_groups'

type OpenGroups = Readonly<Record<string, boolean>>

const AT_FIRST: OpenGroups = Object.fromEntries(
  MANAGE_GROUPS.flatMap(({ startsOpen }, place) => (startsOpen ? [[place, true]] : [])),
)

/** Outlives the tab, so that coming back to it finds it as it was. */
let held: OpenGroups | null = null

async function readKept(): Promise<OpenGroups | null> {
  try {
    const kept: unknown = JSON.parse((await database.kv.get(KEY)) ?? 'null')
    return isRecord(kept)
      ? Object.fromEntries(Object.entries(kept).map(([id, open]) => [id, open === true]))
      : null
  } catch {
    return null
  }
}

/** Which groups of the menu are unfolded, and how one is turned. */
export function useOpenGroups(): [OpenGroups, (id: string) => void] {
  const [open, setOpen] = useState(held ?? AT_FIRST)

  useEffect(() => {
    if (held) return
    void readKept().then((kept) => {
      if (!kept || held) return
      held = kept
      setOpen(kept)
    })
  }, [])

  const turn = (id: string) => {
    held = { ...open, [id]: !open[id] }
    setOpen(held)
    database.kv.set(KEY, JSON.stringify(held)).catch(() => {
      // Then the menu starts folded the next time.
    })
  }
  return [open, turn]
}
