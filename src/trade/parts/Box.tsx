/*
 * Chooses the editor that fits a trade field's type and turns its changes into a new set of the
 * record's trade values. Each editor reports through write, which has withField put the one new
 * value among the others and hands the result to onChange. No state is kept here: the editors show
 * what value holds, so a change is seen only once the caller passes the new set back in.
 */
import { StyleSheet, Text, View } from 'react-native'
import { getLang, tr } from '#/i18n/tr'
import { Chips } from '#/ui/compact/Chips'
import { DatePick } from '#/ui/form/DatePick'
import { FormLabel } from '#/ui/form/FormLabel'
import { ToggleLine } from '#/ui/signin/ToggleLine'
import { fonts, textSize, useTheme } from '#/ui/theme/theme'
import type { TradeFieldDef, TradeValue, TradeValues } from '../rules/tradeField'
import { labelOf } from '../rules/triLabel'
import { type FieldValues, withField } from '../rules/withField'
import { ListPick } from './ListPick'
import { RowPick } from './RowPick'
import { TextBox } from './TextBox'

export interface BoxProps {
  field: TradeFieldDef
  /** All trade values of the record; the box gives back all of them, with its own changed. */
  value: FieldValues
  onChange: (value: TradeValues | null) => void
  /**
   * Used by the text box alone, as is bad; selfIds goes only to the row picker.
   */
  suggest?: readonly string[] | undefined
  bad?: boolean | undefined
  selfIds?: readonly string[] | undefined
}

/**
 * The pickers work on lists, while a contact field holds a single id: 'c1' becomes ['c1'], and an
 * empty text or a missing value becomes an empty list.
 */
const textsOf = (value: TradeValue | undefined): readonly string[] => {
  if (typeof value === 'string') return value === '' ? [] : [value]
  return typeof value === 'object' ? value : []
}

/** The editor of one trade field. */
export function Box({ field, value, onChange, suggest, bad, selfIds }: BoxProps) {
  const { key, type, max } = field
  const own = value?.[key]
  const label = labelOf(field.label, getLang())
  const write = (next: TradeValue | undefined) => onChange(withField(value, key, next))
  switch (type) {
    // Switching off writes undefined, not false, so an unticked field is written like one without
    // a value. Only an exact true shows as on.
    case 'bool':
      return (
        <SwitchBox label={label} value={own === true} onChange={(on) => write(on || undefined)} />
      )
    // Tapping the chosen chip again clears the field: with own 'gold', a tap on 'gold' writes
    // undefined and a tap on 'silver' writes 'silver'.
    case 'select':
      return (
        <View>
          <FormLabel>{label}</FormLabel>
          <Chips
            label={label}
            items={(field.options ?? []).map(([code, name]) => ({
              key: code,
              label: labelOf(name, getLang()),
            }))}
            value={String(own ?? '')}
            onChange={(code) => write(code === own ? undefined : code)}
            style={styles.chips}
          />
        </View>
      )
    // Only text shaped like 2025-03-09 reaches the date box. Something like '9 March' shows as
    // empty, but stays in the record until a date is written over it.
    case 'date':
      return (
        <View>
          <FormLabel>{label}</FormLabel>
          <DatePick
            name=""
            style={styles.date}
            label={label}
            hint={tr('Pick a date')}
            value={typeof own === 'string' && /^\d{4}-\d{2}-\d{2}$/.test(own) ? own : ''}
            onChange={write}
          />
        </View>
      )
    case 'contact':
    // Both use the same picker, but a contact is stored as one id and items as the list. Emptying
    // a contact writes undefined, since ids[0] of an empty list is undefined; emptying items
    // writes the empty list.
    case 'items':
      return (
        <View>
          <FormLabel>{label}</FormLabel>
          <RowPick
            field={field}
            selfIds={selfIds}
            value={textsOf(own)}
            onChange={(ids) => write(type === 'contact' ? ids[0] : ids)}
          />
        </View>
      )
    case 'list':
      return (
        <View>
          <FormLabel>{label}</FormLabel>
          <ListPick label={label} value={textsOf(own)} max={max} onChange={write} />
        </View>
      )
    default:
      return (
        <View>
          <FormLabel>{label}</FormLabel>
          <TextBox field={field} value={own} onChange={write} suggest={suggest} bad={bad} />
        </View>
      )
  }
}

interface SwitchBoxProps {
  label: string
  value: boolean
  onChange: (on: boolean) => void
}

/**
 * The label may shrink, so a long one wraps instead of running out of the line.
 */
function SwitchBox({ label, value, onChange }: SwitchBoxProps) {
  const t = useTheme()
  return (
    <ToggleLine value={value} onChange={onChange}>
      <Text style={[styles.switch, { color: t.textPrimary }]}>{label}</Text>
    </ToggleLine>
  )
}

const styles = StyleSheet.create({
  // The date box brings room below it, which the list of boxes has already.
  date: { marginBottom: 0 },
  chips: { marginBottom: 0 },
  switch: { flexShrink: 1, fontFamily: fonts.semibold, fontSize: textSize.body },
})
