/*
 * Wraps `DateField` with its own text, starting at today in India, and passes on only days that
 * can be shown. `onDay` is called on typing, not on mounting, so the parent must itself start with
 * today.
 */
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { isIsoDate } from '#/billing/calendarDay'
import { indiaDay } from '#/billing/indiaDay'
import { tr } from '#/i18n/tr'
import { DateField } from './DateField'

interface DayFieldProps {
  label: string
  /** Told the typed day, today for an empty field, and null while there is none to show. */
  onDay: (day: string | null) => void
}

export function DayField({ label, onDay }: DayFieldProps) {
  const today = indiaDay()
  const [typed, setTyped] = useState(today)
  // ISO days sort as text, so `>` compares them by date; the format is checked first because other
  // text would compare without meaning.
  const isToCome = (day: string) => isIsoDate(day) && day > today
  return (
    <View style={styles.day}>
      <DateField
        label={label}
        placeholder={today}
        value={typed}
        onChange={(text) => {
          setTyped(text)
          const day = text.trim() || today
          // With today 2026-04-10, an empty field gives 2026-04-10, while 2026-04-11 gives null.
          onDay(isIsoDate(day) && !isToCome(day) ? day : null)
        }}
        problem={
          isToCome(typed.trim())
            ? tr('That day is still to come. Choose today or an earlier one.')
            : undefined
        }
      />
    </View>
  )
}

const styles = StyleSheet.create({ day: { marginBottom: 14 } })
