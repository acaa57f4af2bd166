/*
 * Gives the shared PushButton its compact look. The kind picks fill, border and ink from the
 * theme, while spinner, blocked presses and spoken name are left to PushButton.
 */
import type { StyleProp, ViewStyle } from 'react-native'
import { PushButton } from '../PushButton'
import { type ThemeTokens, soft, useTheme } from '../theme/theme'
import { k } from './k'

type BtnKind = 'primary' | 'danger' | 'ghost'

interface BtnProps {
  label: string
  /** Its spoken name, where there is room for a short label only. */
  name?: string
  onPress?: (() => void) | undefined
  kind?: BtnKind
  disabled?: boolean | undefined
  busy?: boolean | undefined
  style?: StyleProp<ViewStyle>
}

/**
 * Ink goes with its fill, so a new kind needs all three colours: PushButton draws the label and
 * the spinner in that same ink.
 */
const coloursOf = (t: ThemeTokens, kind: BtnKind) =>
  ({
    primary: { fill: t.accent, border: t.accent, ink: t.accentText },
    danger: { fill: t.act.delete, border: t.act.delete, ink: t.act.onAct },
    ghost: { fill: t.chipBg, border: t.cardBorder, ink: t.textPrimary },
  })[kind]

export function Btn({ label, name, onPress, kind = 'primary', disabled, busy, style }: BtnProps) {
  const t = useTheme()
  const { fill, border, ink } = coloursOf(t, kind)
  // While disabled or busy the button gets no shadow at all, neither raised nor pressed, and fades
  // to 0.55. The caller's style comes last and so wins over the kind's colours.
  return (
    <PushButton
      label={label}
      name={name}
      onPress={onPress}
      disabled={disabled}
      busy={busy}
      ink={ink}
      faded={0.55}
      style={(pressed) => [
        k.btn,
        { backgroundColor: fill, borderColor: border },
        !disabled && !busy && soft(t, pressed ? 'press' : 'raiseSm'),
        style,
      ]}
    />
  )
}
