/*
 * Shows a field and a button for entering a code by hand; the parent owns the text.
 */
import { StyleSheet, View } from 'react-native'
import { tr } from '#/i18n/tr'
import { Btn } from '#/ui/compact/Btn'
import { TextField } from '#/ui/signin/TextField'
import { useTheme } from '#/ui/theme/theme'

interface TypeCodeProps {
  text: string
  onChange: (text: string) => void
  /**
   * Called by the button and by the keyboard's enter key alike. It carries no text, so the parent
   * reads its own copy. `submitBehavior` keeps the focus in the field, ready for a correction or
   * the next try.
   */
  onEnter: () => void
}

/** For a barcode that is torn or smudged. */
export function TypeCode({ text, onChange, onEnter }: TypeCodeProps) {
  const t = useTheme()
  return (
    <View style={styles.row}>
      <View style={styles.field}>
        <TextField
          t={t}
          autoFocus
          placeholder={tr('Type a code')}
          value={text}
          onChangeText={onChange}
          onSubmitEditing={onEnter}
          submitBehavior="submit"
          autoCorrect={false}
          enterKeyHint="done"
        />
      </View>
      <Btn label={tr('Add')} onPress={onEnter} style={styles.add} />
    </View>
  )
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'flex-start', gap: 10 },
  field: { flex: 1, marginBottom: -13 },
  add: { minHeight: 52, minWidth: 80 },
})
