/*
 * A search box that keeps the typed text to itself and hands it over only on the button or the
 * keyboard's search key.
 */
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { tr } from '#/i18n/tr'
import { Btn } from '#/ui/page/Btn'
import { Field } from '#/ui/page/Field'

interface FindFieldProps {
  label: string
  capitals?: boolean
  /** Told what is typed once it is asked for: the books are not searched at every key. */
  onFind: (text: string) => void
}

export function FindField({ label, capitals = false, onFind }: FindFieldProps) {
  const [typed, setTyped] = useState('')
  // Both ways of asking end here, so the outer spaces go in either case. An empty box is passed on
  // as '', which lets the caller clear an earlier search.
  const find = () => onFind(typed.trim())
  return (
    <View style={styles.row}>
      <View style={styles.field}>
        <Field
          label={label}
          value={typed}
          autoCapitalize={capitals ? 'characters' : 'none'}
          onChangeText={(text) => setTyped(capitals ? text.toUpperCase() : text)}
          onSubmitEditing={find}
          returnKeyType="search"
        />
      </View>
      <Btn small label={tr('Find')} onPress={find} />
    </View>
  )
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'flex-end', gap: 10, marginBottom: 14 },
  field: { flex: 1 },
})
