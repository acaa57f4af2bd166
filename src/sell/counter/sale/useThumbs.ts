import { useEffect, useMemo, useRef, useState } from 'react'
import { isRecord } from '#/net/isRecord'
import { forgetWithShop } from '#/store/owner/shopMemory'
import type { Product } from '#/store/records/Product'
import { productThumbs } from '#/sell/till/client'
import { hydrate, kv } from '#/sell/till/kv'
import { thumbsToAsk } from '../rules/tileFace'

type Thumbs = Record<string, { t: string; v: string | number | null }>

const FIRST = 60
/** Whoever scrolls or types is not after the pictures that go by. */
const PAUSE_MS = 400
/**
 * What the server has said of pictures since this start. Of one that was kept from before nobody knows: it may have
 * been removed or replaced on another phone.
 */
let heard: Record<string, { v: Thumbs[string]['v'] }> = {}
forgetWithShop(() => {
  heard = {}
})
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

  // Pictures do not come with the items: any may have one, taken on another phone.
  const unknown = inSight.slice(0, FIRST).map(({ serverId }) => ({ serverId, imageUrl: 'unknown' }))
  const asked = thumbs ? thumbsToAsk(unknown, heard).join(' ') : ''
  useEffect(() => {
    if (!asked || !online || preview || hasFailed.current) return
    let gone = false
    const read = async () => {
      const ids = asked.split(' ')
      const all = keptThumbs(key)
      const versions = ids.flatMap((id) => (all[id]?.v ? [[id, String(all[id].v)]] : []))
      const answer = await productThumbs(ids, Object.fromEntries(versions))
      if (gone) return
      let isNews = false
      for (const { id, thumb, imageVersion: v } of answer) {
        heard[id] = { v }
        if (thumb === null || (!thumb && !all[id])) continue
        isNews = true
        if (thumb) all[id] = { t: thumb, v }
        else delete all[id]
      }
      if (!isNews) return
      kv.setCopy(key, JSON.stringify(all))
      setThumbs(all)
    }
    const timer = setTimeout(() => {
      read().catch(() => {
        hasFailed.current = true
      })
    }, PAUSE_MS)
    return () => {
      gone = true
      clearTimeout(timer)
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
