import type { Records } from '../../frame/records'
import type { Shop } from '../../frame/shop'

interface LotPhoto {
  lotId: string
  dataUrl: string
  note: string | null
}

export const PHOTOS_PER_LOT = 6

/** A list of lots tells how many each has: without the index it would read every picture for that. */
export const PHOTO_INDEX = `
  CREATE INDEX IF NOT EXISTS mandi_photos_by_lot ON records (business_id, json_extract(data, '$.lotId'))
    WHERE kind = 'mandiLotPhoto';
`

export const lotPhotos = (shop: Shop): Records<LotPhoto> =>
  shop.records<LotPhoto>('mandiLotPhoto', 'Photo')

export function photoCounts(shop: Shop, lotIds: readonly string[]): ReadonlyMap<string, number> {
  const rows = shop.rows<{ lotId: string; photos: number }>(
    `SELECT json_extract(data, '$.lotId') AS lotId, count(*) AS photos FROM records
     WHERE business_id = :business AND kind = 'mandiLotPhoto'
       AND json_extract(data, '$.lotId') IN (SELECT value FROM json_each(:lotIds)) GROUP BY lotId`,
    { lotIds: JSON.stringify(lotIds) },
  )
  return new Map(rows.map(({ lotId, photos }) => [lotId, photos]))
}
