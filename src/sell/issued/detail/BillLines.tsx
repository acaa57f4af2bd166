/*
 * Draws the lines of an issued bill in one card, those without liquor first. BillLines settles the
 * order and places the heading, and LineRow writes one line with its details and amount. The bill
 * is handed down to the rows because its cess goes into the wording of a line and the bill itself
 * into the amount asked for it.
 */
import { Fragment } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { useNoGst } from '#/billing/useSeller'
import { tr } from '#/i18n/tr'
import type { Invoice } from '#/store/records/Invoice'
import type { InvoiceLine } from '#/store/records/InvoiceLine'
import { Card } from '#/ui/compact/Card'
import { Money } from '#/ui/Money'
import { fonts, textSize, useTheme } from '#/ui/theme/theme'
import { LIQUOR_BAND, splitLiquor } from '#/sell/bill/rules/liquorBand'
import { piecesText } from '#/sell/bill/rules/itemWords'
import { askedOnLine } from '../render/storedAmounts'
import { batchText, lineText, marginText } from './lineText'

interface BillLinesProps {
  bill: Pick<Invoice, 'cessPaise' | 'reverseCharge'>
  lines: readonly InvoiceLine[]
}

/** What was sold; liquor, which has no GST, stands last under its own heading. */
export function BillLines({ bill, lines }: BillLinesProps) {
  const t = useTheme()
  // Both arrays come from this one call, so comparing a line with liquor[0] by identity finds just
  // the first liquor line. With two food and two liquor lines the heading stands above the third;
  // without liquor, liquor[0] is undefined and no line matches.
  const { food, liquor } = splitLiquor(lines)
  return (
    <Card flush style={styles.card}>
      {[...food, ...liquor].map((line) => (
        <Fragment key={line.id}>
          {line === liquor[0] && (
            <Text style={[styles.band, { color: t.textSecondary, backgroundColor: t.surface2 }]}>
              {tr(LIQUOR_BAND)}
            </Text>
          )}
          <LineRow line={line} bill={bill} />
        </Fragment>
      ))}
    </Card>
  )
}

function LineRow({ line, bill }: { line: InvoiceLine } & Pick<BillLinesProps, 'bill'>) {
  const t = useTheme()
  // Null from useNoGst means that the shop does charge GST, and so gives false here.
  const isWithoutGst = Boolean(useNoGst())
  // Batch, margin and pieces may each come back empty, and then their text is left out rather than
  // drawn as a blank row.
  const batch = batchText(line)
  const margin = marginText(line)
  const pieces = piecesText({ serialNumbers: line.serialNumbers })
  // Keyed by batch.state, so a new state needs an ink here too. Only expired and near stand out;
  // the other two share the quiet ink of the details above.
  const inks = { expired: t.danger, near: t.accentInk, ok: t.textTertiary, none: t.textTertiary }
  return (
    <View style={[styles.row, { borderBottomColor: t.divider }]}>
      <View style={styles.words}>
        <Text numberOfLines={2} style={[styles.name, { color: t.textPrimary }]}>
          {line.name}
        </Text>
        <Text style={[styles.detail, { color: t.textTertiary }]}>
          {lineText(line, bill.cessPaise, isWithoutGst)}
        </Text>
        {margin && <Text style={[styles.detail, { color: t.textTertiary }]}>{margin}</Text>}
        {pieces && <Text style={[styles.detail, { color: t.textTertiary }]}>{pieces}</Text>}
        {batch && <Text style={[styles.detail, { color: inks[batch.state] }]}>{batch.text}</Text>}
      </View>
      <Money
        paise={askedOnLine(bill, line.lineTotalPaise, line.lineTaxPaise)}
        style={[styles.name, { color: t.textPrimary }]}
      />
    </View>
  )
}

const styles = StyleSheet.create({
  card: { overflow: 'hidden', marginBottom: 14 },
  band: { fontFamily: fonts.semibold, fontSize: textSize.label, padding: 12 },
  row: {
    flexDirection: 'row',
    gap: 12,
    paddingHorizontal: 14,
    paddingVertical: 11,
    borderBottomWidth: StyleSheet.hairlineWidth,
  },
  words: { flex: 1, gap: 2 },
  name: { fontFamily: fonts.semibold, fontSize: 14 },
  detail: { fontFamily: fonts.medium, fontSize: textSize.label, lineHeight: 17 },
})
