/*
 * Takes in a customer's piece and turns the form's boxes into a repair ticket. Choosing a customer
 * also fills the name box, while a person who is not on the list can be entered by name alone.
 * Empty optional boxes are left out of what is sent.
 */
import { rs } from '#/billing/moneySymbol'
import { Boxes } from '#/desks/kit/Boxes'
import { FormFoot } from '#/desks/kit/FormFoot'
import { TextBox } from '#/desks/kit/TextBox'
import { refilled } from '#/desks/kit/rules/refilled'
import { useDeskForm } from '#/desks/kit/useDeskForm'
import { CustomerField } from '#/documents/parts/CustomerField'
import type { PartyPick } from '#/documents/parts/partyPick'
import { tr } from '#/i18n/tr'
import { takeRepair } from '../client'
import { NEW_REPAIR } from '../rules/boxes'

export function NewRepair({ onSaved }: { onSaved: () => void }) {
  const form = useDeskForm({
    sends: 'POST /jewellery/repairs',
    record: 'new',
    fields: NEW_REPAIR,
    start: { advanceMode: 'CASH' },
    doing: tr('take in repairs'),
    // Both boxes are optional by themselves, so the rule that one of them must be filled has to
    // stand here.
    check: ({ customer, customerName }) =>
      customer || customerName ? null : tr('Choose the customer, or type the name.'),
    // The typed name wins over that of the chosen customer, whose serverId still links the ticket.
    // The mode is split off and put back only with an advance, because it starts as CASH and would
    // otherwise go along without any money.
    send: ({ customer, customerName, metal, advanceMode, ...ticket }, keyed) =>
      takeRepair(
        {
          ...ticket,
          customerName: customerName ?? customer?.name ?? '',
          ...(customer && { contactId: customer.serverId }),
          ...(metal && { metal }),
          ...(ticket.advanceRs && { advanceMode }),
        },
        keyed,
      ),
    tell: ({ number, customerName }) => `${number}, ${customerName}`,
    // The form closes before the parent is told, and the parent then switches its list.
    onSaved: (_ticket, close) => {
      close()
      onSaved()
    },
  })
  const choose = (customer: PartyPick | null) => {
    // The earlier customer's name is handed over too, so refilled can tell a name that came from
    // the last choice from one typed by hand.
    const { customer: before, customerName } = form.values
    form.put({ customer, customerName: refilled(customerName, before?.name, customer?.name) })
  }
  const [estimate, advance] = [form.of('estimateRs'), form.of('advanceRs')]
  return (
    <>
      <CustomerField
        value={form.of('customer').value}
        onChange={choose}
        onEmpty={() => choose(null)}
      />
      <Boxes
        of={form}
        names={['customerName', 'phone', 'kind', 'description', 'metal', 'weightInG', 'promisedOn']}
      />
      <TextBox {...estimate} placeholder={`${estimate.label} ${rs()} ${tr('(without GST)')}`} />
      <TextBox {...advance} placeholder={`${advance.label} ${rs()}`} />
      {Number(form.values.advanceRs) > 0 && <Boxes of={form} names={['advanceMode']} />}
      <FormFoot form={form} label={tr('Save ticket')} />
    </>
  )
}
