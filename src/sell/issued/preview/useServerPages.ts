import { useEffect, useState } from 'react'
import { documentKey, TTL } from '#/net/cache/keys'
import { keepText, peekText } from '#/net/cache/deviceCache'
import { NetworkError } from '#/net/errors'
import { fits } from '#/net/fits'
import { isFinalRefusal } from '#/net/refusals'
import { documentPages, type DocumentPages } from '../delivery/client'

const DOTS_ACROSS = 1000

/** A busy server answers too late, or with no page at all. */
const AGAIN_AFTER_MS = [2000, 5000, 15_000, 45_000]

export interface PagesWanted {
  id: string
  stamp: string
  printFormat: string
  template: string | null
  copies: readonly string[]
}

const arePages = (answer: unknown): answer is DocumentPages =>
  fits<DocumentPages>({ pages: [{ ratio: 1, image: '' }] }, answer) && answer.pages.length > 0

function pagesIn(text: string): DocumentPages | null {
  try {
    const kept: unknown = JSON.parse(text)
    return arePages(kept) ? kept : null
  } catch {
    return null
  }
}

interface ShownPages extends DocumentPages {
  /** Those that were asked for are on their way, and these are the last ones. */
  isOld: boolean
}

/**
 * The bill's pages as the server draws them: a kept copy at once, a fresh one when there is a connection. Until
 * another design is there the last page stays; without an answer none does, since it would pass for that design.
 */
export function useServerPages(wanted: PagesWanted | null, online: boolean): ShownPages | null {
  const [shown, setShown] = useState<{ key: string; id: string; pages: DocumentPages } | null>(null)
  const [missed, setMissed] = useState<string | null>(null)
  const asked = wanted && JSON.stringify(wanted)

  useEffect(() => {
    if (asked === null) return undefined
    const { id, stamp, printFormat, template, copies } = JSON.parse(asked) as PagesWanted
    const document = { kind: 'pages', documentType: 'INVOICE', width: DOTS_ACROSS }
    const key = documentKey({ ...document, id, stamp, printFormat, template, copies })
    let gone = false
    const show = (pages: DocumentPages | null) => {
      if (!gone && pages) setShown({ key: asked, id, pages })
    }
    async function load() {
      const kept = await peekText(key, TTL.issued)
      const pages = kept && pagesIn(kept.text)
      show(pages)
      if (gone || (pages && kept.fresh)) return
      if (!online) throw new NetworkError()
      const fetched: unknown = await documentPages(
        'INVOICE',
        id,
        printFormat,
        template,
        copies,
        DOTS_ACROSS,
      )
      if (!arePages(fetched)) throw new NetworkError()
      show(fetched)
      await keepText(key, JSON.stringify(fetched))
    }
    let later: ReturnType<typeof setTimeout> | undefined
    const tryOn = (tries: number): Promise<void> =>
      load().catch((error: unknown) => {
        if (gone) return
        // The phone's own drawing of the bill is there in any case.
        setMissed(asked)
        const pauseMs = AGAIN_AFTER_MS[tries]
        if (!online || pauseMs === undefined || isFinalRefusal(error)) return
        later = setTimeout(() => void tryOn(tries + 1), pauseMs)
      })
    setMissed(null)
    void tryOn(0)
    return () => {
      gone = true
      clearTimeout(later)
    }
  }, [asked, online])

  if (!wanted || shown?.id !== wanted.id || shown.pages.pages.length === 0) return null
  const isOld = shown.key !== asked
  return isOld && missed === asked ? null : { ...shown.pages, isOld }
}
