/*
 * Takes down the purchase of a used vehicle. useDeskForm holds the values for the fields in
 * PURCHASE, and each Boxes draws some of them by name, so the order here is the order on the
 * screen. The chosen source and kind of ID decide which further boxes and hints appear.
 */
import { todayIso } from '#/billing/calendarDay'
import { formatPaise } from '#/billing/units'
import { tr } from '#/i18n/tr'
import { Boxes } from '#/desks/kit/Boxes'
import { FormFoot } from '#/desks/kit/FormFoot'
import { useDeskForm } from '#/desks/kit/useDeskForm'
import { Body } from '#/ui/page/Body'
import { createUsedVehicle } from '../client'
import { PURCHASE } from '../rules/boxes'

export function AddForm() {
  const form = useDeskForm({
    sends: 'POST /used-vehicles',
    record: 'new',
    fields: PURCHASE,
    start: { purchasedOn: todayIso() },
    doing: tr('buy used vehicles'),
    // The choice "Not taken" is '' in the form. Spreading '' adds nothing, so the key is left out
    // of the request; 'PAN' goes along as sellerIdKind: 'PAN'.
    send: ({ sellerIdKind, ...vehicle }, keyed) =>
      createUsedVehicle({ ...vehicle, ...(sellerIdKind && { sellerIdKind }) }, keyed),
    // Made from the server's answer, which has the price in paise, and not from the typed rupees.
    tell: ({ chassisNo, purchasePaise }) => `${chassisNo}, ${formatPaise(purchasePaise)}`,
  })
  // PURCHASE starts with PRIVATE, so paidBy shows at first; changing to REGISTERED puts the tax
  // credit question in its place.
  const { source, sellerIdKind } = form.values
  return (
    <>
      <Boxes
        of={form}
        names={['chassisNo', 'regNo', 'engineNo', 'make', 'model', 'yearOfMfg', 'colour']}
      />
      <Boxes
        of={form}
        names={['kmReading', 'source', 'sellerName', 'sellerPhone', 'sellerIdKind']}
      />
      {sellerIdKind !== '' && <Boxes of={form} names={['sellerIdLast4']} />}
      <Boxes of={form} names={['purchaseRs']} />
      {source === 'PRIVATE' && <Boxes of={form} names={['paidBy']} />}
      <Boxes of={form} names={['purchasedOn']} />
      {source === 'REGISTERED' && (
        <>
          <Boxes of={form} names={['itcClaimed']} />
          <Body dim>
            {tr(
              "Enter the dealer's tax invoice as a purchase bill, too: the payment and the GST are booked from there.",
            )}
          </Body>
        </>
      )}
      {source === 'PRIVATE' && (
        <Body dim>
          {tr(
            'Handed in for a new vehicle, whose bill has it as an old item? Type the same seller and price as there: it is not paid a second time.',
          )}
        </Body>
      )}
      <Boxes of={form} names={['rcReceived']} />
      <Body dim>
        {tr(
          "A vehicle bought from a private person carries no GST. Keep the seller's ID and the RC transfer papers with this record.",
        )}
      </Body>
      <FormFoot form={form} />
    </>
  )
}
