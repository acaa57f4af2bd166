import type * as PhotoPicker from '#/platform/pickPhoto'
import { dataUrlBytes } from './rules/dataUrlBytes'

export const MAX_PRODUCT_IMAGE_BYTES = 122_880
const QUALITY = 0.4

/** Anything but the camera is the gallery. */
export type PhotoSource = 'camera' | 'library'

export interface PhotoOptions {
  /** The largest picture that is taken; without it any. */
  maxBytes?: number
  /** Width and height of the crop; without it the user crops as they like. */
  aspect?: [number, number]
  /** From 0, small, to 1. */
  quality?: number
}

export type CapturedPhoto =
  | { ok: true; dataUrl: string; bytes: number }
  | {
      ok: false
      reason: 'unavailable' | 'cancelled' | 'bad-format' | 'too-big'
      detail?: string
    }

/** An older installation can get this code over the air without the picker's own part. */
const loadPicker = (): Promise<typeof PhotoPicker | null> =>
  import('#/platform/pickPhoto').catch(() => null)

const formatOf = (mimeType: string | null): string =>
  /^image\/(jpeg|png|webp)$/.exec(mimeType?.toLowerCase() ?? '')?.[1] ?? 'jpeg'

/** Takes a picture that is to be stored, or tells why there is none. */
export async function captureProductImage(
  source: PhotoSource,
  options: PhotoOptions = { maxBytes: MAX_PRODUCT_IMAGE_BYTES, aspect: [1, 1] },
): Promise<CapturedPhoto> {
  const picker = await loadPicker()
  if (!picker) return { ok: false, reason: 'unavailable' }
  const from = source === 'camera' ? 'camera' : 'gallery'
  if (from === 'camera' && !(await picker.askForPhotos())) {
    return { ok: false, reason: 'unavailable', detail: 'Camera permission denied' }
  }
  const { aspect, maxBytes, quality = QUALITY } = options
  // A file that is no picture, or a damaged one, makes the picker fail.
  const photo = await picker
    .pickPhoto({ from, aspect, quality, maxBytes })
    .catch(() => ({ base64: null, mimeType: null }))
  if (!photo) return { ok: false, reason: 'cancelled' }
  if (!photo.base64) return { ok: false, reason: 'bad-format' }
  const dataUrl = `data:image/${formatOf(photo.mimeType)};base64,${photo.base64}`
  const bytes = dataUrlBytes(dataUrl)
  return maxBytes === undefined || bytes <= maxBytes
    ? { ok: true, dataUrl, bytes }
    : { ok: false, reason: 'too-big', detail: `${Math.round(bytes / 1024)}KB` }
}
