/*
 * Draws the answer of a trade report on a phone: the totals first, then the entries one below the
 * other, then the sharing of the whole as a table. The server's column list drives all three, so a
 * column needs no code of its own here. Only the entries are cut short by useFirst; the totals and
 * the shared table are taken from the full report.
 */
import { StyleSheet, Text, View } from 'react-native'
import { tr } from '#/i18n/tr'
import { Body } from '#/ui/page/Body'
import { Card } from '#/ui/page/Card'
import { fonts, useTheme } from '#/ui/theme/theme'
import type { TradeReport } from '#/books/reports/client'
import { Stats } from '#/books/reports/parts/Stats'
import { TableShare } from '#/books/reports/parts/TableShare'
import { useFirst } from '#/books/reports/parts/useFirst'
import { cellText } from '#/books/reports/parts/tradeCell'
import { isWord } from '#/books/reports/rules/tradeColumns'
import { tradeReportTable } from '#/books/reports/rules/tradeReportTable'

interface RowProps {
  columns: TradeReport['columns']
  row: TradeReport['rows'][number]
}

/** One entry with a line for each column: a phone is too narrow for ten of them side by side. */
function Entry({ columns, row }: RowProps) {
  const t = useTheme()
  return (
    <View style={[styles.entry, { borderBottomColor: t.divider }]}>
      {columns.map(({ key, label, kind }, at) => {
        // The kind of the column decides how the raw value is written. The total of that column
        // goes through the same function, so both read alike.
        const text = cellText(kind, row[key])
        // The first column serves as the heading of the entry and is set larger, so the order of
        // the columns matters.
        const isHead = at === 0
        return (
          <View key={key} style={styles.line}>
            <Text style={[styles.label, { color: t.textTertiary }]}>{tr(label)}</Text>
            <Text style={[isHead ? styles.head : styles.value, { color: t.textPrimary }]}>
              {isWord(key) ? tr(text) : text}
            </Text>
          </View>
        )
      })}
    </View>
  )
}

interface TradeReportCardProps {
  report: TradeReport
  subtitle?: string | undefined
}

export function TradeReportCard({ report, subtitle }: TradeReportCardProps) {
  const { columns, rows, totals } = report
  const { first, more } = useFirst(rows)
  // Compares with undefined so that a total of 0 is still shown. With totals for two of five
  // columns, two figures appear; without totals the list is empty.
  const summed = columns.filter(({ key }) => totals?.[key] !== undefined)
  return (
    <Card>
      {rows.length === 0 && <Body>{tr('Nothing to show for this choice.')}</Body>}
      {rows.length > 0 && totals && (
        <Stats
          items={summed.map(({ key, label, kind }) => ({
            label: `${tr('Total')} · ${tr(label)}`,
            value: cellText(kind, totals[key]),
          }))}
        />
      )}
      {first.map((row, at) => (
        // The entries of a report have no name of their own, and stay in their places.
        <Entry key={at} columns={columns} row={row} />
      ))}
      {more}
      <TableShare table={tradeReportTable(report, subtitle, tr)} />
    </Card>
  )
}

const styles = StyleSheet.create({
  entry: { paddingVertical: 10, borderBottomWidth: StyleSheet.hairlineWidth },
  line: { flexDirection: 'row', justifyContent: 'space-between', gap: 12, paddingVertical: 2 },
  label: { fontFamily: fonts.medium, fontSize: 12, lineHeight: 18 },
  value: {
    flexShrink: 1,
    textAlign: 'right',
    fontFamily: fonts.medium,
    fontSize: 13,
    lineHeight: 18,
    fontVariant: ['tabular-nums'],
  },
  head: { flexShrink: 1, textAlign: 'right', fontFamily: fonts.semibold, fontSize: 15 },
})
