import { useState } from 'react'
import { isIsoDate } from '../../../billing/calendarDay'
import { indiaDay } from '../../../billing/indiaDay'
import { Field } from '../../../ui/page/Field'

interface DayFieldProps {
  label: string
  /** Told the typed day; today while it is none, or still to come. */
  onDay: (day: string) => void
}

export function DayField({ label, onDay }: DayFieldProps) {
  const today = indiaDay()
  const [typed, setTyped] = useState(today)
  return (
    <Field
      label={label}
      placeholder={today}
      maxLength={10}
      keyboardType="numbers-and-punctuation"
      value={typed}
      onChangeText={(text) => {
        setTyped(text)
        onDay(isIsoDate(text) && text <= today ? text : today)
      }}
    />
  )
}
