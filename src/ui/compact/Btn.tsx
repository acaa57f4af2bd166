import {
  ActivityIndicator,
  Pressable,
  type StyleProp,
  StyleSheet,
  Text,
  type ViewStyle,
} from 'react-native'
import { alpha, control, fonts, soft, textSize, type ThemeTokens, useTheme } from '../theme/theme'

type Kind = 'primary' | 'danger' | 'ghost'

interface BtnProps {
  label: string
  onPress: () => void
  kind?: Kind
  disabled?: boolean
  busy?: boolean
  style?: StyleProp<ViewStyle>
}

const coloursOf = (theme: ThemeTokens, kind: Kind) =>
  ({
    primary: { fill: theme.accent, ink: theme.accentText, border: theme.accent },
    danger: { fill: theme.act.delete, ink: theme.act.onAct, border: theme.act.delete },
    ghost: { fill: theme.chipBg, ink: theme.textPrimary, border: theme.cardBorder },
  })[kind]

export function Btn({ label, onPress, kind = 'primary', disabled, busy, style }: BtnProps) {
  const theme = useTheme()
  const { fill, ink, border } = coloursOf(theme, kind)
  const resting = !disabled && !busy
  return (
    <Pressable
      role="button"
      aria-label={label}
      aria-busy={busy}
      disabled={!resting}
      onPress={onPress}
      android_ripple={{ color: ink.startsWith('#') ? alpha(ink, 0.25) : ink }}
      style={({ pressed }) => [
        styles.btn,
        {
          backgroundColor: fill,
          borderColor: border,
          opacity: resting ? (pressed ? 0.88 : 1) : 0.55,
        },
        resting && soft(theme, pressed ? 'press' : 'raiseSm'),
        style,
      ]}
    >
      {busy ? (
        <ActivityIndicator color={ink} />
      ) : (
        <Text style={[styles.label, { color: ink }]}>{label}</Text>
      )}
    </Pressable>
  )
}

const styles = StyleSheet.create({
  btn: {
    minHeight: control.btn,
    paddingHorizontal: 16,
    paddingVertical: 6,
    borderRadius: 8,
    borderWidth: 1,
    alignItems: 'center',
    justifyContent: 'center',
  },
  label: { fontFamily: fonts.semibold, fontSize: textSize.button, textAlign: 'center' },
})
