/*
 * Takes the name, short form and decimal places of a new unit and sends them to the server through
 * useBooking. The button stays off until the name is more than spaces and the short form passes
 * isSymbol. When the unit is booked the parent hears of it through onAdded; when it is refused,
 * the problem appears above the button and the fields keep what was typed.
 */
import { useState } from 'react'
import { tr } from '#/i18n/tr'
import { CannotSave } from '#/settings/team/parts/CannotSave'
import { Btn } from '#/ui/compact/Btn'
import { Card } from '#/ui/compact/Card'
import { Chips } from '#/ui/compact/Chips'
import { Field } from '#/ui/compact/Field'
import { FieldLabel } from '#/ui/compact/FieldLabel'
import { Note } from '#/ui/compact/Note'
import { useHeld } from '#/ui/page/leaving'
import { useBooking } from '#/ui/page/useBooking'
import { createUnit } from '../client'
import { isSymbol, LONGEST_SYMBOL } from '../rules/units'

export function UnitForm({ onAdded }: { onAdded: () => void }) {
  const [name, setName] = useState('')
  const [symbol, setSymbol] = useState('')
  // Held as text because the chips are keyed by text; add() turns it into a number.
  const [precision, setPrecision] = useState('0')
  const { busy, problem, book } = useBooking({ form: 'POST /units', doing: tr('add units') })
  // Spaces alone do not count as typed, and neither does a choice of decimal places.
  useHeld(name.trim() || symbol.trim() ? 'typed' : null)

  const add = async () => {
    // The fields keep the raw text and only this copy is tidied: " Box " and "box " are sent as
    // "Box" and "BOX".
    const unit = {
      name: name.trim(),
      symbol: symbol.trim().toUpperCase(),
      precision: Number(precision),
    }
    // A refused unit gives nothing truthy back, so onAdded is not called and the form can be
    // corrected and sent again.
    if (await book((keyed) => createUnit(unit, keyed))) onAdded()
  }
  return (
    <Card style={{ marginBottom: 14 }}>
      <CannotSave form="POST /units" />
      <Field
        label={tr('Name')}
        placeholder={tr('Piece')}
        autoCapitalize="words"
        value={name}
        onChangeText={setName}
      />
      <Field
        label={tr('Short form')}
        placeholder="PCS"
        autoCapitalize="characters"
        maxLength={LONGEST_SYMBOL}
        value={symbol}
        onChangeText={setSymbol}
      />
      <FieldLabel>{tr('Decimal places')}</FieldLabel>
      <Chips
        label={tr('Decimal places')}
        items={[
          { key: '0', label: tr('0 · whole') },
          { key: '1', label: '1' },
          { key: '2', label: '2' },
          { key: '3', label: tr('3 · grams') },
        ]}
        value={precision}
        onChange={setPrecision}
      />
      {problem ? <Note tone="danger">{problem}</Note> : null}
      <Btn
        label={tr('Add unit')}
        busy={busy}
        disabled={!name.trim() || !isSymbol(symbol)}
        onPress={() => void add()}
      />
    </Card>
  )
}
