import { trc } from '#/i18n/tr'
import { Chips } from '#/ui/doc/Chips'
import type { Choices } from '../rules/fleetWords'

interface ChoiceProps<Value extends string> {
  of: Choices<Value>
  value: Value
  /** Of what the words are said, where that changes another language's. */
  meaning?: string
  onChange: (value: Value) => void
}

/** Chips of a list of words. */
export const Choice = <Value extends string>({
  of,
  value,
  meaning = '',
  onChange,
}: ChoiceProps<Value>) => (
  <Chips
    options={of.map(([one, word]) => [one, trc(meaning, word)] as const)}
    value={value}
    onChange={onChange}
  />
)
