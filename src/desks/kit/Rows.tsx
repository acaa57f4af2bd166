import type { ReactNode } from 'react'
import { View } from 'react-native'
import { tr } from '#/i18n/tr'
import { Words } from '#/ui/Words'
import { Btn } from '#/ui/doc/Btn'
import { BtnRow } from '#/ui/doc/BtnRow'
import { Section } from '#/ui/doc/Section'
import { boxOf, type BoxSource } from './boxOf'
import { type Fields, type Raw, valuesOf } from './rules/form'
import type { RowsField } from './rules/rows'
import { useDrawn } from './useDrawn'

interface RowSource<Of extends Fields> extends BoxSource<Of> {
  /** Types into several of its boxes at once, each with what it holds. */
  type: (boxes: Raw) => void
}

interface RowsProps<Of extends Fields> {
  label: string
  value: readonly Raw[]
  onChange: (rows: readonly Raw[]) => void
  field: RowsField<Of>
  problem?: string | undefined
  /** The button for one more. */
  addLabel: string
  /** How many there may be. */
  most?: number
  /** None comes or goes while this is true. */
  disabled?: boolean
  /** What is said above the rows. */
  note?: string | undefined
  /** What the next row begins with, where that changes, as today does. */
  blank?: Raw
  /** The boxes of one row: `(row) => <Boxes of={row} names={['name', 'qty']} />`. */
  children: (row: RowSource<Of>, at: number) => ReactNode
}

/** Rows that are all alike, each with its boxes. */
export function Rows<Of extends Fields>({
  label,
  value: rows,
  onChange,
  field,
  problem,
  addLabel,
  most = Infinity,
  disabled = false,
  note,
  blank = field.blank,
  children,
}: RowsProps<Of>) {
  return (
    <>
      <Section>{label}</Section>
      {note !== undefined && <Words tone="quiet">{note}</Words>}
      {rows.map((raw, at) => (
        // A row has nothing of its own before it is filled in, and keeps its place.
        <OneRow
          key={at}
          fields={field.fields}
          raw={raw}
          count={rows.length}
          isTried={problem !== undefined && field.isFilled(raw)}
          disabled={disabled}
          onChange={(next) => onChange(rows.toSpliced(at, 1, next))}
          onRemove={() => onChange(rows.toSpliced(at, 1))}
        >
          {(row) => children(row, at)}
        </OneRow>
      ))}
      <BtnRow>
        <Btn
          flex={1}
          kind="ghost"
          label={addLabel}
          disabled={disabled || rows.length >= most}
          onPress={() => onChange([...rows, blank])}
        />
      </BtnRow>
    </>
  )
}

interface OneRowProps<Of extends Fields> {
  fields: Of
  raw: Raw
  /** How many rows there are: pressed twice, "Remove" takes one. */
  count: number
  isTried: boolean
  disabled: boolean
  onChange: (raw: Raw) => void
  onRemove: () => void
  children: (row: RowSource<Of>) => ReactNode
}

function OneRow<Of extends Fields>({
  fields,
  raw,
  count,
  isTried,
  disabled,
  onChange,
  onRemove,
  children,
}: OneRowProps<Of>) {
  const type = (changes: Raw) => onChange({ ...raw, ...changes })
  // What another choice has taken away counts as empty.
  const drawn = useDrawn(raw, (_, away) => {
    if (away.length > 0) type(Object.fromEntries(away.map((name) => [name, fields[name]?.empty])))
  })
  return (
    <>
      {children({
        fields,
        of: (name) => {
          drawn.add(name)
          return boxOf(fields, name, { raw, isTried, type })
        },
        values: valuesOf(fields, raw),
        type,
      })}
      {/* Nearer to the next row, it would seem to remove that one. */}
      <View style={{ marginBottom: 8 }}>
        <BtnRow>
          <Btn
            key={count}
            flex={1}
            kind="ghost"
            label={tr('Remove')}
            disabled={disabled}
            onPress={onRemove}
          />
        </BtnRow>
      </View>
    </>
  )
}
