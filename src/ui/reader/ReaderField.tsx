import { useEffect, useRef, useState, useSyncExternalStore } from 'react'
import { StyleSheet, TextInput, type TextInputInstance } from 'react-native'
import { tr } from '../../i18n/tr'
import { keepFocus } from '../../platform/keepFocus'
import { noteUse } from '../../platform/lastUse'
import { areCodesTaken, giveCode, watchTakers } from '../../platform/readerCodes'

/**
 * Has the focus whenever no other field has it, so that a barcode reader types into it: its Enter would
 * press whichever button comes first, and the packet would be missing from the bill. Nothing where nobody
 * wants codes. A browser needs it in sheets alone: on the screen below it hears a reader everywhere.
 */
export function ReaderField() {
  const isWanted = useSyncExternalStore(watchTakers, areCodesTaken)
  return isWanted ? <Unseen /> : null
}

function Unseen() {
  const field = useRef<TextInputInstance>(null)
  const [text, setText] = useState('')
  useEffect(() => keepFocus(() => field.current?.focus()), [])
  return (
    <TextInput
      ref={field}
      autoFocus
      // Nobody types here, so that no keyboard comes up.
      inputMode="none"
      caretHidden
      aria-label={tr('Scan items')}
      value={text}
      onChangeText={(typed) => {
        noteUse()
        setText(typed)
      }}
      onSubmitEditing={({ nativeEvent }) => {
        const code = nativeEvent.text.trim()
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
