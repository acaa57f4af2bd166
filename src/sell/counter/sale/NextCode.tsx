import { StyleSheet, TextInput } from 'react-native'
import { tr } from '../../../i18n/tr'

/**
 * Takes what a barcode reader types while a box lies over the search: its Enter would press whichever
 * button has the focus, and the packet would be missing from the bill.
 */
export function NextCode({ onCode }: { onCode: (code: string) => void }) {
  return (
    <TextInput
      autoFocus
      // Nobody types here, so that no keyboard comes up.
      inputMode="none"
      caretHidden
      aria-label={tr('Scan items')}
      onSubmitEditing={({ nativeEvent }) => {
        const code = nativeEvent.text.trim()
        if (code) onCode(code)
      }}
      submitBehavior="submit"
      style={styles.unseen}
    />
  )
}

const styles = StyleSheet.create({
  unseen: { position: 'absolute', width: 1, height: 1, padding: 0, opacity: 0 },
})
