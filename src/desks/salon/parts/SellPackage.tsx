/*
 * Sells a package of sessions to a client and leads on to its bill. The form state holds the
 * client and the service as whole picks, so their names can be shown, and only their ids are sent.
 * The customer field and the service picker are wired by hand to that form, while Boxes draws the
 * plain fields.
 */
import { Boxes } from '#/desks/kit/Boxes'
import { FormFoot } from '#/desks/kit/FormFoot'
import { ServicePick } from '#/desks/kit/ServicePick'
import { useDeskForm } from '#/desks/kit/useDeskForm'
import { useOpenBill } from '#/desks/kit/useOpenBill'
import { CustomerField } from '#/documents/parts/CustomerField'
import { tr } from '#/i18n/tr'
import { Card } from '#/ui/doc/Card'
import { Note } from '#/ui/doc/Note'
import { FormLabel } from '#/ui/form/FormLabel'
import { salonSellPackage } from '../client'
import { PACKAGE } from '../rules/boxes'

export function SellPackage() {
  const openBill = useOpenBill()
  const form = useDeskForm({
    sends: 'POST /salon/passes/package',
    record: 'new',
    fields: PACKAGE,
    start: { sessions: 5 },
    doing: tr('sell packages'),
    // Reads an id from both picks, so the form has to hold a client and a service before this
    // runs. The remaining fields pass through unchanged.
    send: ({ client, service, ...sold }, keyed) =>
      salonSellPackage({ ...sold, contactId: client.serverId, serviceItemId: service.id }, keyed),
    // The form is closed before the bill is opened, so it is not left standing behind it. Without
    // an invoice id the sale just closes the form.
    onSaved: ({ invoiceId }, close) => {
      close()
      if (invoiceId) openBill(invoiceId)
    },
  })
  const client = form.of('client')
  const service = form.of('service')
  return (
    <Card gap={6}>
      <FormLabel>{tr('Client')}</FormLabel>
      <CustomerField value={client.value} onChange={client.onChange} disabled={form.busy} />
      <Boxes of={form} names={['name']} />
      <ServicePick
        label={tr('Service it is for')}
        hint={tr('— pick a service —')}
        value={service.value?.id ?? null}
        name={service.value?.name}
        onChange={(_id, chosen) => service.onChange(chosen)}
        problem={service.problem}
      />
      <Boxes of={form} names={['sessions', 'pricePaise', 'validDays']} />
      <Note>
        {tr(
          'The package is billed now, with GST at the service’s rate. The sessions are then given at no charge.',
        )}
      </Note>
      <FormFoot form={form} label={tr('Make the bill')} />
    </Card>
  )
}
