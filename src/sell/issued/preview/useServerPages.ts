import { useEffect, useState } from 'react'
import { documentKey, TTL } from '#/net/cache/keys'
import { keepText, peekText } from '#/net/cache/deviceCache'
import { fits } from '#/net/fits'
import { documentPages, type DocumentPages } from '../delivery/client'

const DOTS_ACROSS = 1000

export interface PagesWanted {
  id: string
  stamp: string
  printFormat: string
  template: string | null
  copies: readonly string[]
}

const arePages = (answer: unknown): answer is DocumentPages =>
  fits<DocumentPages>({ pages: [{ ratio: 1, image: '' }] }, answer)

function pagesIn(text: string): DocumentPages | null {
  try {
    const kept: unknown = JSON.parse(text)
    return arePages(kept) ? kept : null
  } catch {
    return null
  }
}

/** The bill's pages as the server draws them: a kept copy at once, a fresh one when there is a connection. */
export function useServerPages(wanted: PagesWanted | null, online: boolean): DocumentPages | null {
  const [shown, setShown] = useState<{ key: string; pages: DocumentPages } | null>(null)
  const asked = wanted && JSON.stringify(wanted)

  useEffect(() => {
    if (asked === null) return undefined
    const { id, stamp, printFormat, template, copies } = JSON.parse(asked) as PagesWanted
    const document = { kind: 'pages', documentType: 'INVOICE', width: DOTS_ACROSS }
    const key = documentKey({ ...document, id, stamp, printFormat, template, copies })
    let gone = false
    const show = (pages: DocumentPages | null) => {
      if (!gone && pages) setShown({ key: asked, pages })
    }
    async function load() {
      const kept = await peekText(key, TTL.issued)
      const pages = kept && pagesIn(kept.text)
      show(pages)
      if (gone || !online || (pages && kept.fresh)) return
      const fetched: unknown = await documentPages(
        'INVOICE',
        id,
        printFormat,
        template,
        copies,
        DOTS_ACROSS,
      )
      if (!arePages(fetched)) return
      show(fetched)
      await keepText(key, JSON.stringify(fetched))
    }
    load().catch(() => {
      // The screen's own drawing of the bill is there in any case.
    })
    return () => {
      gone = true
    }
  }, [asked, online])

  return shown && shown.key === asked && shown.pages.pages.length > 0 ? shown.pages : null
}
