/*
 * Edits the list of damage marks as rows, each with a place, a kind and a note. The list belongs
 * to the parent: each change hands the rows to onChange, and the new value comes back as a prop.
 */
import { memo } from 'react'
import { Boxes } from '#/desks/kit/Boxes'
import { Rows } from '#/desks/kit/Rows'
import { TextBox } from '#/desks/kit/TextBox'
import { tr } from '#/i18n/tr'
import { DAMAGE_MAX, type DamageMark, MARKS } from '../rules/damage'

interface DamageMarksEditorProps {
  value: readonly DamageMark[]
  onChange: (value: readonly DamageMark[]) => void
  disabled: boolean
}

/**
 * Each mark is laid over the blank one, so a mark saved without a note still has a value for that
 * box. memo compares props by reference, so a changed list must arrive as a new array.
 */
export const DamageMarksEditor = memo(({ value, onChange, disabled }: DamageMarksEditorProps) => (
  <Rows
    label={tr(MARKS.label)}
    field={MARKS}
    value={value.map((mark) => ({ ...MARKS.blank, ...mark }))}
    // A row holds what its boxes do.
    onChange={(rows) => onChange(rows as readonly object[] as readonly DamageMark[])}
    addLabel={tr('+ Add a mark')}
    most={DAMAGE_MAX}
    disabled={disabled}
    note={
      value.length === 0
        ? tr('No marks written down. Add each scratch or dent you see when the vehicle comes in.')
        : undefined
    }
  >
    {(mark) => (
      <>
        <Boxes of={mark} names={['area', 'kind']} />
        <TextBox {...mark.of('note')} placeholder={tr('e.g. small, near the left light')} />
      </>
    )}
  </Rows>
))
