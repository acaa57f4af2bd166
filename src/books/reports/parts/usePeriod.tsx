import { type ReactNode, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { tr, trk } from '../../../i18n/tr'
import { Chip } from '../../../ui/page/Chip'
import { Chips } from '../../../ui/page/Chips'
import { Field } from '../../../ui/page/Field'
import { type DayRange, rangeKey } from '../rules/dayRange'
import { insightRange, type PeriodChoice } from '../rules/insightRange'

const CHOICES: readonly [PeriodChoice, string][] = [
  ['month', trk('This month')],
  ['lastMonth', trk('Last month')],
  ['last7', trk('Last 7 days')],
  ['last30', trk('Last 30 days')],
  ['fy', trk('This financial year')],
  ['custom', trk('Pick dates')],
]

/** The period of a report: what to send, the question for `useLoad`, and the chips to show. */
export function usePeriod(initial: PeriodChoice = 'month'): {
  range: DayRange
  key: string
  picker: ReactNode
} {
  const [choice, setChoice] = useState(initial)
  const [from, setFrom] = useState('')
  const [to, setTo] = useState('')
  const range = insightRange(choice, from, to)
  const picker = (
    <View style={styles.picker}>
      <Chips>
        {CHOICES.map(([key, label]) => (
          <Chip
            key={key}
            label={tr(label)}
            active={key === choice}
            onPress={() => setChoice(key)}
          />
        ))}
      </Chips>
      {choice === 'custom' && (
        <View style={styles.days}>
          <View style={styles.day}>
            <Field
              label={tr('From')}
              placeholder="2026-09-01"
              maxLength={10}
              value={from}
              onChangeText={setFrom}
            />
          </View>
          <View style={styles.day}>
            <Field
              label={tr('To')}
              placeholder="2026-09-30"
              maxLength={10}
              value={to}
              onChangeText={setTo}
            />
          </View>
        </View>
      )}
    </View>
  )
  return { range, key: rangeKey(range), picker }
}

const styles = StyleSheet.create({
  picker: { marginBottom: 14 },
  days: { flexDirection: 'row', gap: 10 },
  day: { flex: 1 },
})
