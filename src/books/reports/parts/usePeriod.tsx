/*
 * Holds the chosen period and the two typed days, and derives from them the range to send, a key
 * for the load, the words for the choice and the picker itself. The range is worked out anew on
 * each render and not stored, so it cannot lag behind the fields. The typed days stay in state
 * when another chip is chosen, and are there again when the user comes back to picking dates.
 */
import { type ComponentType, type ReactNode, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { isIsoDate } from '#/billing/calendarDay'
import { tr, trc, trk } from '#/i18n/tr'
import { Body } from '#/ui/page/Body'
import { istDate, shortDate } from '#/ui/dates'
import { ChipStrip } from '#/ui/page/ChipStrip'
import { type DayRange, rangeKey } from '../rules/dayRange'
import { DateField, type DateFieldProps } from './DateField'
import { insightRange, type PeriodChoice } from '../rules/insightRange'

/**
 * The chips appear in this order whatever the order of `offered`, which only filters the list.
 * Labels are marked here and translated when they are drawn, so they follow the language of that
 * moment.
 */
const CHOICES: readonly [PeriodChoice, string][] = [
  ['month', trk('This month')],
  ['lastMonth', trk('Last month')],
  ['last7', trk('Last 7 days')],
  ['last30', trk('Last 30 days')],
  ['fy', trk('This financial year')],
  ['custom', trk('Pick dates')],
]

/**
 * The period of a report: what to send, the question for `useLoad`, and the chips to show. The range is
 * null while the typed days are none: then there is nothing to ask.
 */
export function usePeriod(
  initial: PeriodChoice = 'month',
  offered: readonly PeriodChoice[] = CHOICES.map(([key]) => key),
  Day: ComponentType<DateFieldProps> = DateField,
): {
  range: DayRange | null
  /**
   * Stays 'no period' for as long as the range is null, so half-typed days do not change the
   * question with each keystroke.
   */
  key: string
  /** What is chosen, for a button that hides the chips: "December 2026". */
  chosen: string
  picker: ReactNode
} {
  const [choice, setChoice] = useState(initial)
  const [from, setFrom] = useState('')
  const [to, setTo] = useState('')
  // Null for typed days that make no range; if both are well written even so, the picker blames
  // their order.
  const range = insightRange(choice, from, to)
  const picker = (
    <View style={styles.picker}>
      <ChipStrip
        label={tr('Period')}
        items={CHOICES.filter(([key]) => offered.includes(key)).map(([key, label]) => ({
          key,
          label: tr(label),
        }))}
        value={choice}
        onChange={setChoice}
      />
      {choice === 'custom' && (
        <View style={styles.days}>
          <View style={styles.day}>
            <Day
              label={trc('period', 'From')}
              placeholder="2026-09-01"
              value={from}
              onChange={setFrom}
            />
          </View>
          <View style={styles.day}>
            <Day
              label={trc('period', 'To')}
              placeholder="2026-09-30"
              value={to}
              onChange={setTo}
              problem={
                range === null && isIsoDate(from.trim()) && isIsoDate(to.trim())
                  ? tr('This day is before the first one.')
                  : undefined
              }
            />
          </View>
        </View>
      )}
      {choice === 'custom' && (!from.trim() || !to.trim()) && (
        <Body dim>{tr('Type the first and the last day.')}</Body>
      )}
    </View>
  )
  return {
    range,
    key: range ? rangeKey(range) : 'no period',
    chosen: wordsFor(choice, range),
    picker,
  }
}

/**
 * Gives both days for a picked range, the month's name for a month, and the chip's own label for
 * the rest. Picked dates without a range also end at their label, 'Pick dates'.
 */
function wordsFor(choice: PeriodChoice, range: DayRange | null): string {
  // The empty object lets both ends be read as undefined when there is no range.
  const { from, to } = range ?? {}
  if (choice === 'custom' && from && to) return `${shortDate(from)} – ${shortDate(to)}`
  if (choice === 'month' || choice === 'lastMonth') {
    return istDate(from ?? Date.now(), { month: 'long', year: 'numeric' })
  }
  return tr(CHOICES.find(([key]) => key === choice)?.[1] ?? '')
}

const styles = StyleSheet.create({
  picker: { marginBottom: 4 },
  days: { flexDirection: 'row', gap: 10 },
  day: { flex: 1 },
})
