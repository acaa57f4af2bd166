import type { TextInputInstance } from 'react-native'

/** Selects all that a field holds, for the next key to replace it. */
export const selectText = (field: TextInputInstance | null, text: string): void =>
  field?.setSelection(0, text.length)
