/*
 * Shows today's sales as an amount, a change against yesterday and a small bar chart. Today's
 * figures come from the caller as `todayPaise` and `count`, while the earlier days come from
 * `days`, whose last entry is left out in favour of them. Either may arrive first: `loading` hides
 * only the amount and the line, and `Week` draws flat bars until there are days.
 */
import { StyleSheet, Text, View } from 'react-native'
import { formatPaise } from '#/billing/units'
import { pluralS } from '#/i18n/pluralS'
import { tr, trf } from '#/i18n/tr'
import { deltaPct } from '#/money/dues/rules/aging'
import { Fitted } from '#/ui/Fitted'
import { Card } from '#/ui/page/Card'
import { alpha, fonts, useTheme } from '#/ui/theme/theme'
import type { TrendDay } from '#/books/reports/rules/dailyTrend'
import { changeText } from './changeText'

interface TodayCardProps {
  todayPaise: number
  count: number
  /** The bills of this phone are not added up yet. */
  loading: boolean
  /** This member sees only what is their own. */
  own: boolean
  days: readonly TrendDay[] | undefined
}

/**
 * Both are percentages of the chart's height: the least a bar may have beside others, and the
 * height of all bars when there is nothing to compare.
 */
const LOW = 4
const FLAT = 20

/** What this phone has sold today, beside the days before. */
export function TodayCard({ todayPaise, count, loading, own, days }: TodayCardProps) {
  const t = useTheme()
  // Drops the last entry and keeps up to six before it: of ten days, the fourth to the ninth. The
  // last one kept is taken as yesterday, so `days` must run from old to new and end with today.
  const before = days?.slice(-7, -1)
  const yesterday = before?.at(-1)?.salesPaise ?? 0
  // Every morning begins at nothing: that is no fall.
  const change =
    loading || count === 0 ? null : deltaPct({ currentPaise: todayPaise, priorPaise: yesterday })
  // No change at all, 0, takes the colour of success, as `changeText` also gives it the upward
  // sign.
  const ink = change === null ? t.textTertiary : change < 0 ? t.danger : t.success
  const invoices = trf('{0} invoice{1} · from this phone', count, pluralS(count))
  return (
    <Card style={styles.card}>
      <View style={styles.top}>
        <View style={styles.words}>
          <Text style={[styles.title, { color: t.textSecondary }]} role="heading">
            {own ? tr('Your sales today') : tr('Sales today')}
          </Text>
          {loading ? (
            <View
              role="progressbar"
              aria-label={tr('Loading')}
              style={[styles.wait, { backgroundColor: t.divider }]}
            />
          ) : (
            <Fitted style={[styles.amount, { color: t.textPrimary }]}>
              {formatPaise(todayPaise)}
            </Fitted>
          )}
        </View>
        <Week before={before?.map(({ salesPaise }) => salesPaise)} today={todayPaise} />
      </View>
      <Text style={[styles.line, { color: ink }]}>
        {loading
          ? tr('reading this phone')
          : change === null
            ? invoices
            : `${changeText(change, tr('vs yesterday'))} · ${invoices}`}
      </Text>
    </Card>
  )
}

function Week({ before = [], today }: { before: readonly number[] | undefined; today: number }) {
  const t = useTheme()
  // Six zeros stand in for missing days, so there are seven bars from the start and the chart does
  // not change its shape when the days arrive.
  const bars = [...(before.length > 0 ? before : Array.from({ length: 6 }, () => 0)), today]
  // Today is part of the maximum, so no bar goes over 100%. Without earlier days it is 0 even if
  // something was sold today, and all bars are flat. With a best day of 2000, a day of 500 gets
  // 25%, and one of 50 is lifted from 2.5% to 4%.
  const most = before.length > 0 ? Math.max(...bars) : 0
  return (
    <View style={styles.week} aria-hidden>
      {bars.map((paise, day) => (
        <View
          // A bar is its place in the week.
          key={day}
          style={[
            styles.bar,
            {
              height: `${most > 0 ? Math.max(LOW, (100 * paise) / most) : FLAT}%`,
              backgroundColor: day === bars.length - 1 ? t.accent : alpha(t.accent, 0.22),
            },
          ]}
        />
      ))}
    </View>
  )
}

/**
 * `wait` takes 30 and margins of 10 and 6, together 46, the same as the line of 42 and margin of 4
 * in `amount`, so the card keeps its height when the figure comes.
 */
const styles = StyleSheet.create({
  card: { padding: 18 },
  top: { flexDirection: 'row', alignItems: 'flex-end', gap: 16 },
  words: { flex: 1 },
  title: { fontFamily: fonts.medium, fontSize: 13.5 },
  amount: {
    fontFamily: fonts.heading,
    fontSize: 34,
    fontVariant: ['tabular-nums'],
    lineHeight: 42,
    marginTop: 4,
  },
  wait: { width: 150, height: 30, borderRadius: 8, marginTop: 10, marginBottom: 6 },
  line: { fontFamily: fonts.medium, fontSize: 12.5, lineHeight: 18, marginTop: 8 },
  week: { flexDirection: 'row', alignItems: 'flex-end', gap: 5, width: 96, height: 56 },
  bar: { flex: 1, borderRadius: 3 },
})
