import { useEffect, useRef } from 'react'
import type { TextInputProps } from 'react-native'
import { noteUse } from '#/platform/lastUse'
import { areCodesTaken, giveCode } from '#/platform/readerCodes'
import { codeIn, isBehindWord, typedOn, type TypedKey } from '#/platform/typedRun'
import { useLastCode } from './useLastCode'

type Typing = Pick<TextInputProps, 'value' | 'onChangeText' | 'onSubmitEditing' | 'enterKeyHint'>
type Heard = 'onChange' | 'onChangeText' | 'onSubmitEditing'

interface FieldKey extends TypedKey {
  /** How much stood before it. A field that is entered has all of its text selected, and the first key takes its place. */
  from: number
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
}: Typing): Required<Pick<TextInputProps, Heard>> {
  const run = useRef<readonly FieldKey[]>([])
  /** A busy phone draws several keys at once. */
  const held = useRef(value)
  useEffect(() => {
    held.current = value
  })
  const stillThere = useLastCode()
  const keyAt = useRef(0)
  return {
    // By the clock a busy phone's keys all come together, or half of a code long after the other.
    onChange: ({ timeStamp }) => {
      keyAt.current = timeStamp
    },
    onChangeText: (text) => {
      noteUse()
      const before = held.current
      const stood = stillThere.in(text) || before
      const isBehind = text.length > stood.length && text.startsWith(stood)
      run.current = typedOn(run.current, {
        at: keyAt.current,
        before,
        from: isBehind ? stood.length : 0,
      })
      held.current = text
      onChangeText?.(text)
    },
    onSubmitEditing: (event) => {
      const { text } = event.nativeEvent
      const keys = run.current
      run.current = []
      const read = areCodesTaken()
        ? codeIn(keys, event.timeStamp, (at) => text.slice(keys[at]?.from))
        : null
      if (read) stillThere.note(text)
      if (!read || (enterKeyHint === 'search' && !isBehindWord(text, read.code))) {
        onSubmitEditing?.(event)
        return
      }
      held.current = read.first.before
      onChangeText?.(read.first.before)
      giveCode(read.code)
    },
  }
}
