/*
 * Draws the card on which a new tax rate is typed, and sends it to the server. Each field keeps
 * its raw text in state, and every render works out the basis points anew from that text, so no
 * second copy of a number can go stale. The same results decide whether the button can be pressed
 * and what is sent. The caller hears of it through onAdded once the booking has succeeded; after a
 * failure the text stays in the fields.
 */
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { tr } from '#/i18n/tr'
import { Btn } from '#/ui/compact/Btn'
import { Card } from '#/ui/compact/Card'
import { Field } from '#/ui/compact/Field'
import { Foot } from '#/ui/compact/Foot'
import { Note } from '#/ui/compact/Note'
import { createTaxRate } from '#/settings/business/client'
import { percentToBps } from '#/settings/business/rules/percent'
import { CannotSave } from '#/settings/team/parts/CannotSave'
import { useHeld } from '#/ui/page/leaving'
import { useBooking } from '#/ui/page/useBooking'

/**
 * The order matters: the first entry is drawn beside the total and the rest share the second row.
 * The keys are also the property names sent to the server, and "as const" keeps them literal so
 * that Part can be read off them.
 */
const PARTS = [
  ['cessBps', 'Cess %'],
  ['cgstBps', 'CGST %'],
  ['sgstBps', 'SGST %'],
  ['igstBps', 'IGST %'],
] as const

type Part = (typeof PARTS)[number][0]

export function RateForm({ onAdded }: { onAdded: () => void }) {
  const [name, setName] = useState('')
  const [total, setTotal] = useState('')
  // A part that was never touched has no key here, which is why readers fall back to an empty
  // string or skip it.
  const [parts, setParts] = useState<Partial<Record<Part, string>>>({})
  const { busy, problem, book } = useBooking({
    form: 'POST /tax-rates',
    doing: tr('add tax rates'),
  })
  // Spaces alone do not count as typed, so a form with nothing but blanks in it passes null.
  useHeld([name, total, ...Object.values(parts)].some((text) => text.trim()) ? 'typed' : null)

  // Null means that the text could not be read as a percentage. It blocks both the button and add,
  // whereas 18 comes out as 1800.
  const rateBps = percentToBps(total)
  // Blank parts are dropped and the others become pairs of key and basis points: with "9" under
  // CGST and a space under SGST, the result is [['cgstBps', 900]]. The extra pair of brackets is
  // there because flatMap removes one level. A part that cannot be read stays in the list as null,
  // and that null keeps the button disabled.
  const typed = PARTS.flatMap(([key]) => {
    const text = parts[key]?.trim()
    return text ? [[key, percentToBps(text)] as const] : []
  })
  // This is called as a plain function and not used as a component. A component defined inside the
  // render would be a new type each time, so React would mount the input again and the keyboard
  // focus would be lost at every letter. The key is needed where the fields come out of a map.
  const percentField = (label: string, value: string, onChangeText: (text: string) => void) => (
    <View key={label} style={styles.field}>
      <Field
        label={label}
        placeholder="%"
        keyboardType="decimal-pad"
        value={value}
        onChangeText={onChangeText}
      />
    </View>
  )
  // The updater form copies the latest parts before it replaces one, so typing in one field leaves
  // the others as they are.
  const partField = ([key, label]: (typeof PARTS)[number]) =>
    percentField(label, parts[key] ?? '', (text) => setParts((now) => ({ ...now, [key]: text })))
  // Relies on cess standing first in PARTS; a new part added at the end would join the second row
  // by itself.
  const [cess, ...halves] = PARTS

  // The button's disabled rule holds back a blank name and unreadable parts, so another way of
  // calling this would need the same checks.
  const add = async () => {
    // Besides stopping the call, this narrows rateBps from number or null to number for the object
    // below.
    if (rateBps === null) return
    // Parts left blank are absent from the object and are not sent as zero. A name, "18" and "9"
    // under CGST give the name, rateBps 1800 and cgstBps 900.
    const rate = { name: name.trim(), rateBps, ...Object.fromEntries(typed) }
    // The value that book hands to its callback must be passed on to createTaxRate. A falsy result
    // skips onAdded, so the form stays open with its text and the problem is shown above the
    // button.
    if (await book((keyed) => createTaxRate(rate, keyed))) onAdded()
  }
  return (
    <Card style={{ marginBottom: 14 }}>
      <CannotSave form="POST /tax-rates" />
      <Field
        label={tr('Name')}
        placeholder="GST 18%"
        autoCapitalize="words"
        value={name}
        onChangeText={setName}
      />
      <View style={styles.row}>
        {percentField(tr('Total rate %'), total, setTotal)}
        {partField(cess)}
      </View>
      <View style={styles.row}>{halves.map(partField)}</View>
      <Foot style={styles.foot}>
        {tr(
          'Stored in basis points, so 18% is exactly 1800. The halves are not worked out from the total — type what applies, because a within-state sale and an interstate one split differently.',
        )}
      </Foot>
      {problem ? <Note tone="danger">{problem}</Note> : null}
      <Btn
        label={tr('Add rate')}
        busy={busy}
        disabled={!name.trim() || rateBps === null || typed.some(([, bps]) => bps === null)}
        onPress={() => void add()}
      />
    </Card>
  )
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: 10 },
  field: { flex: 1, minWidth: 0 },
  foot: { marginTop: 0, marginBottom: 14 },
})
