import { Pressable, StyleSheet, Text } from 'react-native'
import { trf } from '#/i18n/tr'
import { control, fonts, textSize, useTheme } from '#/ui/theme/theme'

interface SerialsButtonProps {
  count: number
  /** Null for a quantity that is no number of pieces. */
  need: number | null
  chassis?: boolean
  onPress: () => void
}

/** Tells how many pieces of a line have their number, and opens the sheet for the others. */
export function SerialsButton({ count, need, chassis = false, onPress }: SerialsButtonProps) {
  const t = useTheme()
  const wanted = need ?? '?'
  return (
    <Pressable role="button" onPress={onPress} style={styles.button}>
      <Text style={[styles.label, { color: count === need ? t.success : t.danger }]}>
        {chassis
          ? trf('Chassis no.: {0} of {1} — tap to choose', count, wanted)
          : trf('Serial / IMEI: {0} of {1} — tap to choose', count, wanted)}
      </Text>
    </Pressable>
  )
}

const styles = StyleSheet.create({
  button: { alignSelf: 'flex-start', minHeight: control.btn, justifyContent: 'center' },
  label: { fontFamily: fonts.semibold, fontSize: textSize.label },
})
