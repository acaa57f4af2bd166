/*
 * Takes a new work order: the customer, the item, then quantity, due date, reference and notes. A
 * saved order comes back with its number and id, and the page of that order opens in place of the
 * form.
 */
import { Boxes } from '#/desks/kit/Boxes'
import { FormFoot } from '#/desks/kit/FormFoot'
import { useDeskForm } from '#/desks/kit/useDeskForm'
import { tr } from '#/i18n/tr'
import { useConnection } from '#/store/useConnection'
import { Words } from '#/ui/Words'
import { createWorkOrder } from '../../client'
import { ORDER } from '../../rules/boxes'
import { ItemPick } from '#/desks/kit/ItemPick'
import { PartyField } from '#/desks/kit/PartyField'

export function NewOrder({ onOpen }: { onOpen: (id: string) => void }) {
  const { online } = useConnection()
  const form = useDeskForm({
    sends: 'POST /manufacturing/work-orders',
    record: 'new',
    fields: ORDER,
    doing: tr('take work orders'),
    send: createWorkOrder,
    tell: ({ number, productName }) => `${number}, ${productName}`,
    // The form is closed before the order is opened, because onOpen swaps the list that holds this
    // form for the order's page.
    onSaved: ({ id }, close) => {
      close()
      onOpen(id)
    },
  })
  return (
    <>
      <PartyField {...form.of('contactId')} />
      <ItemPick {...form.of('productId')} />
      <Boxes of={form} names={['quantity', 'dueOn', 'customerRef', 'notes']} />
      {!online && <Words>{tr('Needs the internet: the order gets its number online')}</Words>}
      <FormFoot form={form} label={tr('Save work order')} />
    </>
  )
}
