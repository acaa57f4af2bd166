import { useEffect, useRef, useState } from 'react'
import { StyleSheet, TextInput, type TextInputInstance } from 'react-native'
import { tr } from '../../i18n/tr'
import { keepFocus } from '../../platform/keepFocus'

/**
 * Takes what a barcode reader types while no other field has the focus: its Enter would press whichever
 * button comes first, and a wrong item, or none, would be on the bill.
 */
export function NextCode({ onCode }: { onCode: (code: string) => void }) {
  const field = useRef<TextInputInstance>(null)
  const [text, setText] = useState('')
  useEffect(() => keepFocus(() => field.current?.focus()), [])
  return (
    <TextInput
      ref={field}
      value={text}
      onChangeText={setText}
      autoFocus
      // Nobody types here, so that no keyboard comes up.
      inputMode="none"
      caretHidden
      aria-label={tr('Scan items')}
      onSubmitEditing={({ nativeEvent }) => {
        const code = nativeEvent.text.trim()
        setText('')
        if (code) onCode(code)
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
