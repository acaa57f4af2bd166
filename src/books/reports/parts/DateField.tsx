import { isIsoDate } from '#/billing/calendarDay'
import { tr } from '#/i18n/tr'
import { Field } from '#/ui/page/Field'

const DAY_LENGTH = 10

export interface DateFieldProps {
  label: string
  placeholder: string
  value: string
  onChange: (text: string) => void
  /** What is wrong with a day that is written well. */
  problem?: string | undefined
}

/** A day that is typed, such as 2026-04-01, or picked. */
export function DateField({ label, placeholder, value, onChange, problem }: DateFieldProps) {
  const isUnread = value.trim() !== '' && !isIsoDate(value.trim())
  const hint = isUnread ? tr('Write the date as 2026-04-01.') : problem
  return (
    <Field
      isDay
      label={label}
      placeholder={placeholder}
      keyboardType="numbers-and-punctuation"
      maxLength={DAY_LENGTH}
      value={value}
      onChangeText={onChange}
      hint={hint}
      // While the day is being typed nothing is wrong yet.
      danger={hint !== undefined && value.length === DAY_LENGTH}
    />
  )
}
