/*
 * Shows the photos of one lot and takes new ones while there is room. Adding is closed when the
 * user may not send them, when the lot is cancelled or when the limit is reached.
 */
import { useMayDo } from '#/desks/kit/useMaySend'
import { tr } from '#/i18n/tr'
import { Photos } from '#/desks/kit/Photos'
import { addMandiLotPhoto, mandiLotPhotos } from '#/desks/mandi/client'
import { LOT_PHOTOS_MAX } from '#/desks/mandi/rules/lotPhotos'
import type { MandiLot } from '#/desks/mandi/types/lots'
import { Section } from '#/ui/doc/Section'
import { useLoad } from '#/ui/page/useLoad'
import { Words } from '#/ui/Words'

/** How the produce looked when it came. */
export function LotPhotos({ lot: { id, status, photoCount } }: { lot: MandiLot }) {
  const load = useLoad(() => mandiLotPhotos(id), [id])
  const mayAdd = useMayDo(`POST /mandi/lots/${id}/photos`)
  // The higher of two counts decides, as the list is missing until it has loaded and the lot's own
  // count can lag behind it: 5 loaded and a photoCount of 4 count as 5.
  const isFull = Math.max(load.data?.items.length ?? 0, photoCount) >= LOT_PHOTOS_MAX
  return (
    <>
      <Section>{tr('Photos of this lot')}</Section>
      <Photos
        load={load}
        label={tr('Photo of this lot')}
        isClosed={!mayAdd || status === 'CANCELLED' || isFull}
        send={(dataUrl, keyed) => addMandiLotPhoto(id, dataUrl, keyed)}
      />
      {isFull && <Words>{tr('At most 6 pictures are kept for one lot.')}</Words>}
    </>
  )
}
