import { tr } from '../../../../i18n/tr'
import { Chips } from '../../../../ui/doc/Chips'
import type { Choices } from '../rules/fleetWords'

interface ChoiceProps<Value extends string> {
  of: Choices<Value>
  value: Value
  onChange: (value: Value) => void
}

/** Chips of a list of words. */
export const Choice = <Value extends string>({ of, value, onChange }: ChoiceProps<Value>) => (
  <Chips
    options={of.map(([one, word]) => [one, tr(word)] as const)}
    value={value}
    onChange={onChange}
  />
)
