/*
 * Shows the total stock value at purchase cost, with a line on how many items it covers and how
 * many lack a cost. Where the value is withheld or there are no items to speak of, it draws
 * nothing.
 */
import { StyleSheet, Text } from 'react-native'
import { pluralS } from '#/i18n/pluralS'
import { getLang, tr, trf } from '#/i18n/tr'
import { Card } from '#/ui/compact/Card'
import { Label } from '#/ui/compact/Label'
import { Money } from '#/ui/Money'
import { fonts, textSize, useTheme } from '#/ui/theme/theme'
import type { StockValue } from '#/masters/stock/client'

/** Only English changes its verb with the number. */
const inEnglish = (word: string): string => (getLang() === 'en' ? word : '')

/**
 * With 1 it reads " · 1 item has no cost and is not counted", with 3 " · 3 items have no cost and
 * are not counted". In other languages the verb slots are empty, so their translations must carry
 * the verb themselves. A count of 0 gives an empty text, which lets the caller append the result
 * as it is.
 */
function missingWords(count: number): string {
  if (count === 0) return ''
  const isOne = count === 1
  return trf(
    ' · {0} item{1} no cost and {2} not counted',
    count,
    inEnglish(isOne ? ' has' : 's have'),
    inEnglish(isOne ? 'is' : 'are'),
  )
}

/** What lies on the shelves, at cost; not there for those who may not see costs. */
export function StockValueCard({ value }: { value: StockValue }) {
  // Has to run before the early return below, as hooks may not be skipped between renders.
  const t = useTheme()
  const { stockValuePaise, itemsValued, itemsMissingCost } = value
  // A new shop looks for how to begin.
  if (stockValuePaise === null || itemsValued + itemsMissingCost === 0) return null
  // A sum of 0 still gets here: with 0 items valued and 4 without a cost the card appears and
  // explains the 0.
  return (
    <Card style={styles.card}>
      <Label>{tr('STOCK VALUE')}</Label>
      <Money style={[styles.sum, { color: t.textPrimary }]} paise={stockValuePaise} />
      <Text style={[styles.facts, { color: t.textSecondary }]}>
        {trf(
          'at purchase cost · {0} item{1} valued{2}',
          itemsValued,
          pluralS(itemsValued),
          missingWords(itemsMissingCost),
        )}
      </Text>
    </Card>
  )
}

const styles = StyleSheet.create({
  card: { marginBottom: 14 },
  sum: { fontFamily: fonts.heading, fontSize: 24 },
  facts: { fontFamily: fonts.medium, fontSize: textSize.small, lineHeight: 17, marginTop: 4 },
})
