import {
  cleanScaleLayout,
  DEFAULT_SCALE_LAYOUT,
  type ScaleLayout,
} from '#/devices/scan/rules/scaleBarcode'
import { secureStore } from '#/platform/secureStore'

const KEY = 'kelmora.scaleSticker'

let current = DEFAULT_SCALE_LAYOUT

/** How the stickers of this shop's scale are read. */
export const scaleLayoutNow = (): ScaleLayout => current

export async function loadScaleLayout(): Promise<ScaleLayout> {
  try {
    current = cleanScaleLayout(JSON.parse((await secureStore.get(KEY)) ?? 'null'))
  } catch {
    current = DEFAULT_SCALE_LAYOUT
  }
  return current
}

export async function saveScaleLayout(layout: ScaleLayout): Promise<void> {
  current = cleanScaleLayout(layout)
  // Without the store it holds until the application stops.
  await secureStore.set(KEY, JSON.stringify(current)).catch(() => {})
}
