/*
 * Shows what an ornament is worth at today's rate, as two lines of text: the rate per gram, then
 * the value of the piece. Both come from one estimate that is worked out anew at each render from
 * the item's trade fields and the rate board, so they can't disagree.
 */
import { StyleSheet, Text } from 'react-native'
import { formatPaise } from '#/billing/units'
import { jewelLineEstimate } from '#/trade/rules/jewels/jewelLine'
import { useRateBoard } from '#/trade/jewels/rateBoard'
import { trf } from '#/i18n/tr'
import type { Product } from '#/store/records/Product'
import { fonts, useTheme } from '#/ui/theme/theme'

/** What an ornament costs at the day's rate; its price on the item may be of another day. */
export function OrnamentValue({ item }: { item: Product }) {
  const t = useTheme()
  const board = useRateBoard()?.board
  // Stays empty until there is a board. The check below catches that case and a failed estimate
  // alike, and shows nothing for either.
  const estimate = board && jewelLineEstimate(item.tradeFields, null, item.unit, board)
  if (!estimate?.ok) return null
  const { metal, purity, price } = estimate
  return (
    <>
      <Text style={[styles.rate, { color: t.textSecondary }]}>
        {trf('{0} {1} at {2}/g', metal, purity, formatPaise(price.ratePaise))}
      </Text>
      <Text style={[styles.value, { color: t.textPrimary }]}>
        {trf('Today’s value: {0}', formatPaise(price.unitPricePaise))}
      </Text>
    </>
  )
}

const styles = StyleSheet.create({
  rate: { fontFamily: fonts.medium, fontSize: 14.5, lineHeight: 21 },
  value: { fontFamily: fonts.semibold, fontSize: 17, lineHeight: 24 },
})
