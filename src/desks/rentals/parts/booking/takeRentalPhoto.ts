import { tr } from '#/i18n/tr'
import { captureProductImage } from '#/masters/items/captureProductImage'
import { alert } from '#/platform/alert'

/** A picture from the camera, as a data address; null where there is none, which is said unless it was meant. */
export async function takeRentalPhoto(): Promise<string | null> {
  const photo = await captureProductImage('camera', { aspect: [4, 3], quality: 0.5 })
  if (photo.ok) return photo.dataUrl
  if (photo.reason !== 'cancelled') {
    alert(tr('Could not take the photo'), tr(photo.detail ?? ''))
  }
  return null
}
