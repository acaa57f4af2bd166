/*
 * Shows the draft's photo, or an empty frame of the same size, with buttons to take, choose or
 * remove one. Either button runs pickImage, which waits for captureProductImage and then stores
 * the data URL in the draft or tells the user why it could not. A failed or cancelled pick leaves
 * the earlier photo in place.
 */
import { Image, StyleSheet, View } from 'react-native'
import { tr, trf } from '#/i18n/tr'
import { alert } from '#/platform/alert'
import { Link } from '#/ui/Link'
import { Words } from '#/ui/Words'
import { Section } from '#/ui/doc/Section'
import { FilePickButton } from '#/ui/filePick/FilePickButton'
import { useTheme } from '#/ui/theme/theme'
import {
  type CapturedPhoto,
  captureProductImage,
  type PhotoSource,
} from '#/masters/items/captureProductImage'
import type { ItemFormState } from '../useItemForm'

/**
 * Turns a failure into a sentence for the user. What detail holds depends on the reason: for
 * "too-big" it is put into the sentence as the size, for "unavailable" it is the whole message.
 * Any reason not named here falls to the last sentence, "cancelled" too, so the caller has to sort
 * that one out first.
 */
function whyNot(photo: Extract<CapturedPhoto, { ok: false }>): string {
  switch (photo.reason) {
    case 'too-big':
      return trf(
        'That photo is {0}, which is too large to keep on the phone. Take it again a little closer in.',
        photo.detail ?? '',
      )
    case 'unavailable':
      return tr(photo.detail ?? 'The camera is not available on this version of the app.')
    default:
      return tr('That file is not a photo Orvanta can read.')
  }
}

export function PhotoSection({ form: { draft, change } }: { form: ItemFormState }) {
  const t = useTheme()
  const frame = [styles.photo, { borderColor: t.cardBorder, backgroundColor: t.surface2 }]
  async function pickImage(source: PhotoSource): Promise<void> {
    // A thrown error becomes an ordinary "bad-format" result. The buttons do not wait for this
    // promise, so without the catch a failure here would go by with no message.
    const photo = await captureProductImage(source).catch((): CapturedPhoto => ({
      ok: false,
      reason: 'bad-format',
    }))
    // Backing out of the camera or the gallery is no error, so it raises no alert.
    if (photo.ok) change({ photo: photo.dataUrl })
    else if (photo.reason !== 'cancelled') alert(tr('Could not add the photo'), whyNot(photo))
  }
  return (
    <>
      <Section>{tr('PHOTO (OPTIONAL)')}</Section>
      <View style={styles.row}>
        {draft.photo ? (
          <Image source={{ uri: draft.photo }} style={frame} />
        ) : (
          <View style={frame} />
        )}
        <View style={styles.buttons}>
          <FilePickButton
            small
            icon="camera"
            label={tr('Camera')}
            onPress={() => void pickImage('camera')}
          />
          <FilePickButton
            small
            icon="gallery"
            label={tr('Choose file')}
            onPress={() => void pickImage('library')}
          />
          {draft.photo && <Link label={tr('Remove')} onPress={() => change({ photo: null })} />}
        </View>
      </View>
      <Words tone="quiet">{tr('Helps you spot the right item when two packets look alike.')}</Words>
    </>
  )
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  photo: { width: 64, height: 64, borderWidth: 1, borderRadius: 10 },
  buttons: { flex: 1, flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 8 },
})
