/*
 * Shows a caption and a row of chips from which one option is taken, with no state of its own. The
 * type parameter ties value, options and onPick together, so a caller with a union of words gets
 * that union back.
 */
import { View } from 'react-native'
import { Body } from '#/ui/page/Body'
import { Chip } from '#/ui/page/Chip'
import { Chips } from '#/ui/page/Chips'

/**
 * Options are also the React keys and must be distinct. A value outside them leaves every chip
 * inactive.
 */
interface PickProps<Value> {
  label: string
  value: Value
  options: readonly Value[]
  word: (option: Value) => string
  onPick: (option: Value) => void
}

/** One choice of the look, with its caption. */
export function Pick<Value extends string | number>(props: PickProps<Value>) {
  const { label, value, options, word, onPick } = props
  return (
    <View style={{ marginTop: 12 }}>
      <Body strong>{label}</Body>
      <Chips>
        {options.map((option) => (
          <Chip
            key={option}
            label={word(option)}
            active={option === value}
            onPress={() => onPick(option)}
          />
        ))}
      </Chips>
    </View>
  )
}
