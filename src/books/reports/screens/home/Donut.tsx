/*
 * Draws the payment status of a period's bills as a ring with a legend beside it. The three counts
 * become one list of arcs, each with its share of the whole and the point where it starts, and
 * both ring and legend are drawn from that list. An arc is no path of its own: it is the full
 * circle again, with its dash cut to the share and turned to the start. Without bills there is no
 * card.
 */
import { StyleSheet, Text, View } from 'react-native'
import Svg, { Circle } from 'react-native-svg'
import { tr, trf } from '#/i18n/tr'
import type { DashboardReport } from '#/money/dues/client'
import { Card } from '#/ui/page/Card'
import { fonts, useTheme } from '#/ui/theme/theme'
import { CardHead } from './CardHead'
import { periodText } from './periodText'

const SIZE = 112
const WEIGHT = 13
/**
 * Half of the stroke lies outside the circle's line, so the radius stops short by that half: (112
 * - 13) / 2 = 49.5, and 49.5 + 6.5 = 56 just reaches the edge of the box.
 */
const RADIUS = (SIZE - WEIGHT) / 2
/**
 * The length of the circle, about 311, so that a share of 0.25 becomes a dash of about 78.
 */
const ROUND = 2 * Math.PI * RADIUS

/** How many bills of the period are paid. */
export function Donut({ report }: { report: DashboardReport }) {
  const t = useTheme()
  const { paidCount, pendingCount, overdueCount } = report.paymentStatus
  // This order is also the order round the ring and in the legend. The labels serve as React keys,
  // so they have to differ.
  const parts = [
    { label: tr('Paid'), count: paidCount, color: t.success },
    { label: tr('Unpaid'), count: pendingCount, color: t.chart2 },
    { label: tr('Overdue'), count: overdueCount, color: t.danger },
  ]
  const total = parts.reduce((sum, { count }) => sum + count, 0)
  // Keeps the shares below from being divided by zero.
  if (total === 0) return null
  // Bills counted so far. With 6 paid, 3 unpaid and 1 overdue the starts are 0, 0.6 and 0.9, which
  // turns the arcs to -90, 126 and 234 degrees.
  let drawn = 0
  const arcs = parts.map((part) => {
    // Taken before the part's own count is added; the other way round, each arc would begin at its
    // end.
    const start = drawn
    drawn += part.count
    return { ...part, start: start / total, share: part.count / total }
  })
  // The pale track and the arcs share this, so they lie exactly on each other. The gap in the dash
  // is a full ROUND long, which keeps a second dash from showing on the same circle.
  const ring = { cx: SIZE / 2, cy: SIZE / 2, r: RADIUS, fill: 'none', strokeWidth: WEIGHT }
  return (
    <Card>
      <CardHead title={tr('Payment Status')} />
      <Text style={[styles.small, { color: t.textTertiary }]}>
        {trf('{0} bills · {1}', total, periodText(report.period))}
      </Text>
      <View style={styles.row}>
        <View style={styles.ring}>
          <Svg width={SIZE} height={SIZE} aria-hidden>
            <Circle {...ring} stroke={t.surface2} />
            {arcs
              .filter(({ count }) => count > 0)
              .map(({ label, color, start, share }) => (
                <Circle
                  key={label}
                  {...ring}
                  stroke={color}
                  strokeDasharray={`${share * ROUND} ${ROUND}`}
                  // From the top, clockwise.
                  transform={`rotate(${360 * start - 90} ${SIZE / 2} ${SIZE / 2})`}
                />
              ))}
          </Svg>
          <View style={styles.middle}>
            <Text style={[styles.paid, { color: t.textPrimary }]}>{`${paidCount}/${total}`}</Text>
            <Text style={[styles.small, { color: t.textTertiary }]}>{tr('bills paid')}</Text>
          </View>
        </View>
        <View style={styles.parts}>
          {arcs.map(({ label, color, count, share }) => (
            <View key={label} style={styles.part}>
              <View style={[styles.dot, { backgroundColor: color }]} />
              <Text style={[styles.label, { color: t.textSecondary }]}>{label}</Text>
              <Text style={[styles.count, { color: t.textPrimary }]}>
                {`${count} · ${Math.round(100 * share)}%`}
              </Text>
            </View>
          ))}
        </View>
      </View>
    </Card>
  )
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 22, marginTop: 12 },
  ring: { width: SIZE, height: SIZE },
  middle: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center' },
  paid: { fontFamily: fonts.heading, fontSize: 17, fontVariant: ['tabular-nums'] },
  small: { fontFamily: fonts.medium, fontSize: 11 },
  parts: { flex: 1, gap: 12 },
  part: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  dot: { width: 8, height: 8, borderRadius: 4 },
  label: { flex: 1, fontFamily: fonts.medium, fontSize: 13 },
  count: { fontFamily: fonts.semibold, fontSize: 13, fontVariant: ['tabular-nums'] },
})
