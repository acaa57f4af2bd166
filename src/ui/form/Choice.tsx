/*
 * Puts an optional label above a set of chips. It keeps no choice itself: the caller takes the
 * value from `onChange` and passes it back in.
 */
import { View } from 'react-native'
import { Chips } from '../compact/Chips'
import { FormLabel } from './FormLabel'

interface ChoiceProps<Value extends string> {
  label?: string | undefined
  /** Null while nothing is chosen. */
  value: Value | null
  /**
   * The value doubles as the chip's key, so no two options may share one.
   */
  options: readonly { value: Value; label: string }[]
  onChange: (value: Value) => void
}

/** One of a few, as chips that wrap. */
export function Choice<Value extends string>({
  label,
  value,
  options,
  onChange,
}: ChoiceProps<Value>) {
  return (
    <View>
      {label ? <FormLabel>{label}</FormLabel> : null}
      <Chips
        label={label}
        items={options.map((option) => ({ key: option.value, label: option.label }))}
        value={value}
        onChange={onChange}
        style={{ marginBottom: 12 }}
      />
    </View>
  )
}
