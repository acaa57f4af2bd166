import { type ReactNode, useEffect, useState } from 'react'
import { tr } from '#/i18n/tr'
import { Words } from '#/ui/Words'

const SHOWN_MS = 4000

/** Says for a moment that it was saved, and what follows, under a form that stays as it is. */
export function useSavedNote(words = tr('Saved.')): { note: ReactNode; tell: () => void } {
  const [saves, setSaves] = useState(0)
  useEffect(() => {
    if (saves === 0) return undefined
    const timer = setTimeout(() => setSaves(0), SHOWN_MS)
    return () => clearTimeout(timer)
  }, [saves])
  return {
    note: saves > 0 && (
      <Words tone="success" alert>
        {words}
      </Words>
    ),
    tell: () => setSaves((count) => count + 1),
  }
}
