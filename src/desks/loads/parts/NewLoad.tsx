/*
 * Takes down a new truck load and saves it, with one form that serves both tiles and chemicals.
 * The kind decides which boxes appear and which packing list is used, while the customer, truck
 * and notes are common to both. useDeskForm holds the values; on saving they are reshaped into the
 * body that createLoad expects, and the new load is then opened by the id in the answer.
 */
import { todayIso } from '#/billing/calendarDay'
import { moneySymbol } from '#/billing/moneySymbol'
import { Boxes } from '#/desks/kit/Boxes'
import { FormFoot } from '#/desks/kit/FormFoot'
import { ItemPick } from '#/desks/kit/ItemPick'
import { PartyField } from '#/desks/kit/PartyField'
import { Rows } from '#/desks/kit/Rows'
import { TextBox } from '#/desks/kit/TextBox'
import { useDeskForm } from '#/desks/kit/useDeskForm'
import { tr, trf } from '#/i18n/tr'
import { useConnection } from '#/store/useConnection'
import { Words } from '#/ui/Words'
import { createLoad, type LoadKind } from '../client'
import { LOAD } from '../rules/boxes'

interface NewLoadProps {
  kind: LoadKind
  onOpen: (id: string) => void
}

/** A truck with a customer's goods: tiles by shade and carton, chemicals by batch and drum. */
export function NewLoad({ kind, onOpen }: NewLoadProps) {
  // Used for the note above the foot of the form, which explains why saving needs a connection.
  const { online } = useConnection()
  const isTiles = kind === 'TILES'
  // The kind is passed as the record, which keeps the tile form and the chemical form distinct. A
  // new form starts with today's date and one row of goods whose quantity is still empty.
  const form = useDeskForm({
    sends: 'POST /manufacturing/loads',
    record: kind,
    fields: LOAD,
    start: { loadedOn: todayIso(), lines: [{ quantity: '' }] },
    doing: tr('make loads'),
    // The form starts with one row, so this message appears once the user has removed them all.
    check: ({ lines }) => (lines?.length === 0 ? tr('Add the goods') : null),
    // The form's names differ from the server's. `customer` becomes contactId, and the two packing
    // boxes are taken out of each line and replaced by one packKind: a tile line with tilePack
    // 'CARTON' is sent with packKind 'CARTON'. Taking them out first keeps both form names out of
    // the request.
    send: ({ customer, lines, ...load }, keyed) =>
      createLoad(
        {
          ...load,
          kind,
          contactId: customer,
          lines: lines.map(({ tilePack, chemicalPack, ...line }) => ({
            ...line,
            packKind: isTiles ? tilePack : chemicalPack,
          })),
        },
        keyed,
      ),
    // The form is closed before the new load is opened, with the id that the server has just given
    // it.
    onSaved: ({ id }, close) => {
      close()
      onOpen(id)
    },
  })
  return (
    <>
      <PartyField {...form.of('customer')} />
      <Boxes of={form} names={['truckNo', 'driverName', 'loadedOn', 'ewayBillNumber']} />
      <PartyField
        {...form.of('brokerContactId')}
        label={isTiles ? tr('Broker or agent (optional)') : tr('Agent (optional)')}
        side="VENDOR"
        canEmpty
      />
      {form.values.brokerContactId && <Boxes of={form} names={['brokerBps']} />}
      {!isTiles && <Boxes of={form} names={['certificateNo', 'safetySheetRef', 'hazardNote']} />}
      <Rows
        {...form.of('lines')}
        addLabel={tr('Add goods')}
        disabled={form.busy}
        note={
          isTiles
            ? tr(
                'Shade, calibre and grade come from the item when you leave them empty. Quantity is in the item’s own unit (sq m).',
              )
            : tr(
                'Give the batch of what is loaded. The test certificate and the hazard note print on the loading list and the challan.',
              )
        }
      >
        {(row) => {
          const item = row.of('productId')
          // There is no unit until an item has been picked, so the label is plain 'Quantity' at
          // first and becomes, for example, 'Quantity (sq m)' afterwards.
          const unit = item.value?.unit
          return (
            <>
              <ItemPick {...item} />
              <TextBox
                {...row.of('quantity')}
                label={unit ? trf('Quantity ({0})', unit) : tr('Quantity')}
              />
              <TextBox {...row.of('ratePaise')} label={trf('Rate ({0})', moneySymbol())} />
              {isTiles ? (
                <>
                  <Boxes of={row} names={['shade', 'calibre', 'grade', 'tilePack', 'packCount']} />
                  {row.values.tilePack === 'CARTON' && <Boxes of={row} names={['palletCount']} />}
                </>
              ) : (
                <Boxes of={row} names={['batchNo', 'packSize', 'chemicalPack', 'packCount']} />
              )}
            </>
          )
        }}
      </Rows>
      <Boxes of={form} names={['notes']} />
      {!online && <Words>{tr('Needs the internet: the load gets its number online')}</Words>}
      <FormFoot form={form} label={tr('Save load')} />
    </>
  )
}
