/*
 * Puts the connection dot beside a round button that switches the theme. A tap sets light or dark
 * for good, and a long press returns to the phone's setting.
 */
import { Pressable, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native'
import { tr } from '#/i18n/tr'
import { alert } from '#/platform/alert'
import { HalfMoon } from '../icons/HalfMoon'
import { Sun } from '../icons/Sun'
import { soft, useThemeMode } from '../theme/theme'
import { ConnectionDot } from './ConnectionDot'

/** The state of the connection, beside the button between light and dark. */
export function ThemeStatusButton({ style }: { style?: StyleProp<ViewStyle> }) {
  const { theme: t, mode, setMode } = useThemeMode()
  // Goes by the theme that is drawn, not by the chosen `mode`, which can be `auto`. On a dark
  // phone in `auto`, this is true and a tap sets `light`.
  const night = t.mode === 'dark'
  const Icon = night ? HalfMoon : Sun

  // Says so in words, since nothing changes on the screen when the phone has the same theme
  // already.
  const followPhone = () => {
    setMode('auto')
    alert(tr('Following your phone'), tr('The theme will now change with your phone’s setting.'))
  }

  // `Pressable` does not call `onPress` after a long press it has handled, so `auto` is not
  // overwritten on release. With `hitSlop`, the 30 points of the button take presses over 50.
  return (
    <View style={[styles.row, style]}>
      <ConnectionDot />
      <Pressable
        role="button"
        aria-label={night ? tr('Dark mode') : tr('Light mode')}
        accessibilityHint={
          mode === 'auto'
            ? tr('Following your phone. Tap to choose light or dark.')
            : tr('Tap to switch. Press and hold to follow your phone again.')
        }
        onPress={() => setMode(night ? 'light' : 'dark')}
        onLongPress={followPhone}
        hitSlop={10}
        style={({ pressed }) => [
          styles.button,
          { backgroundColor: t.inputBg, borderColor: t.inputBorder },
          soft(t, pressed ? 'press' : 'raiseSm'),
        ]}
      >
        <Icon c={t.textSecondary} />
      </Pressable>
    </View>
  )
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  button: {
    width: 30,
    height: 30,
    borderRadius: 15,
    borderWidth: 1,
    alignItems: 'center',
    justifyContent: 'center',
  },
})
