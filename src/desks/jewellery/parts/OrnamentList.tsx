/*
 * Shows the ornaments that match a search as rows to tap, and hands the tapped product to the
 * caller. The searching is done before: the items come in already matched, and this cuts them to a
 * fixed number and draws a hint when there are none. Each row reads its metal, purity, weight and
 * HUID out of the product's trade fields.
 */
import { FlatList, Pressable, StyleSheet, Text } from 'react-native'
import { tr, trf } from '#/i18n/tr'
import { NoItems } from '#/sell/till/parts/NoItems'
import type { Product } from '#/store/records/Product'
import { fonts, ripple, soft, useTheme } from '#/ui/theme/theme'
import { jewelLineStart } from '#/trade/rules/jewels/jewelLine'

interface OrnamentListProps {
  /** Those that match what is searched. */
  items: readonly Product[]
  padTop: number
  pad: number
  onPick: (item: Product) => void
}

/**
 * Serves both as the cut and as the count of rows drawn at first, so the whole list is there in
 * one pass. Of 100 matches the last 60 are not shown, and a narrower search is the way to them.
 */
const SHOWN = 40

/**
 * With 'handled', a tap on a row picks the ornament even while the keyboard is open, instead of
 * being spent on closing it.
 */
export function OrnamentList({ items, padTop, pad, onPick }: OrnamentListProps) {
  return (
    <FlatList
      data={items.slice(0, SHOWN)}
      keyExtractor={({ id }) => id}
      initialNumToRender={SHOWN}
      renderItem={({ item }) => <Ornament item={item} onPick={onPick} />}
      keyboardShouldPersistTaps="handled"
      contentContainerStyle={{ paddingTop: padTop, paddingBottom: pad, gap: 8 }}
      ListEmptyComponent={
        <NoItems text={tr('No ornament matches. Scan a tag or type a name or HUID.')} />
      }
    />
  )
}

function Ornament({ item, onPick }: Pick<OrnamentListProps, 'onPick'> & { item: Product }) {
  const t = useTheme()
  const { metal, purity, netWt, huid } = jewelLineStart(item.tradeFields)
  // What is missing drops out before the parts are joined, so no stray dot is left. A weight of
  // 12.5 without a HUID gives "12.5 g" alone, and with neither the second line is not drawn.
  const facts = [netWt && trf('{0} g', netWt), huid && trf('HUID {0}', huid)].filter(Boolean)
  return (
    <Pressable
      role="button"
      onPress={() => onPick(item)}
      android_ripple={ripple(t.textPrimary)}
      style={[
        styles.row,
        { backgroundColor: t.surface, borderColor: t.cardBorder },
        soft(t, 'edge'),
      ]}
    >
      <Text style={[styles.name, { color: t.textPrimary }]} numberOfLines={2}>
        {[item.name, [metal, purity].filter(Boolean).join(' ')].join(' · ')}
      </Text>
      {facts.length > 0 && (
        <Text style={[styles.facts, { color: t.textSecondary }]}>{facts.join(' · ')}</Text>
      )}
    </Pressable>
  )
}

const styles = StyleSheet.create({
  row: {
    minHeight: 56,
    borderWidth: 1,
    borderRadius: 14,
    paddingHorizontal: 14,
    paddingVertical: 10,
    gap: 3,
    justifyContent: 'center',
    overflow: 'hidden',
  },
  name: { fontFamily: fonts.semibold, fontSize: 15.5, lineHeight: 21 },
  facts: { fontFamily: fonts.medium, fontSize: 13, lineHeight: 18 },
})
