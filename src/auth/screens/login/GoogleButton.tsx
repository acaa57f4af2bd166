/*
 * Draws the Google sign-in button and reports presses to its parent, which also decides when it is
 * disabled.
 */
import { Pressable, StyleSheet, Text } from 'react-native'
import { GoogleIcon } from '#/ui/icons/GoogleIcon'
import { fonts, soft, useTheme } from '#/ui/theme/theme'

/** A name is the same in every language. */
const NAME = 'Google'

/**
 * disabled goes to Pressable to stop presses and to aria-disabled for screen readers, and it fades
 * the whole button to 0.55. The style is a function of pressed, so the pressed look needs no state
 * here.
 */
export function GoogleButton({ onPress, disabled }: { onPress: () => void; disabled: boolean }) {
  const t = useTheme()
  return (
    <Pressable
      role="button"
      aria-label={NAME}
      aria-disabled={disabled}
      disabled={disabled}
      onPress={onPress}
      style={({ pressed }) => [
        styles.button,
        { backgroundColor: t.surface, borderColor: t.inputBorder, opacity: disabled ? 0.55 : 1 },
        soft(t, pressed ? 'press' : 'raiseSm'),
      ]}
    >
      <GoogleIcon />
      <Text style={[styles.label, { color: t.textPrimary }]}>{NAME}</Text>
    </Pressable>
  )
}

const styles = StyleSheet.create({
  button: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 10,
    minHeight: 48,
    borderWidth: 1,
    borderRadius: 10,
  },
  label: { fontFamily: fonts.semibold, fontSize: 14.5 },
})
