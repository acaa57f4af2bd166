import {
  launchCameraAsync,
  launchImageLibraryAsync,
  requestCameraPermissionsAsync,
} from 'expo-image-picker'
import { MOST_DOTS } from '#/settings/business/rules/printSettings'
import { fitPhoto } from './fitPhoto'

export interface PhotoWishes {
  from: 'camera' | 'gallery'
  /** Width and height of the crop; undefined leaves it to the user. */
  aspect?: [number, number] | undefined
  /** From 0, small, to 1. */
  quality: number
  /** A larger picture is scaled down: hardly any phone takes one as small as a list of items needs. */
  maxBytes?: number | undefined
  /** As it was taken: a paper is outlined by the application itself. */
  uncut?: boolean
}

export interface PickedPhoto {
  base64: string | null
  mimeType: string | null
}

/** Whether the user lets the camera be used; asks where that is not settled yet. */
export const askForPhotos = async (): Promise<boolean> =>
  (await requestCameraPermissionsAsync()).granted

/** Lets the user take or choose one picture and crop it; null when they do not. */
export async function pickPhoto({
  from,
  aspect,
  quality,
  maxBytes,
  uncut = false,
}: PhotoWishes): Promise<PickedPhoto | null> {
  const launch = from === 'camera' ? launchCameraAsync : launchImageLibraryAsync
  const { assets } = await launch({
    mediaTypes: ['images'],
    allowsEditing: !uncut,
    ...(aspect && { aspect }),
    quality,
    base64: true,
  })
  const photo = assets?.[0]
  if (!photo) return null
  const { base64 = null, mimeType = null } = photo
  const isHeavy = maxBytes !== undefined && ((base64?.length ?? 0) * 3) / 4 > maxBytes
  // What is printed or shown is refused above so many dots; a paper that is read needs them.
  const isHuge = !uncut && photo.width * photo.height > MOST_DOTS
  if (base64 && (isHeavy || isHuge)) {
    const small = await fitPhoto(photo, maxBytes ?? Infinity, quality)
    if (small) return small
  }
  return { base64, mimeType }
}
