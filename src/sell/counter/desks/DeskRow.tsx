/*
 * Draws the counter jobs as a bar of chips that scrolls sideways, under the word for more. It
 * takes the same inputs as `DeskFamily` and goes the same way, from `deskList` to a `DeskJob` for
 * each key, but glyph and word share one text. Being memoised, it skips a render when its props
 * are the same by identity, which works only while the parent passes the same `order`, `sections`
 * and `onOpen`.
 */
import { memo } from 'react'
import { ScrollView, StyleSheet, Text, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { tr } from '#/i18n/tr'
import { fonts, useTheme } from '#/ui/theme/theme'
import { DeskJob } from './DeskJob'
import { deskList } from './deskScreen'
import { deskGlyph } from './deskTables'
import { deskWord } from './deskWord'
import type { DeskInputs } from './DeskFamily'

/** What a selling counter does besides. */
export const DeskRow = memo(function DeskRow({ order, sections, trade, onOpen }: DeskInputs) {
  const t = useTheme()
  const safe = useSafeAreaInsets()
  const keys = deskList(order, sections, trade)
  // Without jobs there is no bar at all, not even its bottom padding. The hooks are above this
  // line because they must run in either case.
  if (keys.length === 0) return null
  // The bar pads itself past the bottom inset: an inset of 34 gives 42. Taps are 'handled' so that
  // a chip answers at the first press while the keyboard is open, which would otherwise just close
  // it.
  return (
    <View
      style={[
        styles.bar,
        { backgroundColor: t.surface, borderTopColor: t.divider, paddingBottom: safe.bottom + 8 },
      ]}
    >
      <Text style={[styles.more, { color: t.textSecondary }]}>{tr('More')}</Text>
      <ScrollView
        horizontal
        showsHorizontalScrollIndicator={false}
        keyboardShouldPersistTaps="handled"
        contentContainerStyle={styles.row}
      >
        {keys.map((key) => (
          <DeskJob
            key={key}
            job={key}
            sections={sections}
            trade={trade}
            onOpen={onOpen}
            style={[styles.chip, { backgroundColor: t.chipBg, borderColor: t.cardBorder }]}
          >
            <Text style={[styles.word, { color: t.textPrimary }]}>
              {`${deskGlyph(key)} ${deskWord(key, sections)}`}
            </Text>
          </DeskJob>
        ))}
      </ScrollView>
    </View>
  )
})

const styles = StyleSheet.create({
  bar: { borderTopWidth: 1, paddingTop: 6, gap: 4 },
  more: { fontFamily: fonts.medium, fontSize: 12, paddingHorizontal: 14 },
  row: { gap: 8, paddingHorizontal: 12 },
  chip: {
    minHeight: 44,
    borderWidth: 1,
    borderRadius: 22,
    paddingHorizontal: 16,
    justifyContent: 'center',
    overflow: 'hidden',
  },
  word: { fontFamily: fonts.semibold, fontSize: 14 },
})
