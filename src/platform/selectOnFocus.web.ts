import type { TextInputProps } from 'react-native'

type Props = Pick<TextInputProps, 'selectTextOnFocus' | 'onFocus'>

/**
 * react-native-web selects a moment after the focus, and so puts a quick first key under the second. Here
 * the text is selected at once; a click places the cursor after that, so once more, unless a key came first.
 */
export const selectOnFocus = (also?: () => void): Props => ({
  onFocus: ({ target }) => {
    also?.()
    if (!((target as unknown) instanceof HTMLInputElement)) return
    const field = target as unknown as HTMLInputElement
    let isTyped = false
    field.addEventListener('input', () => (isTyped = true), { once: true })
    field.select()
    setTimeout(() => {
      if (!isTyped && document.activeElement === field) field.select()
    })
  },
})
