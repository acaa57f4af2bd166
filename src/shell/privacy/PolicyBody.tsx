/*
 * Lays out the policy's sections in order, picking each heading and paragraph in the current
 * language. It does not scroll by itself.
 */
import { StyleSheet, Text, View } from 'react-native'
import { getLang } from '#/i18n/tr'
import { fonts, useTheme } from '#/ui/theme/theme'
import { POLICY } from './policy'
import { pick } from './triple'

/** The whole policy, to be put into a scroll view. */
export function PolicyBody() {
  const t = useTheme()
  // Read once per render, so heading and paragraphs agree on the language.
  const lang = getLang()
  // Paragraphs are keyed by their English text in every language, so no two in one section may
  // share it.
  return (
    <View style={styles.sections}>
      {POLICY.map(({ id, heading, paragraphs }) => (
        <View key={id} style={styles.section}>
          <Text role="heading" style={[styles.heading, { color: t.textPrimary }]}>
            {pick(heading, lang)}
          </Text>
          {paragraphs.map((paragraph) => (
            <Text key={paragraph.en} style={[styles.paragraph, { color: t.textSecondary }]}>
              {pick(paragraph, lang)}
            </Text>
          ))}
        </View>
      ))}
    </View>
  )
}

const styles = StyleSheet.create({
  sections: { gap: 18 },
  section: { gap: 6 },
  heading: { fontFamily: fonts.bold, fontSize: 14 },
  paragraph: { fontFamily: fonts.body, fontSize: 13, lineHeight: 20 },
})
