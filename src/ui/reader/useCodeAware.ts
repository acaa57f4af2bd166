import { useRef } from 'react'
import type { TextInputProps } from 'react-native'
import { noteUse } from '#/platform/lastUse'
import { areCodesTaken, giveCode } from '#/platform/readerCodes'
import { codeIn, isBehindWord, typedOn, type TypedKey } from '#/platform/typedRun'

type Typing = Pick<TextInputProps, 'value' | 'onChangeText' | 'onSubmitEditing' | 'enterKeyHint'>

interface FieldKey extends TypedKey {
  /** A field that is entered has all of its text selected, and the first key takes its place. */
  isBehind: boolean
}

/**
 * For a field in which somebody types at the counter: a packet that is scanned meanwhile is a packet, not
 * an amount. The field gets back what it held. A search reads codes itself, unless a word stands before them.
 */
export function useCodeAware({
  value = '',
  onChangeText,
  onSubmitEditing,
  enterKeyHint,
}: Typing): Required<Pick<Typing, 'onChangeText' | 'onSubmitEditing'>> {
  const run = useRef<readonly FieldKey[]>([])
  return {
    onChangeText: (text) => {
      noteUse()
      run.current = typedOn(run.current, {
        at: Date.now(),
        before: value,
        isBehind: text.length > value.length && text.startsWith(value),
      })
      onChangeText?.(text)
    },
    onSubmitEditing: (event) => {
      const { text } = event.nativeEvent
      const keys = run.current
      run.current = []
      const read = areCodesTaken()
        ? codeIn(keys, Date.now(), (at) => {
            const key = keys[at]
            return key?.isBehind ? text.slice(key.before.length) : text
          })
        : null
      if (!read || (enterKeyHint === 'search' && !isBehindWord(text, read.code))) {
        onSubmitEditing?.(event)
        return
      }
      onChangeText?.(read.first.before)
      giveCode(read.code)
    },
  }
}
