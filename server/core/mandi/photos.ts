/*
 * Keeps the pictures of a lot as records of their own, with the lot's id in the data, so counting
 * and listing both go by that id. Counting runs in SQL over many lots at once and hands back
 * numbers, not pictures; adding uses the same count to hold a lot to its limit.
 */
import { z } from 'zod'
import { LOT_PHOTOS_MAX } from '#/desks/mandi/rules/lotPhotos'
import type { Saved } from '../../frame/records'
import { refuse } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'
import { pictureInput } from '../settings/printImages'
import { lots } from './lots'

interface LotPhoto {
  lotId: string
  dataUrl: string
  note: string | null
}

/** A list of lots tells how many each has: without the index it would read every picture for that. */
export const PHOTO_INDEX = `
  CREATE INDEX IF NOT EXISTS mandi_photos_by_lot ON records (business_id, json_extract(data, '$.lotId'))
    WHERE kind = 'mandiLotPhoto';
`

const photos = (shop: Shop) => shop.records<LotPhoto>('mandiLotPhoto')

export function photoCounts(shop: Shop, lotIds: readonly string[]): ReadonlyMap<string, number> {
  const rows = shop.rows<{ lotId: string; photos: number }>(
    `SELECT json_extract(data, '$.lotId') AS lotId, count(*) AS photos FROM records
     WHERE business_id = :business AND kind = 'mandiLotPhoto'
       AND json_extract(data, '$.lotId') IN (SELECT value FROM json_each(:lotIds)) GROUP BY lotId`,
    { lotIds: JSON.stringify(lotIds) },
  )
  // A lot without pictures has no row in the grouped result and so no entry here: callers must
  // read a missing one as 0, as addPhoto does.
  return new Map(rows.map(({ lotId, photos }) => [lotId, photos]))
}

export const photoInput = z.object({
  imageDataUrl: pictureInput,
  note: z.string().trim().max(200).nullish(),
})

export const photosOfLot = (shop: Shop, lotId: string): Saved<LotPhoto>[] =>
  photos(shop).list({ where: { lotId } })

export function addPhoto(
  shop: Shop,
  lotId: string,
  { imageDataUrl, note }: z.output<typeof photoInput>,
): { id: string } {
  if (lots(shop).get(lotId).cancelReason !== null) {
    refuse(409, 'LOT_CANCELLED', 'This lot is cancelled: it takes no more pictures.')
  }
  if ((photoCounts(shop, [lotId]).get(lotId) ?? 0) >= LOT_PHOTOS_MAX) {
    refuse(409, 'TOO_MANY_PHOTOS', 'At most 6 pictures are kept for one lot.')
  }
  // The schema trims first, so a note of blanks arrives as an empty string; it is stored as null,
  // like a missing one.
  const { id } = photos(shop).add({ lotId, dataUrl: imageDataUrl, note: note || null })
  return { id }
}
