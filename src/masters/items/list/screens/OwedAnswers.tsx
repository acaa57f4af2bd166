/*
 * Draws one question box for each group that useOwedAnswers gives, and nothing when there are
 * none. A picked option goes back to it with all items of the group.
 */
import { StyleSheet, Text, View } from 'react-native'
import { codeName } from '#/billing/codeName'
import { GstQuestionBox } from '#/billing/parts/GstQuestionBox'
import { trf } from '#/i18n/tr'
import { fonts, textSize, useTheme } from '#/ui/theme/theme'
import type { useOwedAnswers } from './useOwedAnswers'

/**
 * How many items are named before the rest is given as a number.
 */
const NAMED = 3

/** Asks once for all items of a code how they are sold. */
export function OwedAnswers({ owed }: { owed: ReturnType<typeof useOwedAnswers> }) {
  const t = useTheme()
  return owed.groups.map(({ hsn, question, items }) => {
    const names = items.slice(0, NAMED).map(({ name }) => name)
    // Five items give three names and "2 more"; three items give 0, and the names stand alone.
    const more = items.length - names.length
    const text = more > 0 ? trf('{0} and {1} more', names.join(', '), more) : names.join(', ')
    return (
      <View key={hsn} style={styles.group}>
        <Text style={[styles.names, { color: t.textPrimary }]}>{`${codeName(hsn)} · ${text}`}</Text>
        <GstQuestionBox
          question={question.question ?? ''}
          options={question.options}
          chosen={null}
          busy={owed.isBusy}
          itemName={names[0] ?? ''}
          onPick={(option) => owed.answer(items, option)}
        />
      </View>
    )
  })
}

const styles = StyleSheet.create({
  group: { gap: 6, marginBottom: 12 },
  names: { fontFamily: fonts.semibold, fontSize: textSize.label },
})
