/*
 * Takes two units and two whole counts from the user and books them as one exact ratio between the
 * units. The typed text stays in state as strings, and each render derives the units, the counts
 * and finally the conversion from it. That one derived value decides the sum line, the save button
 * and the request, so the three cannot disagree. The parent is told only after a booking has
 * succeeded.
 */
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { wholeTyped } from '#/billing/typedFields'
import { tr, trc, trf } from '#/i18n/tr'
import { CannotSave } from '#/settings/team/parts/CannotSave'
import { Btn } from '#/ui/compact/Btn'
import { Card } from '#/ui/compact/Card'
import { Chips } from '#/ui/compact/Chips'
import { Field } from '#/ui/compact/Field'
import { FieldLabel } from '#/ui/compact/FieldLabel'
import { Foot } from '#/ui/compact/Foot'
import { Note } from '#/ui/compact/Note'
import { useHeld } from '#/ui/page/leaving'
import { useBooking } from '#/ui/page/useBooking'
import { createUnitConversion } from '../client'
import { countOf, type Unit } from '../rules/units'

interface ConversionFormProps {
  /** The units in use. */
  units: readonly Unit[]
  /**
   * Called once for each conversion that was booked; a failed booking shows its problem in the
   * form instead.
   */
  onAdded: () => void
}

/** The form begins with 1 and 12: those are the pieces of a box, never the boxes of a piece. */
function firstPair([first, second]: readonly Unit[]) {
  // With PCS and then BOX in the list the pair is turned round, so the form opens as 1 BOX = 12
  // PCS. A lone PCS stays first, and an empty list gives two undefined units.
  return second && first?.symbol === 'PCS' ? [second, first] : [first, second]
}

export function ConversionForm({ units, onAdded }: ConversionFormProps) {
  // The starting pair is read on the first render only. A later change of the units leaves the
  // choice alone, and an id that is no longer among them simply finds no unit below.
  const [fromId, setFromId] = useState(() => firstPair(units)[0]?.id ?? '')
  const [toId, setToId] = useState(() => firstPair(units)[1]?.id ?? '')
  const [fromCount, setFromCount] = useState('1')
  const [toCount, setToCount] = useState('12')
  const { busy, problem, book } = useBooking({
    form: 'POST /units/conversions',
    doing: tr('add conversions'),
  })

  // Only the counts hold the user back from leaving. Choosing other units does not, and typing 1
  // and 12 again lets go.
  useHeld(fromCount !== '1' || toCount !== '12' ? 'typed' : null)
  const from = units.find((unit) => unit.id === fromId)
  const to = units.find((unit) => unit.id === toId)
  // The counts cross over: for 1 BOX = 12 PCS the numerator is 12, from the "to" side, and the
  // denominator is 1.
  const numerator = countOf(toCount)
  const denominator = countOf(fromCount)
  // Undefined as long as a unit is missing, both are the same or a count is zero or unusable. Both
  // units come out of the same list, so comparing the objects is enough.
  const conversion =
    from && to && from !== to && numerator && denominator
      ? { fromUnitId: from.id, toUnitId: to.id, numerator, denominator }
      : undefined
  const add = async () => {
    if (!conversion) return
    if (await book((keyed) => createUnitConversion(conversion, keyed))) onAdded()
  }

  const choices = units.map(({ id, symbol }) => ({ key: id, label: symbol }))
  return (
    <Card style={styles.card}>
      <CannotSave form="POST /units/conversions" />
      <FieldLabel>{trc('unit', 'From')}</FieldLabel>
      <Chips label={trc('unit', 'From')} items={choices} value={fromId} onChange={setFromId} />
      <FieldLabel>{trc('unit', 'To')}</FieldLabel>
      <Chips label={trc('unit', 'To')} items={choices} value={toId} onChange={setToId} />
      <View style={styles.counts}>
        <CountField
          label={trf('This many {0}', from?.symbol ?? trc('unit', 'from'))}
          value={fromCount}
          onChange={setFromCount}
        />
        <CountField
          label={trf('Equal this many {0}', to?.symbol ?? trc('unit', 'to'))}
          value={toCount}
          onChange={setToCount}
        />
      </View>
      <Foot style={styles.sum}>
        {conversion
          ? `${fromCount} ${from?.symbol} = ${toCount} ${to?.symbol}`
          : tr('Whole numbers only, and two different units — a conversion is an exact ratio.')}
      </Foot>
      {problem ? <Note tone="danger">{problem}</Note> : null}
      <Btn
        label={tr('Save conversion')}
        busy={busy}
        disabled={!conversion}
        onPress={() => void add()}
      />
    </Card>
  )
}

interface CountFieldProps {
  label: string
  value: string
  onChange: (digits: string) => void
}

/**
 * The keyboard type does not keep other characters out, pasted ones for instance, so each change
 * goes through wholeTyped before it reaches the form's state.
 */
function CountField({ label, value, onChange }: CountFieldProps) {
  return (
    <View style={styles.count}>
      <Field
        label={label}
        keyboardType="number-pad"
        value={value}
        onChangeText={(typed) => onChange(wholeTyped(typed))}
      />
    </View>
  )
}

const styles = StyleSheet.create({
  card: { marginBottom: 14 },
  // A label that needs two lines keeps the fields level.
  counts: { flexDirection: 'row', alignItems: 'flex-end', gap: 10 },
  count: { flex: 1 },
  sum: { marginTop: 0, marginBottom: 14 },
})
