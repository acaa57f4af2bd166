/*
 * Turns a kind and the busy and disabled flags into the label, ink, fill and depth of a
 * PushButton, which takes the press itself.
 */
import { StyleSheet } from 'react-native'
import { tr } from '#/i18n/tr'
import { PushButton } from '../PushButton'
import { soft, type ThemeTokens, textSize, useTheme } from '../theme/theme'

type ButtonKind = 'primary' | 'danger' | 'ghost'

interface ButtonProps {
  label: string
  onPress: () => void
  disabled?: boolean | undefined
  kind?: ButtonKind | undefined
  busy?: boolean | undefined
  /**
   * Passing undefined, as Confirm does when it was given no text, still yields the default
   * "Working…".
   */
  busyLabel?: string | undefined
}

/**
 * A kind added to ButtonKind needs its own entry here, since the fill is looked up by name.
 */
const fillOf = (t: ThemeTokens, kind: ButtonKind): string =>
  ({ primary: t.accent, danger: t.danger, ghost: t.soft ? t.surface : t.chipBg })[kind]

export function Button({
  label,
  onPress,
  disabled = false,
  kind = 'primary',
  busy = false,
  busyLabel = tr('Working…'),
}: ButtonProps) {
  const t = useTheme()
  // An idle button loses its raised look. Coloured kinds also swap their fill for the input border
  // colour, while a ghost keeps its fill and passes 0.5 as `faded`.
  const idle = disabled || busy
  const ghost = kind === 'ghost'
  return (
    <PushButton
      label={busy ? busyLabel : label}
      onPress={onPress}
      disabled={idle}
      ink={ghost ? t.textPrimary : t.accentText}
      faded={ghost ? 0.5 : 1}
      style={(pressed) => [
        styles.button,
        {
          backgroundColor: idle && !ghost ? t.inputBorder : fillOf(t, kind),
          borderColor: ghost ? t.cardBorder : 'transparent',
        },
        !idle && soft(t, pressed ? 'press' : 'raiseSm'),
      ]}
      labelStyle={styles.label}
    />
  )
}

const styles = StyleSheet.create({
  button: {
    minHeight: 48,
    paddingHorizontal: 14,
    paddingVertical: 6,
    borderWidth: 1,
    borderRadius: 8,
    marginTop: 8,
  },
  label: { fontSize: textSize.button },
})
