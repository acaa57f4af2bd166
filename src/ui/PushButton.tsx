import {
  ActivityIndicator,
  type Insets,
  Pressable,
  type StyleProp,
  StyleSheet,
  Text,
  type TextStyle,
  View,
  type ViewStyle,
} from 'react-native'
import { fonts, ripple } from './theme/theme'

interface PushButtonProps {
  label: string
  /** Its spoken name, where there is room for a short label only. */
  name?: string | undefined
  onPress?: (() => void) | undefined
  disabled?: boolean | undefined
  /** Takes no presses and turns a spinner in place of the label, whose room it keeps. */
  busy?: boolean | undefined
  /** Colour of label and spinner. */
  ink: string
  /** Opacity while it takes no presses. */
  faded: number
  style: (pressed: boolean) => StyleProp<ViewStyle>
  labelStyle?: StyleProp<TextStyle>
  hitSlop?: Insets | number
}

/** What the buttons of all kits have in common; each kit brings its own sizes and colours. */
export function PushButton({
  label,
  name = label,
  onPress,
  disabled = false,
  busy = false,
  ink,
  faded,
  style,
  labelStyle,
  hitSlop,
}: PushButtonProps) {
  const idle = disabled || busy
  return (
    <Pressable
      role="button"
      aria-label={name}
      aria-busy={busy}
      aria-disabled={idle}
      disabled={idle}
      onPress={onPress}
      hitSlop={hitSlop}
      android_ripple={ripple(ink)}
      style={({ pressed }) => [
        styles.box,
        style(pressed && !idle),
        { opacity: idle ? faded : pressed ? 0.88 : 1 },
      ]}
    >
      <Text style={[styles.label, { color: ink }, labelStyle, busy && styles.hidden]}>{label}</Text>
      {busy && (
        <View style={[StyleSheet.absoluteFill, styles.spinner]}>
          <ActivityIndicator size="small" color={ink} />
        </View>
      )}
    </Pressable>
  )
}

const styles = StyleSheet.create({
  box: { overflow: 'hidden', alignItems: 'center', justifyContent: 'center' },
  label: { fontFamily: fonts.semibold, fontSize: 14, textAlign: 'center' },
  hidden: { opacity: 0 },
  spinner: { alignItems: 'center', justifyContent: 'center' },
})
