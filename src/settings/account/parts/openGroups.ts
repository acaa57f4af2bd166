import { useEffect, useState } from 'react'
import { isRecord } from '#/net/isRecord'
import { database } from '#/store/database'
import type { MenuGroup } from '../rules/manageMenu'

const KEY = 'manage_open_groups'

/** Those that somebody has turned; the others are as they start. */
type OpenGroups = Readonly<Record<string, boolean>>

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
export function useOpenGroups() {
  const [turned, setTurned] = useState<OpenGroups>(held ?? {})

  useEffect(() => {
    if (held) return
    void readKept().then((kept) => {
      if (!kept || held) return
      held = kept
      setTurned(kept)
    })
  }, [])

  const isOpen = ({ id, startsOpen }: MenuGroup): boolean => turned[id] ?? startsOpen
  const turn = (group: MenuGroup) => {
    held = { ...turned, [group.id]: !isOpen(group) }
    setTurned(held)
    database.kv.set(KEY, JSON.stringify(held)).catch(() => {
      // Then the menu starts folded the next time.
    })
  }
  return { isOpen, turn }
}
