import { Image, StyleSheet, View } from 'react-native'
import { tr } from '#/i18n/tr'
import { Btn } from '#/ui/page/Btn'
import { useTheme } from '#/ui/theme/theme'

interface RxPhotoProps {
  /** As a data address. */
  photo: string
  height: number
  busy?: boolean
  /** Without it nobody here may take it out. */
  onRemove?: (() => void) | undefined
}

/** The photo of a prescription, with its way out. */
export function RxPhoto({ photo, height, busy, onRemove }: RxPhotoProps) {
  const t = useTheme()
  return (
    <>
      <Image
        source={{ uri: photo }}
        resizeMode="contain"
        accessibilityLabel={tr('Prescription photo')}
        style={[styles.photo, { height, backgroundColor: t.chipBg }]}
      />
      {onRemove && (
        <View style={styles.row}>
          <Btn small ghost danger busy={busy} label={tr('Remove photo')} onPress={onRemove} />
        </View>
      )}
    </>
  )
}

const styles = StyleSheet.create({
  photo: { width: '100%', borderRadius: 8 },
  row: { flexDirection: 'row' },
})
