/*
 * Takes down one fridge temperature with an optional time kept beside it in the form. The form
 * state comes from useDeskForm, and the temperature box is wired by hand so that each change of
 * its text also updates readAt.
 */
import { Boxes } from '#/desks/kit/Boxes'
import { FormFoot } from '#/desks/kit/FormFoot'
import { TextBox } from '#/desks/kit/TextBox'
import { useDeskForm } from '#/desks/kit/useDeskForm'
import { addFridgeReading } from '#/desks/retail/pharmacy/client'
import { READING } from '#/desks/retail/pharmacy/rules/boxes'
import { tenthsText } from '#/desks/retail/pharmacy/rules/fridge'
import { tr } from '#/i18n/tr'
import { Body } from '#/ui/page/Body'
import { Card } from '#/ui/page/Card'

/** Writes down what a fridge has now. */
export function ReadingForm() {
  const form = useDeskForm({
    sends: 'POST /pharmacy/fridge-log',
    record: 'new',
    fields: READING,
    doing: tr('add this reading'),
    // The default fills in the present time only when readAt is undefined. It is taken out of the
    // rest, so both always reach addFridgeReading together.
    send: ({ readAt = new Date().toISOString(), ...reading }, keyed) =>
      addFridgeReading({ readAt, ...reading }, keyed),
    // Not every answer carries a temperature, so it is looked for before it is formatted. Without
    // it the text is empty.
    tell: (answer) => ('tempTenths' in answer ? `${tenthsText(answer.tempTenths)} °C` : ''),
    // The next reading is mostly of the same fridge.
    keeps: ['fridgeName'],
  })
  const temperature = form.of('tempTenths')
  // A time already in the form wins over the present one, so correcting 4 to 4.5 puts the same
  // readAt back.
  const readAt = form.values.readAt ?? new Date().toISOString()
  return (
    <Card>
      <Body strong>{tr('Fridge log')}</Body>
      <Body dim>
        {tr(
          'Type the fridge temperature when you check it. Insulin and vaccines must stay between 2 and 8 degrees. A reading outside that shows in red.',
        )}
      </Body>
      <Boxes of={form} names={['fridgeName']} />
      <TextBox
        {...temperature}
        onChange={(text) => {
          // This handler replaces the one spread in from temperature, so it must pass the text on
          // or the form would never receive it.
          temperature.onChange(text)
          form.put({ readAt: text.trim() === '' ? null : readAt })
        }}
      />
      <Boxes of={form} names={['note']} />
      <FormFoot form={form} label={tr('Add reading')} />
    </Card>
  )
}
