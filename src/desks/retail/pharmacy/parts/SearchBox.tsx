/*
 * Keeps the typed words to itself and hands them on, trimmed, when the keyboard's search key or
 * the button is pressed.
 */
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { tr } from '#/i18n/tr'
import { Btn } from '#/ui/page/Btn'
import { Field } from '#/ui/page/Field'

interface SearchBoxProps {
  /** What it begins with. */
  value: string
  onAsk: (text: string) => void
  placeholder: string
}

/** The server is asked once the words are whole, not with every letter. */
export function SearchBox({ value, onAsk, placeholder }: SearchBoxProps) {
  // The prop is used at the first render only; a later change of it does not replace what was
  // typed.
  const [text, setText] = useState(value)
  // Blank input is passed on too, as an empty string.
  const ask = () => onAsk(text.trim())
  return (
    <View style={styles.box}>
      <Field
        label={placeholder}
        value={text}
        onChangeText={setText}
        returnKeyType="search"
        onSubmitEditing={ask}
      />
      <View style={styles.button}>
        <Btn small label={tr('Search')} onPress={ask} />
      </View>
    </View>
  )
}

const styles = StyleSheet.create({
  box: { marginBottom: 14 },
  button: { flexDirection: 'row', marginTop: 10 },
})
