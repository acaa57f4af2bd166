/*
 * Shows what one household received in this month or the last, as totals above a calendar. The
 * chips choose the month, the month drives the load, and the summary lays out one cell per day in
 * rows of seven.
 */
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { indiaDay } from '#/billing/indiaDay'
import { Answer } from '#/desks/kit/Answer'
import { tr, trf } from '#/i18n/tr'
import { Card } from '#/ui/doc/Card'
import { Chips } from '#/ui/doc/Chips'
import { Section } from '#/ui/doc/Section'
import { Body } from '#/ui/page/Body'
import { useLoad } from '#/ui/page/useLoad'
import { useToday } from '#/ui/useToday'
import { Words } from '#/ui/Words'
import { deliveryMonth } from '../../client'
import { monthOf, previousMonth } from '../../rules/days'
import { WEEKDAY_NAMES } from '../../rules/rhythm'
import type { CalendarDay, DeliveryMonthSummary } from '../../types/subscriptions'
import { daysText, withUnit } from '../texts'

/** What a household got in a month, day by day. */
export function MonthCard({ id, unit }: { id: string; unit: string | null }) {
  // Only the choice between this and last month is state. The month itself is worked out on each
  // render from the day in India, so when a new month begins both choices move along with it.
  const now = monthOf(indiaDay(useToday()))
  const [isLast, setLast] = useState(false)
  const month = isLast ? previousMonth(now) : now
  const load = useLoad(() => deliveryMonth(id, month), [id, month])
  return (
    <>
      <Section>{tr('Month')}</Section>
      <Chips
        options={[
          ['this', tr('This month')],
          ['last', tr('Last month')],
        ]}
        value={isLast ? 'last' : 'this'}
        onChange={(chosen) => setLast(chosen === 'last')}
      />
      <Answer load={load} rows={3}>
        {(summary) => <Summary summary={summary} unit={unit} />}
      </Answer>
    </>
  )
}

/**
 * The names and the days share one wrapping row, so empty cells push the first day under its name.
 * Weekdays count from 1: a month that begins on weekday 3 gets 3 - 1 = 2 empty cells, and an empty
 * calendar gets none. This holds only while WEEKDAY_NAMES starts with weekday 1.
 */
function Summary({ summary, unit }: { summary: DeliveryMonthSummary; unit: string | null }) {
  const { deliveredQuantity, deliveredDays, skippedDays, monthBilled, calendar } = summary
  return (
    <Card gap={6}>
      <Body strong>
        {trf('Delivered {0} on {1}', withUnit(deliveredQuantity, unit), daysText(deliveredDays))}
      </Body>
      {skippedDays > 0 && (
        <Words>
          {skippedDays === 1
            ? trf('{0} day skipped', skippedDays)
            : trf('{0} days skipped', skippedDays)}
        </Words>
      )}
      {monthBilled && <Words>{tr('This month is billed')}</Words>}
      <View style={styles.days}>
        {WEEKDAY_NAMES.map(([day, name]) => (
          <View key={day} style={styles.day}>
            <Words tone="quiet">{tr(name)}</Words>
          </View>
        ))}
        {Array.from({ length: (calendar[0]?.weekday ?? 1) - 1 }, (_, at) => (
          <View key={`before ${at}`} style={styles.day} />
        ))}
        {calendar.map((day) => (
          <Day key={day.day} {...day} />
        ))}
      </View>
    </Card>
  )
}

function Day({ day, planned, mark }: CalendarDay) {
  // A mark wins over the plan: a skipped day shows a dash and a delivered one its quantity.
  // Without a mark a planned day shows a dot, and an unplanned one stays blank and is dimmed.
  const got = mark ? (mark.status === 'SKIPPED' ? '—' : mark.quantity) : planned ? '·' : ' '
  return (
    <View style={[styles.day, !planned && !mark && styles.off]}>
      <Words tone="quiet">{String(Number(day.slice(8)))}</Words>
      <Body strong>{got}</Body>
    </View>
  )
}

/**
 * Seven cells fill a row exactly, so a gap between columns would push the seventh onto the next
 * line.
 */
const styles = StyleSheet.create({
  days: { flexDirection: 'row', flexWrap: 'wrap' },
  day: { width: `${100 / 7}%`, alignItems: 'center', paddingVertical: 3 },
  off: { opacity: 0.45 },
})
