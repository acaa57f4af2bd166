/*
 * Shows the rows of a purchase bill, each with its words, quantity, cost, GST, weight and total.
 * Nothing is loaded or kept here: the lines come from the parent, and whatever a row saves is
 * reported through the callback inside naming. Without naming the rows can only be read.
 */
import { StyleSheet, Text, View } from 'react-native'
import { formatPaise, qtyText } from '#/billing/units'
import { tr, trf } from '#/i18n/tr'
import { Words } from '#/ui/Words'
import { Card } from '#/ui/doc/Card'
import { dotted } from '#/ui/dotted'
import { Money } from '#/ui/Money'
import { fonts, textSize, useTheme } from '#/ui/theme/theme'
import type { PurchaseBillLine } from '#/documents/purchases/client'
import { lineFacts } from '#/documents/purchases/rules/lineFacts'
import { purchaseWeightLine } from '#/documents/purchases/rules/purchaseWeight'
import { CorrectPack } from './CorrectPack'
import { NameItem, type NameItemProps } from './NameItem'

interface BillItemsProps {
  /**
   * Keyed by id below, so that a half-filled form stays with its row when the lines are read
   * again.
   */
  lines: readonly PurchaseBillLine[]
  /** For whoever may say which item a row is that was saved with words alone, and what stands on a pack. */
  naming: Omit<NameItemProps, 'line'> | undefined
}

export function BillItems({ lines, naming }: BillItemsProps) {
  const t = useTheme()
  const title = [styles.title, { color: t.textPrimary }]
  return (
    <Card gap={10}>
      {lines.map((line) => {
        // The rate is in basis points: 1800 is written as 18%. An empty unit is dropped along with
        // its space.
        const { id, description, quantity, unit, unitCostPaise, gstRateBps, batchNo } = line
        const weight = purchaseWeightLine(line.tradeFields, formatPaise)
        const facts = lineFacts(line)
        // At most one of the two forms shows on a row. NameItem needs both productId and
        // laterProductId to be empty; CorrectPack needs productId and a batch number. A row with
        // only laterProductId gets neither.
        return (
          <View key={id} style={styles.line}>
            <View style={styles.words}>
              <Text numberOfLines={2} style={title}>
                {description || tr('Not described')}
              </Text>
              <Words>
                {trf(
                  '{0} × {1} · GST {2}%{3}',
                  [qtyText(quantity), unit].filter(Boolean).join(' '),
                  formatPaise(unitCostPaise),
                  gstRateBps / 100,
                  batchNo ? trf(' · batch {0}', batchNo) : '',
                )}
              </Words>
              {facts.length > 0 && <Words>{dotted(facts)}</Words>}
              {weight ? <Words>{weight}</Words> : null}
              {naming && !line.productId && !line.laterProductId && (
                <NameItem {...naming} line={line} />
              )}
              {naming && line.productId && batchNo && <CorrectPack {...naming} line={line} />}
            </View>
            <Money style={title} paise={line.totalPaise} />
          </View>
        )
      })}
    </Card>
  )
}

const styles = StyleSheet.create({
  line: { flexDirection: 'row', gap: 10 },
  words: { flex: 1 },
  title: { fontFamily: fonts.semibold, fontSize: textSize.body },
})
