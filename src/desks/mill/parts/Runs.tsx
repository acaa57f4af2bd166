/*
 * Lists the mill's production runs and posts new ones. They are ordinary production entries of the
 * factory desk, read with the 'mill' filter and drawn by its row, so a change to EntryRow shows
 * here too. What was typed in the form is reshaped into a production entry only when it is sent.
 */
import { todayIso } from '#/billing/calendarDay'
import { EntryRow } from '#/desks/factory/parts/production/EntryRow'
import { createProduction, listProduction } from '#/desks/factory/client'
import { Boxes } from '#/desks/kit/Boxes'
import { FormFoot } from '#/desks/kit/FormFoot'
import { ItemPick } from '#/desks/kit/ItemPick'
import { Register } from '#/desks/kit/Register'
import { Rows } from '#/desks/kit/Rows'
import type { PickedItem } from '#/desks/kit/rules/picks'
import { TextBox } from '#/desks/kit/TextBox'
import { useDeskForm } from '#/desks/kit/useDeskForm'
import { tr, trf } from '#/i18n/tr'
import { RUN } from '../rules/boxes'

/** The mill's own runs: grain goes out of stock, flour and bran come in. */
export const Runs = () => (
  <Register
    read={() => listProduction('mill')}
    writes={['POST /manufacturing/production']}
    add={{ label: tr('New milling run'), form: <NewRun /> }}
    empty={{ of: 'sack', title: tr('No milling runs yet.') }}
    renderEntry={(entry) => <EntryRow key={entry.id} entry={entry} />}
  />
)

/**
 * Until an item with a unit is picked, the label says only 'Quantity'.
 */
const quantityOf = (item: PickedItem | null): string =>
  item?.unit ? trf('Quantity ({0})', item.unit) : tr('Quantity')

/**
 * Posts one run: one item in, one item made, and as many by-products as there are rows.
 */
function NewRun() {
  const form = useDeskForm({
    sends: 'POST /manufacturing/production',
    record: 'new',
    fields: RUN,
    start: { producedOn: todayIso() },
    doing: tr('post production'),
    // The grain becomes the single CONSUME line, and the made item and its quantity pass through
    // in run. Without by-products scrap is left out, not sent as an empty list. The isMillRun mark
    // is what tells this entry from other production.
    send: ({ input, inputKg, scrap, ...run }, keyed) =>
      createProduction(
        {
          ...run,
          lines: [{ kind: 'CONSUME', productId: input, quantity: inputKg }],
          ...(scrap.length > 0 && { scrap }),
          isMillRun: true,
        },
        keyed,
      ),
    tell: ({ number, productName }) => `${number}, ${productName}`,
  })
  // Both items are taken out first because each also labels the box below it: an item kept in kg
  // gives 'Quantity (kg)'.
  const [input, made] = [form.of('input'), form.of('productId')]
  return (
    <>
      <ItemPick {...input} />
      <TextBox {...form.of('inputKg')} label={quantityOf(input.value)} />
      <ItemPick {...made} />
      <TextBox {...form.of('quantity')} label={quantityOf(made.value)} />
      <Boxes of={form} names={['producedOn', 'batchNo']} />
      <Rows
        {...form.of('scrap')}
        addLabel={tr('Add a by-product')}
        disabled={form.busy}
        note={tr(
          'Grain or seed goes out of stock; the flour or oil and every by-product (cake, bran, husk) come in. Sell the by-products separately in an ordinary bill.',
        )}
      >
        {(row) => {
          // Each by-product row has its own item, so its unit can differ from the row above.
          const item = row.of('productId')
          return (
            <>
              <ItemPick {...item} />
              <TextBox {...row.of('quantity')} label={quantityOf(item.value)} />
            </>
          )
        }}
      </Rows>
      <FormFoot form={form} label={tr('Post the run')} />
    </>
  )
}
