/*
 * Turns a pickup request into a lorry receipt through one form. It asks for a sender or receiver
 * only where the request has none, then for the freight and how it is paid. Who is billed and who
 * pays the GST comes from freightPayers, both for what is shown and for what is sent, so the two
 * follow the same rule.
 */
import { Boxes } from '#/desks/kit/Boxes'
import { Choices } from '#/desks/kit/Choices'
import { FormFoot } from '#/desks/kit/FormFoot'
import { PartyField } from '#/desks/kit/PartyField'
import { useDeskForm } from '#/desks/kit/useDeskForm'
import { FreightWithGst } from '#/desks/transport/parts/FreightWithGst'
import { freightPayers } from '#/desks/transport/rules/freightPayers'
import { useShopFacts } from '#/desks/transport/useShopFacts'
import { tr } from '#/i18n/tr'
import { convertPickup } from '../client'
import type { PickupRequest } from '../records'
import { BOOKING } from '../rules/boxes'

/** Makes the lorry receipt of the goods that are fetched. */
export function BookPickup({ request }: { request: PickupRequest }) {
  const { id, consignorContactId, consigneeContactId } = request
  // Undefined while the shop's facts are not there, and passed on to freightPayers like that.
  const isOurGst = useShopFacts()?.gtaForwardCharge
  const form = useDeskForm({
    sends: `POST /fleet/pickups/${id}/convert`,
    fields: BOOKING,
    doing: tr('book a lorry receipt'),
    // The payers are spread after the form's own values and so win over them. paidAtBookingMode is
    // taken out first and put back for PAID alone: a mode chosen before switching to TO_PAY is not
    // sent.
    send: ({ paidAtBookingMode, ...booking }, keyed) =>
      convertPickup(
        id,
        {
          ...booking,
          ...freightPayers(booking.paymentBasis, booking, isOurGst),
          ...(booking.paymentBasis === 'PAID' && { paidAtBookingMode }),
        },
        keyed,
      ),
    // Names the new receipt, or the request itself if the answer has no receipt number.
    tell: ({ number, lrNumber }) => lrNumber ?? number,
  })
  // What remains in `parties` includes the contacts picked here; the request's own contacts come
  // before them when the GST is worked out.
  const { freightPaise, paymentBasis, ...parties } = form.values
  const payers = freightPayers(paymentBasis, form.values, isOurGst)
  return (
    <>
      {!consignorContactId && <PartyField {...form.of('consignorContactId')} />}
      {!consigneeContactId && <PartyField {...form.of('consigneeContactId')} />}
      <Boxes of={form} names={['freightPaise', 'paymentBasis']} />
      {paymentBasis === 'PAID' && <Boxes of={form} names={['paidAtBookingMode']} />}
      <Choices {...form.of('billTo')} value={payers.billTo} />
      <Choices {...form.of('gstPaidBy')} value={payers.gstPaidBy} />
      {freightPaise !== null && (
        <FreightWithGst
          {...payers}
          consignorId={consignorContactId ?? parties.consignorContactId}
          consigneeId={consigneeContactId ?? parties.consigneeContactId}
          amounts={[freightPaise]}
        />
      )}
      <FormFoot form={form} label={tr('Book the LR')} />
    </>
  )
}
