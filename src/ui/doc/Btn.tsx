/*
 * Gives PushButton the look of a document's buttons. The kind picks fill, border and ink through
 * coloursOf, the theme adds the shadow, and PushButton gets the press, the busy state and the
 * label.
 */
import { StyleSheet } from 'react-native'
import { PushButton } from '../PushButton'
import { alpha, control, soft, type ThemeTokens, textSize, useTheme } from '../theme/theme'

type BtnKind = 'primary' | 'danger' | 'ghost'

interface BtnProps {
  label: string
  onPress?: (() => void) | undefined
  kind?: BtnKind | undefined
  disabled?: boolean | undefined
  busy?: boolean | undefined
  /** Its share of the width of a row. */
  flex?: number | undefined
}

/**
 * Only the primary kind has a fill of its own. The other two share the surface colour in a soft
 * theme and are see-through otherwise, so they differ by border and ink alone.
 */
function coloursOf(t: ThemeTokens, kind: BtnKind) {
  if (kind === 'primary') return { fill: t.accent, border: t.accent, ink: t.accentText }
  const fill = t.soft ? t.surface : 'transparent'
  return kind === 'danger'
    ? { fill, border: alpha(t.danger, 0.5), ink: t.danger }
    : { fill, border: t.cardBorder, ink: t.textPrimary }
}

export function Btn({ label, onPress, kind = 'primary', disabled = false, busy, flex }: BtnProps) {
  const t = useTheme()
  const { fill, border, ink } = coloursOf(t, kind)
  // The style is a function because the shadow depends on the press. A disabled button gets false
  // there, which React Native skips, so it lies flat.
  return (
    <PushButton
      label={label}
      onPress={onPress}
      disabled={disabled}
      busy={busy}
      ink={ink}
      faded={0.5}
      style={(pressed) => [
        styles.btn,
        { flex, backgroundColor: fill, borderColor: border },
        // A shadow takes the place of a border, but not of the red one.
        !disabled && soft(t, pressed ? 'press' : 'raiseSm', kind === 'danger'),
      ]}
      labelStyle={styles.label}
    />
  )
}

const styles = StyleSheet.create({
  btn: {
    minHeight: control.btn,
    paddingHorizontal: 14,
    paddingVertical: 6,
    borderWidth: 1,
    borderRadius: 9,
  },
  label: { fontSize: textSize.button },
})
