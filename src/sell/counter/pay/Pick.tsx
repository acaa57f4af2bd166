import { Pressable, StyleSheet, Text } from 'react-native'
import { fonts, ripple, soft, useTheme } from '#/ui/theme/theme'

interface PickProps {
  label: string
  onPress: () => void
  /** Left out for a button that does something instead of standing for a choice. */
  chosen?: boolean
  /** What most do next: the eye finds it first. */
  suggested?: boolean
  spoken?: string
  disabled?: boolean
}

/** A choice as large as a thumb; several share a row. */
export function Pick({
  label,
  onPress,
  chosen,
  suggested = false,
  spoken,
  disabled = false,
}: PickProps) {
  const t = useTheme()
  const plainInk = suggested ? t.accentInk : t.textPrimary
  const ink = chosen ? t.accentText : plainInk
  return (
    <Pressable
      role={chosen === undefined ? 'button' : 'radio'}
      aria-checked={chosen}
      aria-label={spoken ?? label}
      aria-disabled={disabled}
      disabled={disabled}
      onPress={onPress}
      android_ripple={ripple(ink)}
      style={[
        styles.box,
        chosen
          ? { backgroundColor: t.accent, borderColor: t.accent }
          : { backgroundColor: t.chipBg, borderColor: suggested ? t.accentInk : t.cardBorder },
        disabled ? styles.off : soft(t, 'raiseSm', suggested && !chosen),
      ]}
    >
      <Text style={[styles.label, { color: ink }]} numberOfLines={2}>
        {label}
      </Text>
    </Pressable>
  )
}

const styles = StyleSheet.create({
  box: {
    flexGrow: 1,
    minWidth: 72,
    minHeight: 48,
    borderRadius: 12,
    borderWidth: 1,
    paddingHorizontal: 12,
    paddingVertical: 4,
    overflow: 'hidden',
    alignItems: 'center',
    justifyContent: 'center',
  },
  off: { opacity: 0.5 },
  label: { fontFamily: fonts.semibold, fontSize: 15, textAlign: 'center' },
})
