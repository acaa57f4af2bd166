import { todayIso } from '#/billing/calendarDay'
import { tr } from '#/i18n/tr'
import { Words } from '#/ui/Words'
import { DatePick } from '#/ui/form/DatePick'

interface PaidOnProps {
  /** "YYYY-MM-DD", or empty for today. */
  value: string
  onChange: (day: string) => void
}

/** The day on which a supplier got the money. */
export function PaidOn({ value, onChange }: PaidOnProps) {
  return (
    <>
      <Words>{tr('Paid on')}</Words>
      <DatePick
        label={tr('Paid on')}
        hint={tr('Today')}
        name=""
        max={todayIso()}
        value={value}
        onChange={onChange}
      />
    </>
  )
}
