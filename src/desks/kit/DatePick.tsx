import { View } from 'react-native'
import { Words } from '#/ui/Words'
import { DatePick as Calendar } from '#/ui/form/DatePick'
import { Guided } from '#/ui/page/GuideAnchor'

interface DatePickProps {
  label: string
  value: string
  onChange: (day: string) => void
  field?: { readonly kind: 'day' }
  problem?: string | undefined
  /** What no day means, as "Every day". */
  none?: string | undefined
  /** The first day that may be chosen. */
  min?: string | undefined
  guide?: string | undefined
}

/** A day, which nobody has to type. */
export const DatePick = ({
  label,
  value,
  onChange,
  problem,
  none = label,
  min,
  guide,
}: DatePickProps) => (
  <Guided guide={guide}>
    <View style={{ marginTop: 4, marginBottom: 6, gap: 3 }}>
      <Calendar
        label={label}
        hint={none}
        value={value}
        onChange={onChange}
        min={min}
        style={{ marginBottom: 0 }}
      />
      {problem !== undefined && <Words tone="danger">{problem}</Words>}
    </View>
  </Guided>
)
