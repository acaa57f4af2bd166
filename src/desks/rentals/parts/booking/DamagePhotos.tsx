/*
 * Lets the user photograph damage while recording a return, and shows the pictures as small tiles.
 * The list belongs to the parent: a new picture is handed up through onChange and comes back in
 * photos. Nothing is sent from here.
 */
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { PhotoTile } from '#/desks/kit/PhotoTile'
import { tr } from '#/i18n/tr'
import { newIdempotencyKey } from '#/net/requestHeaders'
import { Card } from '#/ui/doc/Card'
import { FilePickButton } from '#/ui/filePick/FilePickButton'
import { DAMAGE_PHOTOS_MAX, type DamagePhoto } from '../../rules/returned'
import { takeRentalPhoto } from './takeRentalPhoto'

interface DamagePhotosProps {
  photos: readonly DamagePhoto[]
  onChange: (photos: readonly DamagePhoto[]) => void
  busy: boolean
}

/** Pictures that go with the return, as soon as it is saved. */
export function DamagePhotos({ photos, onChange, busy }: DamagePhotosProps) {
  const [isOpening, setOpening] = useState(false)
  async function take(): Promise<void> {
    // The button is disabled at the limit as well; this check holds the limit inside the function
    // itself.
    if (photos.length >= DAMAGE_PHOTOS_MAX) return
    // Keeps the button busy until takeRentalPhoto has answered, so that a second press does not
    // start another picture.
    setOpening(true)
    const dataUrl = await takeRentalPhoto()
    setOpening(false)
    // No picture leaves the list untouched. The key is made once per picture and stays with it, so
    // two identical pictures still have separate tiles.
    if (dataUrl) onChange([...photos, { key: await newIdempotencyKey(), dataUrl }])
  }
  return (
    <Card gap={8}>
      <FilePickButton
        small
        icon="camera"
        label={tr('Photo of damage')}
        busy={busy || isOpening}
        disabled={photos.length >= DAMAGE_PHOTOS_MAX}
        onPress={() => void take()}
      />
      {photos.length > 0 && (
        <View style={styles.photos}>
          {photos.map(({ key, dataUrl }) => (
            <PhotoTile
              key={key}
              uri={dataUrl}
              label={tr('Photo of damage')}
              width={64}
              height={64}
            />
          ))}
        </View>
      )}
    </Card>
  )
}

const styles = StyleSheet.create({
  photos: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 },
})
