/*
 * Lays out a shop's counter jobs as a scrolling grid of cards, two to a row, or a sentence
 * pointing to the settings where there are none. `deskList` turns the wanted order into the keys
 * that this shop can open, and each card gets its glyph and word by key. The press itself is left
 * to `DeskJob`, which finds the target and hands it to `onOpen`. The inputs are declared here for
 * `DeskRow` and `DeskJob` as well, so a change to them reaches all three.
 */
import { ScrollView, StyleSheet, Text, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { tr } from '#/i18n/tr'
import { fonts, soft, useTheme } from '#/ui/theme/theme'
import { DeskJob } from './DeskJob'
import { deskList, type DeskTarget } from './deskScreen'
import { deskGlyph } from './deskTables'
import { deskWord } from './deskWord'
import type { Sections, Trade } from '#/sell/till/rules/counterOffer'

/** Of both `DeskFamily` and `DeskRow`. */
export interface DeskInputs {
  /**
   * Plain strings, not checked keys: `deskList` drops those it does not know and keeps the order
   * of the rest.
   */
  order: readonly string[]
  sections: Sections
  trade: Trade
  onOpen: (target: DeskTarget) => void
}

/** The counter of a trade that sells nothing over it: its jobs, to open. */
export function DeskFamily({ order, sections, trade, onOpen }: DeskInputs) {
  const t = useTheme()
  const safe = useSafeAreaInsets()
  // Filtered before drawing, so that an order made up of jobs foreign to the trade ends in the
  // sentence below and not in an empty grid.
  const keys = deskList(order, sections, trade)
  if (keys.length === 0) {
    return (
      <Text style={[styles.none, { color: t.textSecondary }]}>
        {tr('No counter jobs are switched on. Pick them in POS settings › Screen look.')}
      </Text>
    )
  }
  return (
    <ScrollView contentContainerStyle={{ padding: 16, paddingBottom: safe.bottom + 16 }}>
      <View style={styles.grid}>
        {keys.map((key) => (
          <DeskJob
            key={key}
            job={key}
            sections={sections}
            trade={trade}
            onOpen={onOpen}
            style={[
              styles.card,
              { backgroundColor: t.surface, borderColor: t.cardBorder },
              soft(t, 'raiseSm'),
            ]}
          >
            <Text style={[styles.glyph, { color: t.textPrimary }]} aria-hidden>
              {deskGlyph(key)}
            </Text>
            <Text style={[styles.word, { color: t.textPrimary }]} numberOfLines={2}>
              {deskWord(key, sections)}
            </Text>
          </DeskJob>
        ))}
      </View>
    </ScrollView>
  )
}

/**
 * Two cards of 48% leave 4% between them, and a third does not fit, so it wraps. At the full 760
 * that is 364.8 a card with 30.4 between. An odd last card stays at the left, as `space-between`
 * puts a lone child at the start.
 */
const styles = StyleSheet.create({
  none: {
    fontFamily: fonts.medium,
    fontSize: 15,
    lineHeight: 22,
    textAlign: 'center',
    padding: 32,
  },
  grid: {
    width: '100%',
    maxWidth: 760,
    alignSelf: 'center',
    flexDirection: 'row',
    flexWrap: 'wrap',
    justifyContent: 'space-between',
    rowGap: 14,
  },
  card: {
    width: '48%',
    minHeight: 110,
    borderWidth: 1,
    borderRadius: 18,
    padding: 12,
    gap: 8,
    alignItems: 'center',
    justifyContent: 'center',
    overflow: 'hidden',
  },
  glyph: { fontSize: 30, lineHeight: 40 },
  word: { fontFamily: fonts.semibold, fontSize: 15.5, lineHeight: 21, textAlign: 'center' },
})
