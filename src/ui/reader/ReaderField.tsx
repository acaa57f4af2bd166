import { useState } from 'react'
import { StyleSheet, TextInput } from 'react-native'
import { tr } from '../../i18n/tr'
import { areCodesTaken, giveCode } from '../../platform/readerCodes'

/**
 * Has the focus while a sheet lies over the screen, so that a barcode reader types into it: its Enter would
 * press whichever button has the focus instead, and the packet would be missing from the bill. Nothing
 * where nobody wants codes.
 */
export function ReaderField() {
  const [isWanted] = useState(areCodesTaken)
  const [text, setText] = useState('')
  if (!isWanted) return null
  return (
    <TextInput
      autoFocus
      // Nobody types here, so that no keyboard comes up.
      inputMode="none"
      caretHidden
      aria-label={tr('Scan items')}
      value={text}
      onChangeText={setText}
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
