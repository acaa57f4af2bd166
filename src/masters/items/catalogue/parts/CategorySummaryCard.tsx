/*
 * Shows a table of sales and stock by category for a period, or a single sentence in its place.
 * The figures are loaded from the server when the phone is online, and again when either day
 * changes. Categories with neither items nor sales are left out before the table is drawn. The
 * table needs a connection, no error and at least one row left; otherwise sentence picks the
 * words.
 */
import { StyleSheet, Text, View } from 'react-native'
import { formatPaise } from '#/billing/units'
import { tr } from '#/i18n/tr'
import { is403 } from '#/net/refusals'
import { useConnection } from '#/store/useConnection'
import { Card } from '#/ui/compact/Card'
import { Foot } from '#/ui/compact/Foot'
import { Label } from '#/ui/compact/Label'
import { Money } from '#/ui/Money'
import { useLoad } from '#/ui/page/useLoad'
import { fonts, textSize, useTheme } from '#/ui/theme/theme'
import { type CategorySummaryRow, categorySummary } from '../client'
import { categoryLabel } from '../rules/categories'

interface CategorySummaryCardProps {
  /** Both days belong to the period. */
  from: string
  to: string
}

/** What each category sold in a period, and what of it is on the shelves. */
export function CategorySummaryCard({ from, to }: CategorySummaryCardProps) {
  const t = useTheme()
  const { online } = useConnection()
  // Null in place of a loader means that nothing is asked for while offline.
  const { data, error } = useLoad(online ? () => categorySummary(from, to) : null, [from, to])
  // A category with no items but sales of 50000 paise stays, since its items may have moved or
  // gone; one with 0 and 0 is dropped. Undefined until the data is there, which sentence tells
  // apart from an empty list.
  const rows = data?.rows.filter(({ itemCount, salesPaise }) => itemCount > 0 || salesPaise > 0)
  // The order matters: being offline comes before an old error, and an error before the state of
  // the rows. Rows that are present here are empty, as others would have drawn the table.
  const sentence = (): string => {
    if (!online) return tr('Needs a connection — it comes from your books on the server.')
    if (error) {
      return is403(error)
        ? tr('Your account cannot see profit figures. Ask the owner.')
        : tr("That didn't load. Pull back and try again.")
    }
    return rows ? tr('No items or sales in this period.') : tr('Checking…')
  }
  return (
    <Card style={{ marginBottom: 14 }}>
      <Label>{tr('CATEGORY-WISE SALES & STOCK')}</Label>
      {online && !error && rows?.length ? (
        <>
          <View style={styles.row}>
            {[tr('Category'), tr('Sold'), tr('Sales'), tr('Stock value')].map((heading, at) => (
              <Text
                key={heading}
                style={[styles.cell, at === 0 && styles.first, { color: t.textTertiary }]}
              >
                {heading}
              </Text>
            ))}
          </View>
          {rows.map((row) => (
            <SummaryRow key={row.categoryId ?? ''} row={row} />
          ))}
          <Foot>
            {tr(
              'Sales are before GST, from issued bills. Stock value is what is on hand at purchase price.',
            )}
          </Foot>
        </>
      ) : (
        <Text style={[styles.sentence, { color: t.textSecondary }]}>{sentence()}</Text>
      )}
    </Card>
  )
}

/**
 * A row without a category id gets its own words in place of its name. A parent id means depth 1,
 * so the name gets the arrow, while top-level names are set in a heavier font.
 */
function SummaryRow({ row }: { row: CategorySummaryRow }) {
  const t = useTheme()
  const { categoryId, parentId, name, soldQuantity, salesPaise, stockValuePaise } = row
  const ink = { color: t.textPrimary }
  return (
    <View style={[styles.row, styles.line, { borderTopColor: t.divider }]}>
      <Text style={[styles.cell, styles.first, ink, !parentId && styles.top]}>
        {categoryId === null ? tr('No category') : categoryLabel(name, parentId ? 1 : 0)}
      </Text>
      <Text style={[styles.cell, ink]}>{soldQuantity}</Text>
      <Money style={[styles.cell, ink]}>{formatPaise(salesPaise)}</Money>
      <Money style={[styles.cell, ink]}>{formatPaise(stockValuePaise)}</Money>
    </View>
  )
}

/**
 * Cells share the width as 1.4 to 1 to 1 to 1, so the name gets about 32% and each figure about
 * 23%, gaps aside.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: 8, paddingVertical: 7 },
  line: { borderTopWidth: StyleSheet.hairlineWidth },
  cell: { flex: 1, textAlign: 'right', fontFamily: fonts.medium, fontSize: textSize.label },
  first: { flex: 1.4, textAlign: 'left' },
  top: { fontFamily: fonts.semibold },
  sentence: { fontFamily: fonts.medium, fontSize: textSize.label, lineHeight: 18 },
})
