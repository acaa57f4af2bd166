/*
 * Wraps the general push button in the colours and raised look of the sign-in page.
 */
import { StyleSheet } from 'react-native'
import { PushButton } from '#/ui/PushButton'
import { soft, useTheme } from '#/ui/theme/theme'

interface SignInButtonProps {
  label: string
  onPress: () => void
  enabled: boolean
  busy: boolean
}

/** The one button that goes on from the tab that is open. */
export function SignInButton({ label, onPress, enabled, busy }: SignInButtonProps) {
  const t = useTheme()
  // A busy button keeps its accent colours even when it isn't enabled, so it doesn't turn grey in
  // the middle of a call. Whether it can be pressed depends on enabled.
  const live = enabled || busy
  return (
    <PushButton
      label={label}
      onPress={onPress}
      disabled={!enabled}
      busy={busy}
      ink={live ? t.accentText : t.textSecondary}
      faded={1}
      style={(pressed) => [
        styles.button,
        { backgroundColor: live ? t.accent : t.inputBorder },
        live && soft(t, pressed ? 'press' : 'raiseSm'),
      ]}
      labelStyle={styles.label}
    />
  )
}

const styles = StyleSheet.create({
  button: { minHeight: 50, borderRadius: 10, paddingHorizontal: 14, marginTop: 6 },
  label: { fontSize: 15 },
})
