/*
 * Draws the choices of a field as chips and hands the picked one back in its own type. The field's
 * words are narrowed by what the caller allows and, for money coming in, by the ways of paying the
 * shop takes. What is left is translated for the chips.
 */
import { memo } from 'react'
import { View } from 'react-native'
import { trc } from '#/i18n/tr'
import { isModeTaken } from '#/trade/rules/isModeTaken'
import { useTradeView } from '#/trade/useTradeView'
import { Chips } from '#/ui/doc/Chips'
import { FormLabel } from '#/ui/form/FormLabel'
import type { Choice } from './rules/fields'

interface ChoicesProps<Value extends string | boolean> {
  /** Above the chips; none where they speak for themselves. */
  label: string
  value: Value
  onChange: (value: Value) => void
  field: Pick<Choice<Value>, 'words' | 'meaning' | 'isMoneyIn'>
  /** Those that can be chosen now, where that is not all. */
  only?: readonly Value[]
}

/** One of a few, side by side. */
export const Choices = memo(ChipChoices) as typeof ChipChoices

function ChipChoices<Value extends string | boolean>({
  label,
  value,
  onChange,
  field: { words, meaning, isMoneyIn = false },
  only,
}: ChoicesProps<Value>) {
  const { prefOn } = useTradeView()
  // `only` spares nothing: a chosen value missing from it is not drawn. The shop's switches do
  // spare it, so a field that holds CARD still shows Card once card is off.
  const isOffered = (one: Value): boolean =>
    (only?.includes(one) ?? true) &&
    (!isMoneyIn || one === value || isModeTaken(String(one), prefOn))
  const offered = words.filter(([one]) => isOffered(one))
  return (
    <View style={{ marginTop: 4, marginBottom: 6 }}>
      {label !== '' && <FormLabel>{label}</FormLabel>}
      <Chips
        options={offered.map(([one, word]) => [String(one), trc(meaning, word)] as const)}
        value={String(value)}
        onChange={(key) => {
          // The chips answer with a string, so the value is looked up again: 'true' gives back the
          // boolean true.
          const chosen = offered.find(([one]) => String(one) === key)
          if (chosen) onChange(chosen[0])
        }}
      />
    </View>
  )
}
