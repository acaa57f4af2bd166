import type { ReactNode } from 'react'
import { tr } from '#/i18n/tr'
import { Btn } from '#/ui/doc/Btn'
import { BtnRow } from '#/ui/doc/BtnRow'
import { Section } from '#/ui/doc/Section'
import { boxOf, type BoxSource } from './boxOf'
import { type Fields, type Raw, valuesOf } from './rules/form'
import type { RowsField } from './rules/rows'
import { useDrawn } from './useDrawn'

interface RowsProps<Of extends Fields> {
  label: string
  value: readonly Raw[]
  onChange: (rows: readonly Raw[]) => void
  field: RowsField<Of>
  problem?: string | undefined
  /** The button for one more. */
  addLabel: string
  /** The boxes of one row: `(row) => <Boxes of={row} names={['name', 'qty']} />`. */
  children: (row: BoxSource<Of>) => ReactNode
}

/** Rows that are all alike, each with its boxes. */
export function Rows<Of extends Fields>({
  label,
  value: rows,
  onChange,
  field,
  problem,
  addLabel,
  children,
}: RowsProps<Of>) {
  return (
    <>
      <Section>{label}</Section>
      {rows.map((raw, at) => (
        // A row has nothing of its own before it is filled in, and keeps its place.
        <OneRow
          key={at}
          fields={field.fields}
          raw={raw}
          isTried={problem !== undefined}
          onChange={(next) => onChange(rows.toSpliced(at, 1, next))}
          onRemove={() => onChange(rows.toSpliced(at, 1))}
        >
          {children}
        </OneRow>
      ))}
      <BtnRow>
        <Btn
          flex={1}
          kind="ghost"
          label={addLabel}
          onPress={() => onChange([...rows, field.blank])}
        />
      </BtnRow>
    </>
  )
}

interface OneRowProps<Of extends Fields> {
  fields: Of
  raw: Raw
  isTried: boolean
  onChange: (raw: Raw) => void
  onRemove: () => void
  children: (row: BoxSource<Of>) => ReactNode
}

function OneRow<Of extends Fields>({
  fields,
  raw,
  isTried,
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
      })}
      <BtnRow>
        <Btn flex={1} kind="ghost" label={tr('Remove')} onPress={onRemove} />
      </BtnRow>
    </>
  )
}
