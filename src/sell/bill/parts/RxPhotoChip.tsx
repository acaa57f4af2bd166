import { useState } from 'react'
import { Image, StyleSheet, Text, View } from 'react-native'
import { RX_CONSENT_FALLBACK } from '../../../desks/retail/rules/rxPhotos'
import { tr } from '../../../i18n/tr'
import { captureProductImage, type PhotoSource } from '../../../masters/items/captureProductImage'
import { FilePickButton } from '../../../ui/filePick/FilePickButton'
import { Btn } from '../../../ui/page/Btn'
import { fonts, textSize, useTheme } from '../../../ui/theme/theme'
import { Words } from '../line/Words'
import { Tick } from '../sections/Tick'

const PHOTO = { maxBytes: 1_500_000, aspect: [3, 4] as [number, number] }

interface RxPhotoChipProps {
  /** As a data address. */
  photo: string | null
  onChange: (photo: string | null) => void
}

/** Takes a photo of the prescription, once the customer has agreed. */
export function RxPhotoChip({ photo, onChange }: RxPhotoChipProps) {
  const t = useTheme()
  const [isAgreed, setAgreed] = useState(false)
  const [taking, setTaking] = useState<PhotoSource | null>(null)
  const [error, setError] = useState('')

  async function take(source: PhotoSource): Promise<void> {
    setError('')
    setTaking(source)
    const taken = await captureProductImage(source, PHOTO).catch(
      () => ({ ok: false, reason: 'unavailable' }) as const,
    )
    setTaking(null)
    if (taken.ok) onChange(taken.dataUrl)
    else if (taken.reason === 'too-big') {
      setError(tr('That photo is too big. Take it again a little further away.'))
    } else if (taken.reason !== 'cancelled') {
      setError(tr('The camera is not available on this phone.'))
    }
  }

  const button = (source: PhotoSource, label: string) => (
    <FilePickButton
      label={label}
      icon={source === 'camera' ? 'camera' : 'gallery'}
      main={source === 'camera'}
      disabled={!isAgreed}
      busy={taking !== null}
      onPress={() => void take(source)}
      style={styles.button}
    />
  )
  return (
    <View style={styles.chip}>
      <Text style={[styles.heading, { color: t.textPrimary }]}>{tr('Prescription photo')}</Text>
      {photo ? (
        <>
          <Image
            source={{ uri: photo }}
            resizeMode="contain"
            accessibilityLabel={tr('Prescription photo')}
            style={[styles.photo, { backgroundColor: t.chipBg }]}
          />
          <View style={styles.row}>
            <Btn small ghost danger label={tr('Remove photo')} onPress={() => onChange(null)} />
          </View>
        </>
      ) : (
        <>
          <Words>{tr(RX_CONSENT_FALLBACK)}</Words>
          <Tick label={tr('The customer agrees')} value={isAgreed} onChange={setAgreed} />
          <View style={styles.row}>
            {button('camera', tr('Take photo'))}
            {button('library', tr('From gallery'))}
          </View>
          <Words tone="quiet">
            {tr(
              'Kept private with this bill. Never printed or shared. It is sent when the bill is sent, even if there is no internet now.',
            )}
          </Words>
        </>
      )}
      {error !== '' && (
        <Words tone="danger" alert>
          {error}
        </Words>
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  chip: { gap: 8 },
  heading: { fontFamily: fonts.semibold, fontSize: textSize.body },
  photo: { width: '100%', height: 160, borderRadius: 8 },
  row: { flexDirection: 'row', gap: 8 },
  button: { flex: 1 },
})
