/*
 * Draws one serial number as a pressable line, for pieces on offer as well as chosen ones. It
 * keeps no choice itself: isChosen changes only the wording, and the caller's onPress must do what
 * that wording says.
 */
import { Pressable, StyleSheet, Text } from 'react-native'
import { tr } from '#/i18n/tr'
import { control, fonts, textSize, useTheme } from '#/ui/theme/theme'

interface SerialRowProps {
  /**
   * Can hold more than the number: for stock, the picker joins the second IMEI, colour and engine
   * number to it.
   */
  text: string
  /** A press takes it away; otherwise it adds it. */
  isChosen?: boolean
  onPress: () => void
}

export function SerialRow({ text, isChosen = false, onPress }: SerialRowProps) {
  const t = useTheme()
  // The label of a chosen row puts the removal before the number, so a screen reader tells what a
  // press does and to which piece.
  return (
    <Pressable
      role="button"
      aria-label={isChosen ? `${tr('Remove')} ${text}` : text}
      onPress={onPress}
      style={({ pressed }) => [
        styles.row,
        { borderBottomColor: t.divider },
        pressed && { backgroundColor: t.hover },
      ]}
    >
      <Text style={[styles.serial, { color: t.textPrimary }]}>{text}</Text>
      {isChosen && <Text style={[styles.remove, { color: t.danger }]}>{tr('Remove')}</Text>}
    </Pressable>
  )
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 10,
    minHeight: control.btn,
    borderBottomWidth: StyleSheet.hairlineWidth,
  },
  serial: { flex: 1, fontFamily: fonts.medium, fontSize: textSize.body },
  remove: { fontFamily: fonts.semibold, fontSize: textSize.label },
})
