import { StyleSheet, Text, View } from 'react-native'
import { fonts, textSize, useTheme } from './theme/theme'

interface HeadlineProps {
  title?: string | undefined
  sub?: string | undefined
  /** Longer texts are cut there; without it they take the lines that they need. */
  titleLines?: number
  subLines?: number
}

/** What the headers of all kits say beside their back button. */
export function Headline({ title, sub, titleLines, subLines }: HeadlineProps) {
  const t = useTheme()
  return (
    <View style={styles.words}>
      <Text
        role="heading"
        numberOfLines={titleLines}
        style={[styles.title, { color: t.textPrimary }]}
      >
        {title}
      </Text>
      {sub ? (
        <Text numberOfLines={subLines} style={[styles.sub, { color: t.textTertiary }]}>
          {sub}
        </Text>
      ) : null}
    </View>
  )
}

const styles = StyleSheet.create({
  words: { flex: 1 },
  // A cut line is cut at its box, and the arcs of Gujarati stand higher than that.
  title: { fontFamily: fonts.heading, fontSize: 18, paddingTop: 3, marginTop: -3 },
  sub: { fontFamily: fonts.medium, fontSize: textSize.small, lineHeight: 18, marginVertical: -1 },
})
