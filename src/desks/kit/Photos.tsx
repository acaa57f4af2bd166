import { StyleSheet, View } from 'react-native'
import { tr } from '#/i18n/tr'
import { captureProductImage } from '#/masters/items/captureProductImage'
import type { Keyed } from '#/net/requestHeaders'
import { alert } from '#/platform/alert'
import { LoadingRows } from '#/ui/compact/LoadingRows'
import { Btn } from '#/ui/doc/Btn'
import { Note } from '#/ui/doc/Note'
import { errText } from '#/ui/doc/errText'
import { useBooking } from '#/ui/page/useBooking'
import type { LoadState } from '#/ui/page/useLoad'
import { PhotoTile } from './PhotoTile'

/** Sharp enough for a quarrel over how something came, and small enough for a slow line. */
const PHOTO = { aspect: [4, 3], quality: 0.5, maxBytes: 600_000 } satisfies Parameters<
  typeof captureProductImage
>[1]

interface Photo {
  id: string
  dataUrl: string
  note?: string | null | undefined
}

interface PhotosProps {
  load: Omit<LoadState<{ items: readonly Photo[] }>, 'setData'>
  /** What each of them shows, translated; the button is called so, too. */
  label: string
  /** No more are taken. */
  isClosed: boolean
  send: (dataUrl: string, keyed: Keyed) => Promise<unknown>
}

/** How something looked when it came in. */
export function Photos({ load, label, isClosed, send }: PhotosProps) {
  const { busy, book } = useBooking({
    form: `photo ${label}`,
    why: errText,
    failed: tr('Could not save the photo'),
  })
  const photos = load.data?.items

  async function add(): Promise<void> {
    const photo = await captureProductImage('camera', PHOTO)
    if (!photo.ok) {
      if (photo.reason === 'cancelled') return
      return alert(tr('Could not take the photo'), tr(photo.detail ?? ''))
    }
    // Another press takes another picture, which comes beside the one whose answer got lost.
    const saved = await book((keyed) => send(photo.dataUrl, keyed), { replaces: true })
    if (saved) await load.reload()
  }
  return (
    <>
      {load.loading && !photos && <LoadingRows rows={1} />}
      {photos?.length === 0 && <Note>{tr('No photos yet.')}</Note>}
      {load.error !== undefined && !photos && <Note>{tr('The photos need the internet.')}</Note>}
      {photos && photos.length > 0 && (
        <View style={styles.photos}>
          {photos.map((photo) => (
            <PhotoTile key={photo.id} uri={photo.dataUrl} label={photo.note || label} />
          ))}
        </View>
      )}
      {!isClosed && (
        <Btn
          kind="ghost"
          label={busy ? tr('Saving…') : label}
          disabled={busy}
          onPress={() => void add()}
        />
      )}
    </>
  )
}

const styles = StyleSheet.create({
  photos: { flexDirection: 'row', flexWrap: 'wrap', gap: 8, marginBottom: 8 },
})
