/*
 * Shows the photos of one rental and lets a permitted user add another from the camera. The list
 * comes from the server by rental id; a new picture goes from takeRentalPhoto through the deed's
 * run, and a save makes the list load again. Two flags share the guarding of the button: one while
 * the camera is open, the other while the photo is being saved.
 */
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { useDeed } from '#/desks/kit/useDeed'
import { Err } from '#/desks/kit/Err'
import { KeptWords } from '#/desks/kit/KeptWords'
import { PhotoTile } from '#/desks/kit/PhotoTile'
import { tr } from '#/i18n/tr'
import { Btn } from '#/ui/doc/Btn'
import { Note } from '#/ui/doc/Note'
import { Section } from '#/ui/doc/Section'
import { LoadingRows } from '#/ui/compact/LoadingRows'
import { useLoad } from '#/ui/page/useLoad'
import { addRentalPhoto, rentalPhotos } from '../../client'
import { RENTAL_PHOTOS_MAX } from '../../rules/booking'
import { takeRentalPhoto } from './takeRentalPhoto'

/** How the goods looked when they went, and when they came back. */
export function RentalPhotos({ id }: { id: string }) {
  const load = useLoad(() => rentalPhotos(id), [id])
  const [isOpening, setOpening] = useState(false)
  // The same path that addRentalPhoto is used for names this deed, with the id in it, so that
  // rentals are told apart.
  const { busy, problem, isKept, run, mayDo } = useDeed({
    sends: `POST /rentals/${id}/photos`,
    doing: tr('add photos'),
    tell: () => tr('Photo'),
    onSaved: () => void load.reload(),
  })
  // Empty while loading and also after a failed load, so the length alone does not prove that
  // there are no photos. The note below looks at load.error before it says so.
  const photos = load.data?.items ?? []

  async function addPhoto(): Promise<void> {
    setOpening(true)
    const photo = await takeRentalPhoto()
    setOpening(false)
    // Null means cancelled or failed, and takeRentalPhoto has already told the user of a failure.
    // Nothing is sent then.
    if (photo) await run((keyed) => addRentalPhoto(id, photo, '', keyed))
  }
  return (
    <>
      <Section>{tr('Photos')}</Section>
      {load.loading && !load.data && <LoadingRows rows={1} />}
      {!load.loading && photos.length === 0 && (
        // What could not be read is not told as nothing.
        <Note>{load.error ? tr('The photos need the internet.') : tr('No photos yet.')}</Note>
      )}
      <View style={styles.photos}>
        {photos.map((photo) => (
          <PhotoTile
            key={photo.id}
            uri={photo.imageUrl}
            label={photo.note || tr('Photo of the goods')}
            height={72}
          />
        ))}
      </View>
      <Err text={problem} />
      {isKept && <KeptWords />}
      {mayDo && photos.length < RENTAL_PHOTOS_MAX && (
        <Btn
          kind="ghost"
          label={busy ? tr('Saving…') : tr('Add a photo')}
          disabled={busy || isOpening}
          onPress={() => void addPhoto()}
        />
      )}
    </>
  )
}

const styles = StyleSheet.create({
  photos: { flexDirection: 'row', flexWrap: 'wrap', gap: 8, marginBottom: 8 },
})
