import {
  launchCameraAsync,
  launchImageLibraryAsync,
  requestCameraPermissionsAsync,
} from 'expo-image-picker'

export interface PhotoWishes {
  from: 'camera' | 'gallery'
  /** Width and height of the crop; undefined leaves it to the user. */
  aspect?: [number, number] | undefined
  /** From 0, small, to 1. */
  quality: number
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
}: PhotoWishes): Promise<PickedPhoto | null> {
  const launch = from === 'camera' ? launchCameraAsync : launchImageLibraryAsync
  const { assets } = await launch({
    mediaTypes: ['images'],
    allowsEditing: true,
    ...(aspect && { aspect }),
    quality,
    base64: true,
  })
  const photo = assets?.[0]
  return photo ? { base64: photo.base64 ?? null, mimeType: photo.mimeType ?? null } : null
}
