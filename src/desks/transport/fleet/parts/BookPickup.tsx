import { useState } from 'react'
import { Boxes } from '#/desks/kit/Boxes'
import { Choices } from '#/desks/kit/Choices'
import { FormFoot } from '#/desks/kit/FormFoot'
import { PartyField } from '#/desks/kit/PartyField'
import { useDeskForm } from '#/desks/kit/useDeskForm'
import { FreightWithGst } from '#/desks/transport/parts/FreightWithGst'
import { useShopFacts } from '#/desks/transport/useShopFacts'
import { tr } from '#/i18n/tr'
import { type ConvertBody, convertPickup } from '../client'
import type { PickupRequest } from '../records'
import { BOOKING, GST_PAID_BY } from '../rules/boxes'

/** Makes the lorry receipt of the goods that are fetched. */
export function BookPickup({ request }: { request: PickupRequest }) {
  const { id, consignorContactId, consigneeContactId } = request
  const [chosenPayer, setPayer] = useState<ConvertBody['gstPaidBy'] | null>(null)
  const isOurs = useShopFacts()?.gtaForwardCharge
  const gstPaidBy = chosenPayer ?? (isOurs ? 'TRANSPORTER' : 'CONSIGNOR')
  const form = useDeskForm({
    sends: `POST /fleet/pickups/${id}/convert`,
    fields: BOOKING,
    doing: tr('book a lorry receipt'),
    send: ({ paidAtBookingMode, ...booking }, keyed) =>
      convertPickup(
        id,
        { ...booking, gstPaidBy, ...(booking.paymentBasis === 'PAID' && { paidAtBookingMode }) },
        keyed,
      ),
    tell: ({ number, lrNumber }) => lrNumber ?? number,
  })
  const { freightPaise, paymentBasis, billTo, ...parties } = form.values
  return (
    <>
      {!consignorContactId && <PartyField {...form.of('consignorContactId')} />}
      {!consigneeContactId && <PartyField {...form.of('consigneeContactId')} />}
      <Boxes of={form} names={['freightPaise', 'paymentBasis']} />
      {paymentBasis === 'PAID' && <Boxes of={form} names={['paidAtBookingMode']} />}
      <Boxes of={form} names={['billTo']} />
      <Choices
        label={tr(GST_PAID_BY.label)}
        field={GST_PAID_BY}
        value={gstPaidBy}
        onChange={setPayer}
      />
      {freightPaise !== null && (
        <FreightWithGst
          billTo={billTo}
          gstPaidBy={gstPaidBy}
          consignorId={consignorContactId ?? parties.consignorContactId}
          consigneeId={consigneeContactId ?? parties.consigneeContactId}
          amounts={[freightPaise]}
        />
      )}
      <FormFoot form={form} label={tr('Book the LR')} />
    </>
  )
}
