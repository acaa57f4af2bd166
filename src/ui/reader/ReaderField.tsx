import { useEffect, useRef, useState, useSyncExternalStore } from 'react'
import { StyleSheet, TextInput, type TextInputInstance } from 'react-native'
import { tr } from '#/i18n/tr'
import { keepFocus } from '#/platform/keepFocus'
import { noteUse } from '#/platform/lastUse'
import { areCodesTaken, giveCode, watchTakers } from '#/platform/readerCodes'
import { useLastCode } from './useLastCode'

interface ReaderFieldProps {
  /** It lies in no sheet. A browser needs none there: it hears a reader everywhere. */
  onScreen?: boolean
}

/**
 * Has the focus where no other field wants it, so that a barcode reader types into it: its Enter would
 * press a button instead, and another packet, or none, would be on the bill. Nothing where nobody wants
 * codes.
 */
export function ReaderField(field: ReaderFieldProps) {
  const isWanted = useSyncExternalStore(watchTakers, areCodesTaken)
  return isWanted ? <Unseen {...field} /> : null
}

function Unseen({ onScreen = false }: ReaderFieldProps) {
  const field = useRef<TextInputInstance>(null)
  const [text, setText] = useState('')
  const stillThere = useLastCode()
  useEffect(() => keepFocus(() => field.current?.focus()), [])
  return (
    <TextInput
      ref={field}
      // A sheet is a window of its own, where no field of the screen below hears anything.
      autoFocus={!onScreen}
      // Nobody types here, so that no keyboard comes up.
      inputMode="none"
      caretHidden
      aria-label={tr('Scan items')}
      value={text}
      onChangeText={(typed) => {
        noteUse()
        stillThere.in(typed)
        setText(typed)
      }}
      onSubmitEditing={({ nativeEvent }) => {
        const code = nativeEvent.text.slice(stillThere.in(nativeEvent.text).length).trim()
        stillThere.note(nativeEvent.text)
        setText('')
        if (code) giveCode(code)
      }}
      submitBehavior="submit"
      // The browser's field knows only the older name: it would leave after the first code.
      blurOnSubmit={false}
      style={styles.unseen}
    />
  )
}

const styles = StyleSheet.create({
  unseen: { position: 'absolute', width: 1, height: 1, padding: 0, opacity: 0 },
})
