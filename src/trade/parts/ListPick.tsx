import { useState } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { tr } from '#/i18n/tr'
import { Input } from '#/ui/doc/Input'
import { fonts, useTheme } from '#/ui/theme/theme'
import { addNotes } from '../rules/shortNotes'
import { Tag, tagRow } from './Tag'

interface ListPickProps {
  label: string
  value: readonly string[]
  max?: number | undefined
  onChange: (value: readonly string[]) => void
}

/** Short notes, typed one by one or pasted with commas. */
export function ListPick({ label, value, max, onChange }: ListPickProps) {
  const t = useTheme()
  const [typed, setTyped] = useState('')
  const add = (text: string) => {
    const next = addNotes(value, text, max)
    if (next.length > value.length) onChange(next)
    setTyped('')
  }
  const room = !max || value.length < max
  return (
    <View style={styles.column}>
      {value.length > 0 && (
        <View style={tagRow}>
          {value.map((note, at) => (
            <Tag
              key={note}
              label={note}
              onRemove={() => onChange(value.filter((_, place) => place !== at))}
            />
          ))}
        </View>
      )}
      {room && (
        <>
          <Input
            name=""
            placeholder={label}
            value={typed}
            maxLength={120}
            onChangeText={(text) => (/[,;]\s*$/.test(text) ? add(text) : setTyped(text))}
            onSubmitEditing={() => add(typed)}
            onBlur={() => add(typed)}
            submitBehavior="submit"
          />
          <Text style={[styles.help, { color: t.textTertiary }]}>
            {tr(
              'Type a note, then press Enter or a comma. Each note becomes its own button on the order screen.',
            )}
          </Text>
        </>
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  column: { gap: 7 },
  help: { fontFamily: fonts.medium, fontSize: 11, lineHeight: 15 },
})
