/*
 * Shows sales of the last seven days as bars that can be tapped, with a line of figures for the
 * chosen day. `WeekCard` decides what can be shown: a message before the first sync, a placeholder
 * while the days load, then the chart. `Week` holds the only state, the tapped day, and `DayLine`
 * fetches what was collected on it. The days must run from old to new, as the last one is called
 * today.
 */
import { useState } from 'react'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { formatPaise } from '#/billing/units'
import { tr } from '#/i18n/tr'
import { Card } from '#/ui/page/Card'
import { alpha, fonts, useTheme } from '#/ui/theme/theme'
import type { TrendDay } from '#/books/reports/rules/dailyTrend'
import { CardHead } from './CardHead'
import { dayName } from './dayName'
import { useCollectedOn } from './useCollectedOn'

interface WeekCardProps {
  days: readonly TrendDay[] | undefined
  /** The phone has read the whole shop, so that its sums are complete. */
  synced: boolean
  /** This member sees only what is their own. */
  own: boolean
}

const LOW = 3
/**
 * Heights are percentages of the room above a name, so the best day reaches 82% and not the top.
 * With a best day of 5000, a day of 2500 gets 41%, and one of 100 is lifted from 1.64% to 3%, so
 * that it can still be seen.
 */
const HIGH = 82

/** What the books have of the last seven days. */
export function WeekCard({ days, synced, own }: WeekCardProps) {
  const t = useTheme()
  // Fewer than seven days are taken as they are; undefined means that they are still loading.
  const week = days?.slice(-7)
  return (
    <Card>
      <CardHead
        title={own ? tr('Your last 7 days') : tr('Last 7 days')}
        right={
          synced && week ? (
            <Text style={[styles.hint, { color: t.textTertiary }]}>{tr('Tap a day')}</Text>
          ) : undefined
        }
      />
      {!synced ? (
        <Text style={[styles.text, { color: t.textSecondary }]}>
          {tr('This fills in after the first sync with the server.')}
        </Text>
      ) : week ? (
        <Week week={week} />
      ) : (
        <View
          role="progressbar"
          aria-label={tr('Loading')}
          style={[styles.wait, { backgroundColor: t.divider }]}
        />
      )}
    </Card>
  )
}

function Week({ week }: { week: readonly TrendDay[] }) {
  const t = useTheme()
  const today = week.at(-1)
  // Keeps the day's date and not its record, so the line shows fresh figures when `days` is loaded
  // again. Until a tap it is undefined, and today is selected.
  const [picked, setPicked] = useState<string>()
  // After midnight the day that was tapped may have left the week.
  const selected = week.find(({ day }) => day === picked) ?? today
  // For an empty week this is -Infinity, but then there is no today either and the next line
  // returns before it is used.
  const most = Math.max(...week.map(({ salesPaise }) => salesPaise))
  if (!selected || !today) return null
  // Compares with the last entry of the week and not with the clock, so the name always fits the
  // bar that has today's colour.
  const nameOf = (day: string) => (day === today.day ? tr('Today') : dayName(day))
  return (
    <>
      <DayLine name={nameOf(selected.day)} day={selected} />
      <View style={styles.bars}>
        {week.map(({ day, salesPaise }) => {
          const isSelected = day === selected.day
          // Colours the days before today only. Today's bar keeps the accent whether selected or
          // not, so there the bold name alone shows the selection.
          const ink = isSelected ? t.chart1 : alpha(t.chart1, 0.25)
          return (
            <Pressable
              key={day}
              role="button"
              aria-label={`${nameOf(day)}: ${formatPaise(salesPaise)}`}
              aria-selected={isSelected}
              onPress={() => setPicked(day)}
              style={styles.day}
            >
              <View style={styles.room}>
                <View
                  style={[
                    styles.bar,
                    {
                      height: `${most > 0 ? Math.max(LOW, (HIGH * salesPaise) / most) : LOW}%`,
                      backgroundColor: day === today.day ? t.accent : ink,
                    },
                  ]}
                />
              </View>
              <Text
                numberOfLines={1}
                style={[
                  styles.name,
                  isSelected
                    ? { color: t.textPrimary, fontFamily: fonts.bold }
                    : { color: t.textTertiary },
                ]}
              >
                {nameOf(day)}
              </Text>
            </Pressable>
          )
        })}
      </View>
      {most === 0 && (
        <Text style={[styles.none, { color: t.textTertiary }]}>
          {tr('No sales in the last 7 days.')}
        </Text>
      )}
    </>
  )
}

/**
 * Joins two sources: sales come with the day, the money collected is asked for by its date. The
 * sales are shown at once, with "…" in place of the other figure until it is known; a true zero is
 * shown as an amount.
 */
function DayLine({ name, day }: { name: string; day: TrendDay }) {
  const t = useTheme()
  const collectedPaise = useCollectedOn(day.day)
  return (
    <Text style={[styles.text, { color: t.textSecondary }]}>
      {[
        name,
        `${tr('Sales')} ${formatPaise(day.salesPaise)}`,
        `${tr('Paid on bills')} ${collectedPaise === undefined ? '…' : formatPaise(collectedPaise)}`,
      ].join(' · ')}
    </Text>
  )
}

/**
 * `room` has a fixed height because the bars are percentages of it, and `flex-end` lets them grow
 * from the bottom.
 */
const styles = StyleSheet.create({
  hint: { fontFamily: fonts.medium, fontSize: 12 },
  text: {
    fontFamily: fonts.medium,
    fontSize: 12.5,
    lineHeight: 18,
    fontVariant: ['tabular-nums'],
  },
  wait: { height: 120, borderRadius: 10 },
  bars: { flexDirection: 'row', marginTop: 8 },
  day: { flex: 1, alignItems: 'center', gap: 6 },
  room: { height: 96, alignSelf: 'stretch', justifyContent: 'flex-end', paddingHorizontal: 5 },
  bar: { borderRadius: 4 },
  name: { fontFamily: fonts.medium, fontSize: 11 },
  none: { fontFamily: fonts.medium, fontSize: 12, textAlign: 'center', marginTop: 10 },
})
