import { useState } from 'react'
import { Image, StyleSheet, View } from 'react-native'
import { tr } from '#/i18n/tr'
import { captureProductImage } from '#/masters/items/captureProductImage'
import { alert } from '#/platform/alert'
import { Words } from '#/ui/Words'
import { LoadingRows } from '#/ui/compact/LoadingRows'
import { Btn } from '#/ui/doc/Btn'
import { Note } from '#/ui/doc/Note'
import { notSaved } from '#/ui/doc/notSaved'
import { Section } from '#/ui/doc/Section'
import { useLoad } from '#/ui/page/useLoad'
import { addMandiLotPhoto, mandiLotPhotos } from '#/desks/mandi/client'
import { LOT_PHOTOS_MAX } from '#/desks/mandi/rules/lotPhotos'
import type { MandiLot } from '#/desks/mandi/types/lots'

/** Sharp enough for a quarrel over the quality, and small enough for the line of a mandi. */
const PHOTO = { aspect: [4, 3], quality: 0.5, maxBytes: 600_000 } satisfies Parameters<
  typeof captureProductImage
>[1]

interface LotPhotosProps {
  lot: MandiLot
  onChanged: () => Promise<void>
}

/** How the produce looked when it came. */
export function LotPhotos({ lot: { id, status, photoCount }, onChanged }: LotPhotosProps) {
  const load = useLoad(() => mandiLotPhotos(id), [id, photoCount])
  const [busy, setBusy] = useState(false)
  const photos = load.data?.items ?? []
  const isFull = Math.max(photos.length, photoCount) >= LOT_PHOTOS_MAX

  async function add(): Promise<void> {
    const photo = await captureProductImage('camera', PHOTO)
    if (!photo.ok) {
      if (photo.reason === 'cancelled') return
      return alert(tr('Could not take the photo'), tr(photo.detail ?? ''))
    }
    setBusy(true)
    try {
      await addMandiLotPhoto(id, photo.dataUrl)
      await onChanged()
    } catch (error) {
      alert(tr('Could not save the photo'), notSaved(error))
    } finally {
      setBusy(false)
    }
  }
  return (
    <>
      <Section>{tr('Photos of this lot')}</Section>
      {load.loading && !load.data && <LoadingRows rows={1} />}
      {!load.loading && photos.length === 0 && (
        // What could not be read is not told as nothing.
        <Note>
          {load.error && photoCount > 0
            ? tr('The photos need the internet.')
            : tr('No photos yet.')}
        </Note>
      )}
      <View style={styles.photos}>
        {photos.map((photo) => (
          <Image
            key={photo.id}
            source={{ uri: photo.dataUrl }}
            alt={photo.note ?? tr('Photo of this lot')}
            style={styles.photo}
          />
        ))}
      </View>
      {isFull && <Words>{tr('At most 6 pictures are kept for one lot.')}</Words>}
      {status !== 'CANCELLED' && !isFull && (
        <Btn
          kind="ghost"
          label={busy ? tr('Saving…') : tr('Photo of this lot')}
          disabled={busy}
          onPress={() => void add()}
        />
      )}
    </>
  )
}

const styles = StyleSheet.create({
  photos: { flexDirection: 'row', flexWrap: 'wrap', gap: 8, marginBottom: 8 },
  photo: { width: 96, height: 96, borderRadius: 10 },
})
