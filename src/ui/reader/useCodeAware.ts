import { useRef } from 'react'
import type { TextInputProps } from 'react-native'
import { noteUse } from '../../platform/lastUse'
import { msSince } from '../../platform/msSince'
import { areCodesTaken, giveCode, READER_MS, SHORTEST_CODE } from '../../platform/readerCodes'

type Typing = Pick<TextInputProps, 'value' | 'onChangeText' | 'onSubmitEditing' | 'enterKeyHint'>

/**
 * For a field in which somebody types at the counter: a packet that is scanned meanwhile is a packet, not
 * an amount. The field gets back what it held. A search reads codes itself.
 */
export function useCodeAware({
  value = '',
  onChangeText,
  onSubmitEditing,
  enterKeyHint,
}: Typing): Required<Pick<Typing, 'onChangeText' | 'onSubmitEditing'>> {
  const typing = useRef({ before: value, isBehind: false, at: 0 })
  return {
    onChangeText: (text) => {
      noteUse()
      if (msSince(typing.current.at) > READER_MS) {
        typing.current.before = value
        // A field that is entered has all of its text selected, and the first key takes its place.
        typing.current.isBehind = text.length > value.length && text.startsWith(value)
      }
      typing.current.at = Date.now()
      onChangeText?.(text)
    },
    onSubmitEditing: (event) => {
      const { before, isBehind, at } = typing.current
      const { text } = event.nativeEvent
      const code = (isBehind ? text.slice(before.length) : text).trim()
      const isOwn = enterKeyHint === 'search' || !areCodesTaken()
      if (isOwn || msSince(at) > READER_MS || code.length < SHORTEST_CODE) {
        onSubmitEditing?.(event)
        return
      }
      onChangeText?.(before)
      giveCode(code)
    },
  }
}
