import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { isIsoDate } from '../../../billing/calendarDay'
import { indiaDay } from '../../../billing/indiaDay'
import { tr } from '../../../i18n/tr'
import { Field } from '../../../ui/page/Field'

const DAY_LENGTH = 10

interface DayFieldProps {
  label: string
  /** Told the typed day, today for an empty field, and null while there is none to show. */
  onDay: (day: string | null) => void
}

/** What is wrong with a day of which figures are wanted. */
function problemOf(text: string, today: string): string | undefined {
  if (text === '') return undefined
  if (!isIsoDate(text)) return tr('Write the date as 2026-04-01.')
  return text > today ? tr('That day is still to come. Choose today or an earlier one.') : undefined
}

export function DayField({ label, onDay }: DayFieldProps) {
  const today = indiaDay()
  const [typed, setTyped] = useState(today)
  const problem = problemOf(typed, today)
  return (
    <View style={styles.day}>
      <Field
        label={label}
        placeholder={today}
        maxLength={DAY_LENGTH}
        keyboardType="numbers-and-punctuation"
        value={typed}
        onChangeText={(text) => {
          setTyped(text)
          onDay(problemOf(text, today) ? null : text || today)
        }}
        hint={problem}
        // While the day is being typed nothing is wrong yet.
        danger={problem !== undefined && typed.length === DAY_LENGTH}
      />
    </View>
  )
}

const styles = StyleSheet.create({ day: { marginBottom: 14 } })
