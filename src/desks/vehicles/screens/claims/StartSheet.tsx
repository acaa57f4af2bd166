/*
 * Starts a claim for a piece that was found by its serial number. The serial, the product and the
 * customer are taken from the hit, so the user adds just the supplier and notes. The form collects
 * these two, send joins them with the facts of the hit into one createClaim call, and a successful
 * save calls onStarted, with which the parent closes the sheet.
 */
import { tr, trf } from '#/i18n/tr'
import { Boxes } from '#/desks/kit/Boxes'
import { FormFoot } from '#/desks/kit/FormFoot'
import { FormSheet } from '#/desks/kit/FormSheet'
import { useDeskForm } from '#/desks/kit/useDeskForm'
import { createClaim } from '#/desks/vehicles/client'
import { NEW_CLAIM } from '#/desks/vehicles/rules/boxes'
import type { FoundSerial } from '#/masters/stock/inventory/client'
import { CustomerField } from '#/documents/parts/CustomerField'
import { dotted } from '#/ui/dotted'
import { Body } from '#/ui/page/Body'
import { soldOnBill } from './soldEvent'

interface StartSheetProps {
  hit: FoundSerial
  onClose: () => void
  onStarted: () => void
}

export const StartSheet = ({ hit, onClose, onStarted }: StartSheetProps) => (
  <FormSheet title={`${tr('Start a claim')} · ${hit.serialNo}`} onClose={onClose}>
    <StartForm hit={hit} onStarted={onStarted} />
  </FormSheet>
)

function StartForm({ hit, onStarted }: Omit<StartSheetProps, 'onClose'>) {
  const { id, serialNo, productId, customerName } = hit
  // Null when the piece has no SOLD event; the line about the bill is then left out.
  const bill = soldOnBill(hit)
  const form = useDeskForm({
    sends: 'POST /auto/claims',
    record: id,
    fields: NEW_CLAIM,
    doing: tr('start claims'),
    // Empty values are left out of the request and not sent as null or empty text: with no
    // supplier and no notes, the body holds the serial, the product and perhaps the customer. The
    // supplier is named by its server id, because the local id means nothing to the server.
    send: ({ supplier, notes }, keyed) =>
      createClaim(
        {
          serialNo,
          productId,
          ...(customerName && { customerName }),
          ...(supplier && { supplierContactId: supplier.serverId }),
          ...(notes && { notes }),
        },
        keyed,
      ),
    onSaved: onStarted,
  })
  // Taken out once because two places use it: the picker, and the line below that shows the chosen
  // name or a hint.
  const supplier = form.of('supplier')
  return (
    <>
      <Body dim>
        {dotted([hit.product.name, customerName, bill && trf('Sold on bill {0}', bill)])}
      </Body>
      <CustomerField {...supplier} side="VENDOR" />
      <Body dim>{supplier.value?.name ?? tr('The supplier it was bought from')}</Body>
      <Boxes of={form} names={['notes']} />
      <FormFoot form={form} label={tr('Start a claim')} />
    </>
  )
}
