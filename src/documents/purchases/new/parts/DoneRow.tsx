/*
 * Shows a finished row of the bill as one pressable card: its number, item, quantity, rate, GST
 * and sum. It holds no state and changes nothing; a press hands the key of the row to the parent.
 */
import { memo } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { formatPaise } from '#/billing/units'
import { trf } from '#/i18n/tr'
import { Words } from '#/ui/Words'
import { Card } from '#/ui/doc/Card'
import { Money } from '#/ui/Money'
import { fonts, useTheme } from '#/ui/theme/theme'
import type { PricedPurchaseRow } from '../rules/priceRow'
import { selectedUnit } from '../rules/purchaseRow'

interface DoneRowProps {
  number: number
  priced: PricedPurchaseRow
  /**
   * Gets the key of the row, not the number shown.
   */
  onOpen: (key: number) => void
}

/**
 * Memoised, so it draws again only when one of its props is a new value or the theme changes; a
 * `priced` object altered in place would not show.
 */
export const DoneRow = memo(function DoneRow({ number, priced, onOpen }: DoneRowProps) {
  const t = useTheme()
  // Basis points are divided by 100 for the reader: 1800 shows as 18%. A missing rate or cost
  // shows as 0, and so does the sum when there are no amounts. An empty discount counts as 0 and
  // is filtered out of the joined words.
  const { row, amounts, unitCostPaise, gstBps, discountPct } = priced
  return (
    <Card onPress={() => onOpen(row.key)}>
      <View style={styles.line}>
        <Text style={[styles.number, { color: t.textTertiary }]}>{number}</Text>
        <View style={styles.words}>
          <Text numberOfLines={2} style={[styles.name, { color: t.textPrimary }]}>
            {row.item}
          </Text>
          <Words>
            {[
              trf(
                '{0} {1} × {2} · GST {3}%',
                row.qty,
                selectedUnit(row),
                formatPaise(unitCostPaise ?? 0),
                (gstBps ?? 0) / 100,
              ),
              Number(discountPct) > 0 && trf('{0}% off', discountPct.trim()),
            ]
              .filter(Boolean)
              .join(' · ')}
          </Words>
        </View>
        <Money
          paise={amounts ? amounts.taxablePaise + amounts.taxPaise : 0}
          style={[styles.name, { color: t.textPrimary }]}
        />
      </View>
    </Card>
  )
})

const styles = StyleSheet.create({
  line: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  words: { flex: 1, minWidth: 0, gap: 2 },
  number: { fontFamily: fonts.semibold, fontSize: 13, minWidth: 14 },
  name: { fontFamily: fonts.semibold, fontSize: 13.5 },
})
