/*
 * Shows a licence's scan as a picture when there is a thumbnail, and otherwise as a framed box of
 * the same size with a word in it. A solid frame means a file exists, a dashed one that there is
 * none.
 */
import { Image, StyleSheet, Text, View } from 'react-native'
import { tr, trf } from '#/i18n/tr'
import { fonts, type ThemeTokens } from '#/ui/theme/theme'

interface ThumbProps {
  /**
   * Only the parts needed here, so that a saved document fits as well as a file just picked that
   * has no thumbnail yet.
   */
  d: {
    name: string
    thumbnail?: string | null | undefined
    file?: { mime: string } | null | undefined
  }
  t: ThemeTokens
  large?: boolean
}

/**
 * Anything that is not exactly a PDF type counts as a scan, which is why `ReadingBox` can pass the
 * bare word "image".
 */
function words(file: ThumbProps['d']['file']): string {
  if (!file) return tr('No scan')
  return file.mime === 'application/pdf' ? 'PDF' : tr('Scan')
}

/** A scan as small as it fits beside its name. */
export function Thumb({ d: { name, thumbnail, file }, t, large = false }: ThumbProps) {
  const size = large ? styles.large : styles.small
  // An empty string counts as no thumbnail and leads to the worded box.
  if (thumbnail) {
    return (
      <Image
        source={{ uri: thumbnail }}
        aria-label={trf('Picture of {0}', name)}
        style={[size, styles.frame, { borderColor: t.cardBorder }]}
      />
    )
  }
  return (
    <View
      style={[
        size,
        styles.frame,
        { borderColor: t.inputBorder, borderStyle: file ? 'solid' : 'dashed' },
      ]}
    >
      <Text style={[styles.words, { color: t.textTertiary }]}>{words(file)}</Text>
    </View>
  )
}

const styles = StyleSheet.create({
  small: { width: 40, height: 52 },
  large: { width: 72, height: 92 },
  frame: { borderWidth: 1, borderRadius: 6, alignItems: 'center', justifyContent: 'center' },
  words: { fontFamily: fonts.semibold, fontSize: 9.5, textAlign: 'center' },
})
