/*
 * Reads the kept template catalogue first and asks the server only when that copy is absent,
 * unreadable or no longer fresh. A stale copy is shown meanwhile and then replaced.
 */
import { useEffect, useState } from 'react'
import { keepText, peekText } from '#/net/cache/deviceCache'
import { TTL } from '#/net/cache/keys'
import { fits } from '#/net/fits'
import { templateCatalogue } from '../delivery/client'
import { CATALOGUE_EXAMPLE, type TemplateCatalogue } from '../delivery/rules/billLook'

const KEY = 'catalogue|templates'
/** The bill itself comes first. */
const PATIENCE_MS = 300

const isCatalogue = (answer: unknown): answer is TemplateCatalogue =>
  fits<TemplateCatalogue>(CATALOGUE_EXAMPLE, answer)

/**
 * Broken JSON and text of another shape both give null, and so count as nothing kept.
 */
function catalogueIn(text: string): TemplateCatalogue | null {
  try {
    const kept: unknown = JSON.parse(text)
    return isCatalogue(kept) ? kept : null
  } catch {
    return null
  }
}

/** The layouts that the server offers the shop; nothing for a bill that only the phone can draw. */
export function useTemplates(wanted: boolean): TemplateCatalogue | null {
  const [catalogue, setCatalogue] = useState<TemplateCatalogue | null>(null)
  useEffect(() => {
    if (!wanted) return undefined
    let gone = false
    const load = async () => {
      const kept = await peekText(KEY, TTL.card)
      const known = kept && catalogueIn(kept.text)
      if (gone) return
      if (known) setCatalogue(known)
      if (known && kept.fresh) return
      const fetched: unknown = await templateCatalogue()
      // An answer of the wrong shape is dropped before it can replace the kept copy.
      if (!isCatalogue(fetched)) return
      if (!gone) setCatalogue(fetched)
      // Kept even if the preview has closed meanwhile, so the next one can start from it.
      await keepText(KEY, JSON.stringify(fetched))
    }
    const timer = setTimeout(() => {
      load().catch(() => {
        // The shop's usual layout prints.
      })
    }, PATIENCE_MS)
    return () => {
      gone = true
      // Closing within the 300 ms means that neither the cache nor the server is asked.
      clearTimeout(timer)
    }
  }, [wanted])
  return wanted ? catalogue : null
}
