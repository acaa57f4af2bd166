/*
 * Draws one found item as a row to press: its name, a schedule badge where it has one, its price,
 * and a line of facts below. The facts and the block both come from the batch hint, which may
 * arrive after the row is drawn, so the row has to make sense without it. A press hands the whole
 * item to `onPick`, unless the hint blocks it; then the row is dimmed, disabled and says why.
 */
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { tr, trf } from '#/i18n/tr'
import { filledBoxes, type OwnBox } from '#/masters/items/catalogue/rules/printedBoxes'
import type { Product } from '#/store/records/Product'
import { fonts, ripple, soft, useTheme } from '#/ui/theme/theme'
import { type BatchHint, rowBlocked } from '#/sell/till/rules/batches'
import { rowFacts, scheduleBadge } from '#/sell/till/rules/rowFacts'
import { priceText } from '#/sell/till/shelf/shelfPrice'
import type { SearchFamilyInputs } from './SearchFamily'

interface FoundItemProps extends Pick<
  SearchFamilyInputs,
  'trade' | 'sections' | 'pricing' | 'onPick'
> {
  item: Product
  /**
   * Left undefined by `SearchFamily` outside a pharmacy, and for an item with no cached batches.
   */
  hint: BatchHint | null | undefined
  /** The shop's own, such as the rack where it lies. */
  boxes: readonly OwnBox[]
}

export function FoundItem(props: FoundItemProps) {
  const { item, hint, boxes, trade, sections, pricing, onPick } = props
  const t = useTheme()
  const schedule = scheduleBadge(item, trade)
  // The row's own facts come first and the shop's filled boxes after them, joined by dots into one
  // text. If both are empty, the line is left out.
  const facts = [...rowFacts(item, trade, sections, hint), ...filledBoxes(boxes, item.customFields)]
  // This alone decides whether the item can be picked; `hint.expired` merely turns the facts red.
  // When blocked, the label is dropped too, so that the texts inside are read out, the refusal
  // among them.
  const isBlocked = rowBlocked(hint)
  return (
    <Pressable
      role="button"
      // Its batch is read while somebody presses twice for two strips: under other words, the second would be lost.
      aria-label={isBlocked ? undefined : item.name}
      aria-disabled={isBlocked}
      disabled={isBlocked}
      onPress={() => onPick(item)}
      android_ripple={ripple(t.textPrimary)}
      style={[
        styles.row,
        { backgroundColor: t.surface, borderColor: t.cardBorder },
        soft(t, 'edge'),
        isBlocked && styles.dimmed,
      ]}
    >
      <View style={styles.first}>
        <Text style={[styles.name, { color: t.textPrimary }]} numberOfLines={2}>
          {item.name}
        </Text>
        {schedule !== null && (
          <Text style={[styles.schedule, { color: t.warning, backgroundColor: t.warningBg }]}>
            {trf('Sch. {0}', schedule)}
          </Text>
        )}
        <Text style={[styles.price, { color: t.accentInk }]}>{priceText(item, pricing)}</Text>
      </View>
      {facts.length > 0 && (
        <Text style={[styles.facts, { color: hint?.expired ? t.danger : t.textSecondary }]}>
          {facts.join(' · ')}
        </Text>
      )}
      {isBlocked && (
        <Text style={[styles.facts, { color: t.danger }]}>
          {tr('Expired medicine cannot be sold. Pick another batch.')}
        </Text>
      )}
    </Pressable>
  )
}

/**
 * The name takes the width that badge and price leave over, so a long one wraps to its second line
 * and does not push the price out.
 */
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
  dimmed: { opacity: 0.55 },
  first: { flexDirection: 'row', alignItems: 'center', gap: 10 },
  // The strength and the size of the pack stand last in a medicine's name.
  name: { flex: 1, fontFamily: fonts.semibold, fontSize: 15.5, lineHeight: 21 },
  schedule: {
    fontFamily: fonts.semibold,
    fontSize: 11.5,
    borderRadius: 8,
    paddingHorizontal: 8,
    paddingVertical: 2,
    overflow: 'hidden',
  },
  price: { fontFamily: fonts.semibold, fontSize: 15.5, fontVariant: ['tabular-nums'] },
  facts: { fontFamily: fonts.medium, fontSize: 13, lineHeight: 18 },
})
