/*
 * Shows the photo with a way to remove it, or the means to take one, by whether the photo prop is
 * set. It keeps no state: both a new photo and a removal go to onChange, and the caller's next
 * prop switches the view. After a removal TakeRxPhoto is mounted afresh, so the consent must be
 * ticked again.
 */
import { StyleSheet, Text, View } from 'react-native'
import { RX_CONSENT_FALLBACK } from '#/desks/retail/rules/rxPhotos'
import { tr } from '#/i18n/tr'
import { fonts, textSize, useTheme } from '#/ui/theme/theme'
import { RxPhoto } from './RxPhoto'
import { TakeRxPhoto } from './TakeRxPhoto'

interface RxPhotoChipProps {
  /** As a data address. */
  photo: string | null
  /**
   * Gets null when the photo is taken out.
   */
  onChange: (photo: string | null) => void
}

/** The prescription of a bill that the server does not have yet. */
export function RxPhotoChip({ photo, onChange }: RxPhotoChipProps) {
  const t = useTheme()
  return (
    <View style={styles.chip}>
      <Text style={[styles.heading, { color: t.textPrimary }]}>{tr('Prescription photo')}</Text>
      {photo ? (
        <RxPhoto photo={photo} height={160} onRemove={() => onChange(null)} />
      ) : (
        <TakeRxPhoto
          consent={tr(RX_CONSENT_FALLBACK)}
          promise={tr(
            'Kept private with this bill. Never printed or shared. It is sent when the bill is sent, even if there is no internet now.',
          )}
          onTaken={onChange}
        />
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  chip: { gap: 8 },
  heading: { fontFamily: fonts.semibold, fontSize: textSize.body },
})
