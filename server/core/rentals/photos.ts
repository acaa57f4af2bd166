/*
 * Keeps the pictures of a booking as records of their own, tied to it by `rentalId`. Reading and
 * adding both fetch the booking first, so a failed look-up ends the call before any picture is
 * listed or stored.
 */
import { z } from 'zod'
import { RENTAL_PHOTOS_MAX, type RentalPhoto } from '#/desks/rentals/rules/booking'
import { refuse } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'
import { words } from '../../frame/typedInput'
import { pictureUpTo } from '../settings/printImages'
import { rentals } from './rentals'

interface Photo {
  rentalId: string
  dataUrl: string
  note: string | null
}

/**
 * SQLite uses this index only for a query that has the same `json_extract` expression and asks for
 * this `kind`, so a renamed field must be renamed here too.
 */
export const RENTAL_PHOTO_INDEX = `
  CREATE INDEX IF NOT EXISTS rental_photos_by_rental ON records (business_id, json_extract(data, '$.rentalId'))
    WHERE kind = 'rentalPhoto';
`

const photos = (shop: Shop) => shop.records<Photo>('rentalPhoto')

/** As a phone's camera makes them. */
export const photoInput = z.object({
  imageDataUrl: pictureUpTo(
    6_000_000,
    'This photo is too large. Take it again, from further away.',
  ),
  note: words(200).nullish(),
})

export function photosOf(shop: Shop, rentalId: string): RentalPhoto[] {
  rentals(shop).get(rentalId)
  return photos(shop)
    .list({ where: { rentalId } })
    .map(({ id, createdAt, dataUrl, note }) => ({ id, createdAt, imageUrl: dataUrl, note }))
}

export function addPhoto(
  shop: Shop,
  rentalId: string,
  { imageDataUrl, note = null }: z.output<typeof photoInput>,
): { id: string } {
  const { id: owner } = rentals(shop).get(rentalId)
  // Counted before adding, hence `>=`: with the limit already reached, one more would go past it.
  if (photos(shop).count({ rentalId: owner }) >= RENTAL_PHOTOS_MAX) {
    refuse(409, 'TOO_MANY_PHOTOS', `At most ${RENTAL_PHOTOS_MAX} photos are kept for one booking.`)
  }
  const { id } = photos(shop).add({ rentalId: owner, dataUrl: imageDataUrl, note })
  return { id }
}
