import type { TextInputProps } from 'react-native'

type Props = Pick<TextInputProps, 'selectTextOnFocus' | 'onFocus'>

/** For a field whose text is replaced by the first key: all of it is selected when the field is entered. */
export const selectOnFocus = (also?: () => void): Props => ({
  selectTextOnFocus: true,
  onFocus: () => also?.(),
})
