/*
 * Shows the next number as it would be printed, with one sentence about it below. Everything is
 * read from the result of checkNumbers; nothing is checked again here. The colours follow isOk,
 * while wordsOf picks the sentence from the single flags.
 */
import { StyleSheet, Text, View } from 'react-native'
import { grouped } from '#/billing/units'
import { tr, trf } from '#/i18n/tr'
import { fonts, textSize, useTheme } from '#/ui/theme/theme'
import type { NumberCheck } from '#/settings/business/rules/numbering'

interface NumberPreviewProps {
  check: NumberCheck
  longest: number
  highest: number
}

/**
 * The order decides which fault is told when there are several: forbidden characters first, then
 * length, then a number already used. With highest at 41, the last of these says to start at 42 or
 * higher.
 */
function wordsOf({ check, longest, highest }: NumberPreviewProps): string {
  const { preview, isLegal, isTooLong, isTaken, reach } = check
  if (!isLegal) {
    return tr('Only letters, numbers, - and / are allowed, and it needs a number part.')
  }
  if (isTooLong) {
    return trf(
      'That is {0} characters — GST allows at most {1}. Shorten your code or the year.',
      preview.length,
      longest,
    )
  }
  if (isTaken) {
    return trf(
      'Numbers up to {0} are already used this year — start at {1} or higher.',
      highest,
      highest + 1,
    )
  }
  return trf(
    '{0} characters, lasts up to number {1} in a year.',
    preview.length,
    grouped(String(reach), 'en-IN'),
  )
}

/** The next number as it would be printed, and what is wrong with it. */
export function NumberPreview(props: NumberPreviewProps) {
  const t = useTheme()
  // A new reason for isOk to be false also needs its own sentence in wordsOf; without one the box
  // turns red above the ordinary text about length and reach.
  const { isOk, preview } = props.check
  const ink = isOk ? t.textSecondary : t.danger
  return (
    <View
      role="status"
      style={[
        styles.box,
        {
          backgroundColor: isOk ? t.chipBg : t.dangerBg,
          borderColor: isOk ? t.cardBorder : t.danger,
        },
      ]}
    >
      <Text style={[styles.words, { color: ink }]}>{tr('Looks like')}</Text>
      <Text style={[styles.number, { color: isOk ? t.textPrimary : t.danger }]}>
        {preview || '—'}
      </Text>
      <Text style={[styles.words, { color: ink }]}>{wordsOf(props)}</Text>
    </View>
  )
}

const styles = StyleSheet.create({
  box: { borderWidth: 1, borderRadius: 10, padding: 12, marginTop: 14 },
  number: { fontFamily: fonts.semibold, fontSize: 19, marginVertical: 3 },
  words: { fontFamily: fonts.medium, fontSize: textSize.label, lineHeight: 17 },
})
