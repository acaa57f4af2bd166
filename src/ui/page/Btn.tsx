/*
 * Draws a labelled button by handing colours, size and state to `PushButton`. The flags `ghost`
 * and `danger` together decide the colours, `small` decides the size and the press area, and a
 * `guide` name puts an anchor around it all.
 */
import { StyleSheet } from 'react-native'
import { PushButton } from '../PushButton'
import { type ThemeTokens, control, slop, soft, useTheme } from '../theme/theme'
import { Guided } from './GuideAnchor'

interface BtnProps {
  label: string
  onPress?: (() => void) | undefined
  disabled?: boolean | undefined
  busy?: boolean | undefined
  ghost?: boolean | undefined
  danger?: boolean | undefined
  small?: boolean | undefined
  guide?: string | undefined
}

/**
 * A ghost keeps the quiet chip fill in both cases, and `danger` shows in its border and ink;
 * without `ghost`, `danger` changes the fill itself.
 */
function coloursOf(t: ThemeTokens, ghost: boolean, danger: boolean) {
  if (ghost) {
    return {
      fill: t.chipBg,
      border: danger ? t.act.delete : t.cardBorder,
      ink: danger ? t.act.delete : t.textPrimary,
    }
  }
  // The border takes the colour of the fill instead of being left out: it still takes up its
  // point, so filled and ghost buttons are equally large.
  const fill = danger ? t.act.delete : t.accent
  return { fill, border: fill, ink: danger ? t.act.onAct : t.accentText }
}

export function Btn({
  label,
  onPress,
  disabled,
  busy,
  ghost = false,
  danger = false,
  small = false,
  guide,
}: BtnProps) {
  const t = useTheme()
  const { fill, border, ink } = coloursOf(t, ghost, danger)
  // While disabled or busy, the button gets nothing from `soft`, whether pressed or not.
  return (
    <Guided guide={guide}>
      <PushButton
        label={label}
        onPress={onPress}
        disabled={disabled}
        busy={busy}
        ink={ink}
        faded={0.45}
        style={(pressed) => [
          styles.btn,
          small ? styles.small : styles.normal,
          { backgroundColor: fill, borderColor: border },
          !disabled && !busy && soft(t, pressed ? 'press' : 'raiseSm', ghost && danger),
        ]}
        labelStyle={small && styles.smallLabel}
        hitSlop={small ? slop.btnSmall : 0}
      />
    </Guided>
  )
}

/**
 * Only the normal size brings a margin above it; a small one may shrink instead, to fit beside
 * others.
 */
const styles = StyleSheet.create({
  btn: { paddingHorizontal: 12, borderRadius: 8, borderWidth: 1 },
  normal: { minHeight: 46, paddingVertical: 6, marginTop: 14 },
  small: { minHeight: control.btnSmall, paddingVertical: 4, flexShrink: 1 },
  smallLabel: { fontSize: 12 },
})
