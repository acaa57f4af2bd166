import { useRef } from 'react'
import type { TextInputProps } from 'react-native'
import { noteUse } from '#/platform/lastUse'
import { codeIn, typedOn, type TypedKey } from '#/platform/typedRun'
import { cleanScan } from './rules/scan'

interface ScanSearch {
  value: string
  onChangeText: (text: string) => void
  /**
   * After Enter, or the keyboard's search key. Whoever typed half a name has the list in front of them:
   * that nothing has this number is worth saying only of a code that was scanned.
   */
  onSearch: (text: string, isScanned: boolean) => void
}

/** For a search field into which people type and barcode readers read. What was typed before gives way to a code. */
export function useScanSearch({
  value,
  onChangeText,
  onSearch,
}: ScanSearch): Pick<TextInputProps, 'value' | 'onChangeText' | 'onSubmitEditing'> {
  const run = useRef<readonly TypedKey[]>([])
  return {
    value,
    onChangeText: (text) => {
      noteUse()
      run.current = typedOn(run.current, { at: Date.now(), before: value })
      onChangeText(text)
    },
    onSubmitEditing: ({ nativeEvent: { text } }) => {
      const keys = run.current
      run.current = []
      const read = codeIn(keys, Date.now(), (at) => {
        const before = keys[at]?.before ?? ''
        return text.startsWith(before) ? text.slice(before.length) : text
      })
      const searched = cleanScan(read?.code ?? text)
      if (read) onChangeText(searched)
      if (searched) onSearch(searched, read !== null)
    },
  }
}
