/*
 * Shows the label of the language in use and opens a dialog listing the LANGUAGES. A choice goes
 * straight to setLang, and the label follows the code that useLang gives, so no copy of the choice
 * is kept here.
 */
import { Pressable, StyleSheet, Text } from 'react-native'
import { LANGUAGES, setLang, tr } from '#/i18n/tr'
import { useLang } from '#/i18n/useLang'
import { alert } from '#/platform/alert'
import { Chevron } from '#/ui/icons/Chevron'
import { Globe } from '#/ui/icons/Globe'
import { fonts, soft, useTheme } from '#/ui/theme/theme'

export function LanguageButton() {
  const t = useTheme()
  const lang = useLang()
  // A code missing from LANGUAGES falls back to the first entry. Only an empty list leaves current
  // undefined, hence the ?. at the label.
  const current = LANGUAGES.find(({ code }) => code === lang) ?? LANGUAGES[0]
  // Each language is offered under its own label, not passed through tr; the undefined stands
  // where a message would go.
  const choose = () =>
    alert(
      tr('Language'),
      undefined,
      LANGUAGES.map(({ code, label }) => ({ text: label, onPress: () => void setLang(code) })),
      { cancelable: true },
    )
  return (
    <Pressable
      role="button"
      aria-label={tr('Language')}
      onPress={choose}
      hitSlop={6}
      style={({ pressed }) => [
        styles.button,
        { backgroundColor: t.inputBg, borderColor: t.inputBorder },
        soft(t, pressed ? 'press' : 'raiseSm'),
      ]}
    >
      <Globe c={t.textSecondary} />
      <Text style={[styles.label, { color: t.textSecondary }]}>{current?.label}</Text>
      <Chevron c={t.textSecondary} />
    </Pressable>
  )
}

const styles = StyleSheet.create({
  button: {
    alignSelf: 'flex-end',
    flexDirection: 'row',
    alignItems: 'center',
    gap: 6,
    minHeight: 34,
    paddingHorizontal: 12,
    borderWidth: 1,
    borderRadius: 17,
  },
  label: { fontFamily: fonts.medium, fontSize: 12.5 },
})
