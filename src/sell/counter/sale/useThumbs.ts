import { useEffect, useMemo, useRef, useState } from 'react'
import { isRecord } from '../../../net/isRecord'
import type { Product } from '../../../store/records/Product'
import { productThumbs } from '../../counter-setup/client'
import { hydrate, kv } from '../../counter-setup/kv'
import { thumbsToAsk } from '../rules/tileFace'

type Thumbs = Record<string, { t: string; v: string | number | null }>

const FIRST = 60
const keyOf = (shop: string | null): string => `ql.pos.thumbs.${shop ?? '-'}`

const isThumb = (value: unknown): value is Thumbs[string] =>
  isRecord(value) && typeof value['t'] === 'string'

function keptThumbs(key: string): Thumbs {
  try {
    const value: unknown = JSON.parse(kv.getItem(key) ?? '{}')
    if (!isRecord(value)) return {}
    return Object.fromEntries(
      Object.entries(value).flatMap(([id, thumb]) => (isThumb(thumb) ? [[id, thumb]] : [])),
    )
  } catch {
    return {}
  }
}

/** Small pictures by the items' ids on this phone. Those of the items in sight are read, each once. */
export function useThumbs(
  shop: string | null,
  items: readonly Product[],
  inSight: readonly Product[],
  online: boolean,
  preview: boolean,
): Readonly<Record<string, string>> {
  const key = keyOf(shop)
  const [thumbs, setThumbs] = useState<Thumbs | null>(null)
  const hasFailed = useRef(false)

  useEffect(() => {
    if (preview) return
    let gone = false
    void hydrate([key]).then(() => {
      if (!gone) setThumbs(keptThumbs(key))
    })
    return () => {
      gone = true
    }
  }, [key, preview])

  const asked = thumbs ? thumbsToAsk(inSight.slice(0, FIRST), thumbs).join(' ') : ''
  useEffect(() => {
    if (!asked || !online || preview || hasFailed.current) return
    let gone = false
    productThumbs(asked.split(' '))
      .then((answer) => {
        if (gone) return
        const fresh = answer.map(({ id, thumb, imageVersion }) => [
          id,
          { t: thumb, v: imageVersion },
        ])
        const all: Thumbs = { ...keptThumbs(key), ...(Object.fromEntries(fresh) as Thumbs) }
        kv.setItem(key, JSON.stringify(all))
        setThumbs(all)
      })
      .catch(() => {
        hasFailed.current = true
      })
    return () => {
      gone = true
    }
  }, [asked, online, preview, key])

  return useMemo(() => {
    const shown = items.flatMap(({ id, serverId }): [string, string][] => {
      const thumb = serverId ? thumbs?.[serverId]?.t : ''
      return thumb ? [[id, thumb]] : []
    })
    return Object.fromEntries(shown)
  }, [items, thumbs])
}
