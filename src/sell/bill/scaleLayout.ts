import { useEffect, useMemo, useState } from 'react'
import {
  cleanScaleLayout,
  DEFAULT_SCALE_LAYOUT,
  type ScaleLayout,
} from '#/devices/scan/rules/scaleBarcode'
import { secureStore } from '#/platform/secureStore'
import { refreshBillingPrefs, saveBillingPrefs } from '#/settings/business/billingPrefs'
import { useBillingPrefs } from '#/settings/business/useBillingPrefs'

/** Where the phone on which it was set kept it, before all of the shop's phones knew it. */
const OWN_KEY = 'kelmora.scaleSticker'

async function ownLayout(): Promise<ScaleLayout | null> {
  try {
    const text = await secureStore.get(OWN_KEY)
    return text ? cleanScaleLayout(JSON.parse(text)) : null
  } catch {
    return null
  }
}

let handing: Promise<void> | null = null

async function giveToShop(layout: ScaleLayout): Promise<void> {
  try {
    // This phone's copy of the rules may be older than what another one has told the shop.
    const { scaleSticker } = await refreshBillingPrefs()
    if (!scaleSticker) await saveBillingPrefs({ scaleSticker: layout })
    await secureStore.del(OWN_KEY)
  } catch {
    // Whoever may not change the shop's settings reads by it alone, until the shop has a layout.
  }
}

const handOver = (layout: ScaleLayout): Promise<void> =>
  (handing ??= giveToShop(layout).finally(() => {
    handing = null
  }))

/** How the stickers of this shop's scale are read, on each of its phones. */
export function useScaleLayout(): ScaleLayout {
  const shops = useBillingPrefs()?.scaleSticker
  const [own, setOwn] = useState<ScaleLayout | null>(null)
  useEffect(() => void ownLayout().then(setOwn), [])
  useEffect(() => {
    if (shops === null && own) void handOver(own)
  }, [shops, own])
  return useMemo(
    () => (shops ? cleanScaleLayout(shops) : (own ?? DEFAULT_SCALE_LAYOUT)),
    [shops, own],
  )
}
