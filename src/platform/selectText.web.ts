import type { TextInputInstance } from 'react-native'

/** Selects all that a field holds, for the next key to replace it. */
export function selectText(field: TextInputInstance | null, _text: string): void {
  const input: unknown = field
  if (input instanceof HTMLInputElement) input.select()
}
