import { dayDigits } from '#/billing/dayDigits'
import { Days } from './Days'
import { PickBox, type PickBoxLook } from './PickBox'

interface DatePickProps extends PickBoxLook {
  /** "YYYY-MM-DD", or empty for no day. */
  value: string
  onChange: (day: string) => void
  hint: string
  label: string
  /** The first day that the calendar lets through. */
  min?: string | undefined
  /** The last one: today for what has happened. */
  max?: string | undefined
}

export function DatePick({ value, onChange, hint, label, min, max, ...look }: DatePickProps) {
  return (
    <PickBox
      {...look}
      label={label}
      hint={hint}
      text={dayDigits(value)}
      onClear={() => onChange('')}
    >
      {(close) => (
        <Days
          value={value}
          min={min}
          max={max}
          onPick={(day) => {
            onChange(day)
            close()
          }}
        />
      )}
    </PickBox>
  )
}
