/*
 * Draws an editable box for each field it is given and hands the filled texts back in one go.
 * Typed text lives in a map laid over the fields' own values, so a box that was not touched still
 * shows and saves what the record had. The button opens once every text is non-blank and without a
 * problem. Saving is awaited here, and a failure is shown as an alert while the boxes keep their
 * text.
 */
import { useState } from 'react'
import { type KeyboardTypeOptions, StyleSheet, Text, View } from 'react-native'
import { tr } from '../../../i18n/tr'
import { alert } from '../../../platform/alert'
import { Btn } from '../../../ui/compact/Btn'
import { Field } from '../../../ui/compact/Field'
import { StatePick } from '../../../ui/form/StatePick'
import { fonts, textSize, useTheme } from '../../../ui/theme/theme'

/**
 * The key names the text in the map given to onSave, and is the React key too, so it must be
 * unique within one list.
 */
export interface RecordField {
  key: string
  /** Translated. */
  label: string
  value: string
  keyboardType?: KeyboardTypeOptions | undefined
  isState?: boolean | undefined
  /** What is wrong with the text, or null. */
  problem?: ((text: string) => string | null) | undefined
}

interface RecordFieldsProps {
  fields: readonly RecordField[]
  /** Told the trimmed texts by their fields' keys. */
  onSave: (values: ReadonlyMap<string, string>) => Promise<void>
}

/** A few fields of a record that is there already, all of which must be filled. */
export function RecordFields({ fields, onSave }: RecordFieldsProps) {
  const t = useTheme()
  const [typed, setTyped] = useState<ReadonlyMap<string, string>>(new Map())
  const [isSaving, setSaving] = useState(false)
  // An emptied box holds '', which ?? keeps, so the old value does not jump back while somebody
  // clears it.
  const textOf = ({ key, value }: RecordField) => typed.get(key) ?? value
  // Blank text gives no message here; isReady refuses it separately. A stored value is judged too,
  // so its problem can show before anything is typed.
  const problemOf = (field: RecordField) => {
    const text = textOf(field).trim()
    return text ? (field.problem?.(text) ?? null) : null
  }
  const isReady = fields.every((field) => textOf(field).trim() !== '' && problemOf(field) === null)

  async function save(): Promise<void> {
    setSaving(true)
    try {
      await onSave(new Map(fields.map((field) => [field.key, textOf(field).trim()])))
    } catch (error) {
      // An Error with an empty message, or a thrown value that is no Error, falls through to the
      // general words.
      const why = error instanceof Error && error.message
      alert(tr('Could not save'), why || tr('Something went wrong'))
    } finally {
      setSaving(false)
    }
  }

  return (
    <>
      {fields.map((field, at) => {
        const problem = problemOf(field)
        const box = {
          label: field.label,
          value: textOf(field),
        }
        // Copied into a new Map, because React skips the redraw when state keeps the same
        // reference.
        const change = (text: string) => setTyped((now) => new Map(now).set(field.key, text))
        return (
          <View key={field.key} style={styles.field}>
            {field.isState ? (
              <StatePick {...box} hint={field.label} onChange={change} />
            ) : (
              <Field
                {...box}
                onChangeText={change}
                keyboardType={field.keyboardType}
                autoFocus={at === 0}
              />
            )}
            {problem !== null && (
              <Text style={[styles.problem, { color: t.danger }]}>{problem}</Text>
            )}
          </View>
        )
      })}
      <Btn
        label={isSaving ? tr('Saving…') : tr('Save changes')}
        disabled={isSaving || !isReady}
        onPress={() => void save()}
      />
    </>
  )
}

const styles = StyleSheet.create({
  field: { marginBottom: 4 },
  problem: { fontFamily: fonts.medium, fontSize: textSize.label, lineHeight: 17, marginBottom: 10 },
})
