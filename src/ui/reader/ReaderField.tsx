import { useEffect, useRef, useState } from 'react'
import { StyleSheet, TextInput, type TextInputInstance } from 'react-native'
import { tr } from '../../i18n/tr'
import { keepFocus } from '../../platform/keepFocus'
import { areCodesTaken, giveCode } from '../../platform/readerCodes'

/**
 * Has the focus where no other field wants it, so that a barcode reader types into it: its Enter would
 * press a button instead, and another packet, or none, would be on the bill. Nothing where nobody wants
 * codes, unless they may be wanted `later`: a screen takes them once its fields are there.
 */
export function ReaderField({ later = false }: { later?: boolean }) {
  const [isWanted] = useState(areCodesTaken)
  const [text, setText] = useState('')
  const field = useRef<TextInputInstance>(null)
  useEffect(
    () =>
      keepFocus(() => {
        if (areCodesTaken()) field.current?.focus()
      }),
    [],
  )
  if (!isWanted && !later) return null
  return (
    <TextInput
      ref={field}
      // A sheet is a window of its own, where no field of the screen below hears anything.
      autoFocus={!later}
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
