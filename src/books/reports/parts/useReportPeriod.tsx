import { type ReactNode, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { isIsoDate } from '#/billing/calendarDay'
import { tr } from '#/i18n/tr'
import { Choice } from '#/ui/form/Choice'
import { Field } from '#/ui/form/Field'
import { type DayRange, rangeKey } from '../rules/dayRange'
import { reportDates, type ReportPeriodChoice } from '../rules/reportDates'

interface DayFieldProps {
  label: string
  value: string
  onChange: (text: string) => void
  /** What is wrong with two days that are both written well. */
  problem?: string | undefined
}

function DayField({ label, value, onChange, problem }: DayFieldProps) {
  const isWrong = value.trim() !== '' && !isIsoDate(value)
  return (
    <View style={styles.day}>
      <Field
        isDay
        label={label}
        keyboardType="numbers-and-punctuation"
        maxLength={10}
        value={value}
        onChangeText={onChange}
        error={isWrong ? tr('Write the date as 2026-04-01.') : problem}
      />
    </View>
  )
}

/**
 * The period of an accounting or bank report. The range is null while the typed days are none: then
 * there is nothing to ask, and no figures may be shown.
 * @param label the server's usual period for this report, translated: "This year so far"
 */
export function useReportPeriod(label: string): {
  range: DayRange | null
  key: string
  picker: ReactNode
} {
  const [choice, setChoice] = useState<ReportPeriodChoice>('default')
  const [from, setFrom] = useState('')
  const [to, setTo] = useState('')
  const range = reportDates(choice, from, to)
  const isBackwards = range === null && isIsoDate(from) && isIsoDate(to)
  const picker = (
    <View>
      <Choice
        label={tr('PERIOD')}
        value={choice}
        options={[
          { value: 'default', label },
          { value: 'month', label: tr('This month') },
          { value: 'lastMonth', label: tr('Last month') },
          { value: 'custom', label: tr('Pick dates') },
        ]}
        onChange={setChoice}
      />
      {choice === 'custom' && (
        <View style={styles.days}>
          <DayField label={tr('FROM (YYYY-MM-DD)')} value={from} onChange={setFrom} />
          <DayField
            label={tr('TO (YYYY-MM-DD)')}
            value={to}
            onChange={setTo}
            problem={isBackwards ? tr('This day is before the first one.') : undefined}
          />
        </View>
      )}
    </View>
  )
  return { range, key: range ? rangeKey(range) : 'no period', picker }
}

const styles = StyleSheet.create({
  days: { flexDirection: 'row', gap: 10 },
  day: { flex: 1 },
})
