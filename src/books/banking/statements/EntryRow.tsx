/*
 * Draws one entry as a row with a title, a small line of details and its amount, either to be read
 * or to be picked. The caller keeps the selection: `on` decides about the tick box and `onPress`
 * about whether the row reacts, and the row has no state of its own.
 */
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { useCategoryName } from '#/documents/purchases/expenses/useCategoryChips'
import { tr } from '#/i18n/tr'
import { shownName } from '#/masters/parties/rules/partyName'
import { shortDate } from '#/ui/dates'
import { Check } from '#/ui/icons/Check'
import { alpha, fonts, textSize, useTheme } from '#/ui/theme/theme'
import type { BookEntry } from '../client'
import { Amount } from './Amount'

interface EntryRowProps {
  entry: BookEntry
  first: boolean
  /** For one of several that can be picked. */
  on?: boolean
  onPress?: () => void
}

/** An entry of the books, or what only the bank has. */
export function EntryRow({ entry, first, on, onPress }: EntryRowProps) {
  const t = useTheme()
  const categoryName = useCategoryName()
  const { partyName, description, date, reference, attributed, inPaise, outPaise } = entry
  // Missing parts are filtered out before the join, so no stray dots appear. Only an explicit
  // false marks an entry as without an account; where `attributed` is undefined nothing is said.
  const note = [
    shortDate(date),
    categoryName(reference ?? ''),
    attributed === false ? tr('no account yet') : null,
  ].filter(Boolean)
  // The line is drawn above each row but the first, so a list has none at its top or bottom edge.
  const look = [
    styles.row,
    !first && { borderTopWidth: StyleSheet.hairlineWidth, borderTopColor: t.divider },
    on && { backgroundColor: alpha(t.accent, 0.12) },
  ]
  // An `on` of false still draws an empty box, while undefined draws none; a list to pick from
  // must therefore pass false for what is not chosen.
  const body = (
    <>
      {on !== undefined && (
        <View
          style={[
            styles.tick,
            {
              borderColor: on ? t.accent : t.inputBorder,
              backgroundColor: on ? t.accent : t.inputBg,
            },
          ]}
        >
          {on && <Check c={t.accentText} s={12} />}
        </View>
      )}
      <View style={styles.left}>
        <Text style={[styles.title, { color: t.textPrimary }]} numberOfLines={1}>
          {partyName ? shownName(partyName) : tr(description)}
        </Text>
        <Text style={[styles.small, { color: t.textTertiary }]}>{note.join(' · ')}</Text>
      </View>
      <Amount inPaise={inPaise} outPaise={outPaise} />
    </>
  )
  // Without `onPress` the row is a plain view and is not announced as a checkbox.
  return onPress ? (
    <Pressable role="checkbox" aria-checked={on} onPress={onPress} style={look}>
      {body}
    </Pressable>
  ) : (
    <View style={look}>{body}</View>
  )
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 12, paddingVertical: 10 },
  tick: {
    width: 20,
    height: 20,
    borderWidth: 1,
    borderRadius: 5,
    alignItems: 'center',
    justifyContent: 'center',
  },
  left: { flex: 1 },
  title: { fontFamily: fonts.semibold, fontSize: textSize.label },
  small: { fontFamily: fonts.medium, fontSize: textSize.small, lineHeight: 18 },
})
