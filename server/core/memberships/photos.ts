/*
 * Keeps at most one photo for an enrolment, as a record of its own under the enrolment's id.
 */
import { z } from 'zod'
import type { Shop } from '../../frame/shop'
import { pictureUpTo } from '../settings/printImages'
import { enrolments } from './enrolments'

const photos = (shop: Shop) => shop.records<{ dataUrl: string }>('enrolmentPhoto')

/**
 * Null takes the photo away, but it has to be sent: a missing field is refused.
 */
export const photoInput = z.object({
  imageDataUrl: pictureUpTo(
    6_000_000,
    'This photo is too large. Take it again, from further away.',
  ).nullable(),
})

/** Apart from the enrolment, so that a list of members does not read their faces. */
export const photoOf = (shop: Shop, enrolmentId: string): string | null =>
  photos(shop).find(enrolmentId)?.dataUrl ?? null

export function setPhoto(shop: Shop, id: string, dataUrl: string | null): void {
  // Read only so that an unknown enrolment stops here, before a photo is stored for it.
  enrolments(shop).get(id)
  if (dataUrl === null) photos(shop).remove(id)
  else photos(shop).put(id, { dataUrl }, { dataUrl })
}
