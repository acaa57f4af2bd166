/*
 * Draws sales against collections as pairs of bars built from plain views, one pair for each month
 * given. All bars share one scale, set by the largest value of either kind, so months and kinds
 * can be compared by height. The plot is hidden from screen readers, while the heading and the
 * legend stay readable. With no months there is no card.
 */
import { StyleSheet, Text, View } from 'react-native'
import { getLang, tr } from '#/i18n/tr'
import type { DashboardReport } from '#/money/dues/client'
import { monthText } from '#/ui/dates'
import { Card } from '#/ui/page/Card'
import { fonts, useTheme } from '#/ui/theme/theme'
import { CardHead } from './CardHead'

/**
 * Height of the tallest bar, and of the box in which each pair stands.
 */
const PLOT = 120
/**
 * A value of zero still leaves a stub to be seen.
 */
const LEAST = 2

/**
 * '2026-04' is passed on as '2026-04-01' to be worded in the current language; text of another
 * form is shown as it came.
 */
const nameOf = (month: string): string =>
  /^\d{4}-\d{2}$/.test(month) ? monthText(`${month}-01`, getLang()) : month

/** What was sold and what was collected, month by month. */
export function Bars({ months }: { months: DashboardReport['monthlySeries'] }) {
  const t = useTheme()
  if (months.length === 0) return null
  // Sales come first and collections second, the order that `colours` follows. A month without a
  // collected figure counts as zero.
  const pairs = months.map(({ month, salesPaise, collectedPaise = 0 }) => ({
    month,
    values: [salesPaise, collectedPaise] as const,
  }))
  // The 1 keeps the division below from being zero by zero when all values are zero. With a most
  // of 50000 paise, a value of 20000 gives a bar of 120 × 20000 / 50000 = 48.
  const most = Math.max(1, ...pairs.flatMap(({ values }) => values))
  const colours = [t.chart1, t.chart2]
  return (
    <Card>
      <CardHead title={tr('Sales vs Collection')} />
      <Legend
        items={[
          { label: tr('Total Sales'), color: t.chart1 },
          { label: tr('Collected'), color: t.chart2 },
        ]}
      />
      <View style={styles.plot} aria-hidden>
        {pairs.map(({ month, values }) => (
          <View key={month} style={styles.month}>
            <View style={styles.pair}>
              {values.map((value, at) => (
                <View
                  key={colours[at]}
                  style={[
                    styles.bar,
                    {
                      height: Math.max(LEAST, (PLOT * value) / most),
                      backgroundColor: colours[at],
                    },
                  ]}
                />
              ))}
            </View>
            <Text numberOfLines={1} style={[styles.name, { color: t.textTertiary }]}>
              {nameOf(month)}
            </Text>
          </View>
        ))}
      </View>
    </Card>
  )
}

function Legend({ items }: { items: readonly { label: string; color: string }[] }) {
  const t = useTheme()
  return (
    <View style={styles.legend}>
      {items.map(({ label, color }) => (
        <View key={label} style={styles.item}>
          <View style={[styles.dot, { backgroundColor: color }]} />
          <Text style={[styles.name, { color: t.textSecondary }]}>{label}</Text>
        </View>
      ))}
    </View>
  )
}

/**
 * `flex: 1` gives the months equal widths, and `flex-end` lets the bars of a pair rise from a
 * common floor.
 */
const styles = StyleSheet.create({
  legend: { flexDirection: 'row', flexWrap: 'wrap', gap: 14, marginBottom: 14 },
  item: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  dot: { width: 8, height: 8, borderRadius: 4 },
  plot: { flexDirection: 'row' },
  month: { flex: 1, alignItems: 'center', gap: 6 },
  pair: { flexDirection: 'row', alignItems: 'flex-end', gap: 3, height: PLOT },
  bar: { width: 12, borderRadius: 3 },
  name: { fontFamily: fonts.medium, fontSize: 11.5 },
})
