/*
 * Lists the codes that a search found, each as a button with its kind, code, description and rate,
 * and hands the whole row to `onPick` when it is pressed. It keeps no state and does no searching:
 * rows and searched text come from the caller, which also decides what a pick changes.
 */
import { Pressable, StyleSheet, Text, View } from 'react-native'
import type { RateSuggestion } from '#/billing/rateClient'
import { tr } from '#/i18n/tr'
import { fonts, textSize, useTheme } from '#/ui/theme/theme'
import type { CodeSearch } from '../useCodeSearch'

interface CodeSuggestionsProps {
  search: CodeSearch
  onPick: (row: RateSuggestion) => void
}

/** The codes that may be meant, each with its rate. */
export function CodeSuggestions({ search: { searched, rows }, onPick }: CodeSuggestionsProps) {
  const t = useTheme()
  if (rows.length === 0) return null
  // A single row of goods is enough for the heading to speak of HSN. `every` is also true of an
  // empty list, which the return above has ruled out.
  const isOfServices = rows.every(({ kind }) => kind === 'SAC')
  // A first digit means that a code was typed. Otherwise the words are quoted, so "soap" with
  // goods found gives HSN CODES FOR "SOAP".
  const heading = /^\d/.test(searched)
    ? isOfServices
      ? tr('MATCHING SAC CODES')
      : tr('MATCHING HSN CODES')
    : `${isOfServices ? tr('SAC CODES FOR') : tr('HSN CODES FOR')} "${searched.toUpperCase()}"`
  // Rates are in hundredths of a percent: 1800 reads 18%. A row that is not exempt and has no rate
  // leaves that place empty.
  return (
    <View style={[styles.box, { borderColor: t.cardBorder, backgroundColor: t.surface }]}>
      <Text style={[styles.heading, { color: t.textTertiary }]}>{heading}</Text>
      {rows.map((row) => (
        <Pressable
          key={`${row.kind} ${row.code}`}
          role="button"
          onPress={() => onPick(row)}
          style={({ pressed }) => [
            styles.row,
            { borderTopColor: t.divider },
            pressed && { backgroundColor: t.hover },
          ]}
        >
          <View style={styles.words}>
            <Text style={[styles.code, { color: t.textPrimary }]}>{`${row.kind} ${row.code}`}</Text>
            <Text numberOfLines={2} style={[styles.text, { color: t.textSecondary }]}>
              {row.description}
            </Text>
          </View>
          <Text style={[styles.code, { color: t.accentInk }]}>
            {row.exempt ? tr('Exempt') : row.rateBps === null ? '' : `${row.rateBps / 100}%`}
          </Text>
        </Pressable>
      ))}
    </View>
  )
}

const styles = StyleSheet.create({
  box: { borderWidth: 1, borderRadius: 9, overflow: 'hidden' },
  heading: { fontFamily: fonts.semibold, fontSize: textSize.small, padding: 10 },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 10,
    minHeight: 44,
    paddingHorizontal: 12,
    paddingVertical: 7,
    borderTopWidth: StyleSheet.hairlineWidth,
  },
  words: { flex: 1, minWidth: 0 },
  code: { fontFamily: fonts.semibold, fontSize: textSize.chip },
  text: { fontFamily: fonts.medium, fontSize: textSize.small },
})
