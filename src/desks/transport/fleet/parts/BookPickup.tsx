import { useState } from 'react'
import { tr, trk } from '#/i18n/tr'
import { CustomerField } from '#/documents/parts/CustomerField'
import type { PartyPick } from '#/documents/parts/partyPick'
import { useBooking } from '#/ui/page/useBooking'
import { FreightWithGst } from '#/desks/transport/parts/FreightWithGst'
import { amountOf } from '#/desks/transport/rules/amountOf'
import { useShopFacts } from '#/desks/transport/useShopFacts'
import { type ConvertBody, convertPickup } from '../client'
import type { PayMode, PickupRequest } from '../records'
import { type Choices, FLEET_PAY_MODES } from '../rules/fleetWords'
import { AmountInput } from './AmountInput'
import { Choice } from './Choice'
import { FormFoot } from './FormFoot'
import { Small } from './Small'

const BASES: Choices<ConvertBody['paymentBasis']> = [
  ['PAID', trk('Paid (at booking)')],
  ['TO_PAY', trk('To pay (at delivery)')],
  ['TO_BE_BILLED', trk('To be billed')],
]
const BILL_TO: Choices<ConvertBody['billTo']> = [
  ['CONSIGNOR', trk('Consignor (sender)')],
  ['CONSIGNEE', trk('Consignee (receiver)')],
]
const GST_PAID_BY: Choices<ConvertBody['gstPaidBy']> = [
  ['CONSIGNOR', trk('Consignor')],
  ['CONSIGNEE', trk('Consignee')],
  ['TRANSPORTER', trk('Transporter (us)')],
]

interface BookPickupProps {
  request: PickupRequest
  onBooked: () => Promise<void>
}

/** Makes the lorry receipt of the goods that are fetched. */
export function BookPickup({ request, onBooked }: BookPickupProps) {
  const [consignor, setConsignor] = useState<PartyPick | null>(null)
  const [consignee, setConsignee] = useState<PartyPick | null>(null)
  const [freight, setFreight] = useState('')
  const [paymentBasis, setBasis] = useState<ConvertBody['paymentBasis']>('TO_BE_BILLED')
  const [mode, setMode] = useState<PayMode>('CASH')
  const [billTo, setBillTo] = useState<ConvertBody['billTo']>('CONSIGNOR')
  const [chosenPayer, setGstPaidBy] = useState<ConvertBody['gstPaidBy'] | null>(null)
  const isOurs = useShopFacts()?.gtaForwardCharge
  const gstPaidBy = chosenPayer ?? (isOurs ? 'TRANSPORTER' : 'CONSIGNOR')
  const form = useBooking<PickupRequest>({
    form: `book pick-up ${request.id}`,
    doing: tr('book a lorry receipt'),
    tell: ({ number, lrNumber }) => lrNumber ?? number,
  })
  const asksConsignor = !request.consignorContactId
  const asksConsignee = !request.consigneeContactId
  const freightPaise = amountOf(freight)
  const book = async () => {
    if (freightPaise === null) return
    const booked = await form.book((keyed) =>
      convertPickup(
        request.id,
        {
          ...(asksConsignor && consignor && { consignorContactId: consignor.serverId }),
          ...(asksConsignee && consignee && { consigneeContactId: consignee.serverId }),
          freightPaise,
          paymentBasis,
          billTo,
          gstPaidBy,
          ...(paymentBasis === 'PAID' && { paidAtBookingMode: mode }),
        },
        keyed,
      ),
    )
    if (booked) await onBooked()
  }
  return (
    <>
      {asksConsignor && (
        <>
          <Small>{tr('Consignor (sender)')}</Small>
          <CustomerField value={consignor} onChange={setConsignor} disabled={form.busy} />
        </>
      )}
      {asksConsignee && (
        <>
          <Small>{tr('Consignee (receiver)')}</Small>
          <CustomerField value={consignee} onChange={setConsignee} disabled={form.busy} />
        </>
      )}
      <AmountInput
        label={tr('Freight (Rs)')}
        value={freight}
        onChange={(typed) => {
          form.clear()
          setFreight(typed)
        }}
      />
      <Choice of={BASES} value={paymentBasis} onChange={setBasis} />
      {paymentBasis === 'PAID' && <Choice of={FLEET_PAY_MODES} value={mode} onChange={setMode} />}
      <Small>{tr('Bill the freight to')}</Small>
      <Choice of={BILL_TO} value={billTo} onChange={setBillTo} />
      <Small>{tr('GST on the freight paid by')}</Small>
      <Choice of={GST_PAID_BY} value={gstPaidBy} onChange={setGstPaidBy} />
      {freightPaise !== null && (
        <FreightWithGst
          billTo={billTo}
          gstPaidBy={gstPaidBy}
          consignorId={request.consignorContactId ?? consignor?.serverId}
          consigneeId={request.consigneeContactId ?? consignee?.serverId}
          amounts={[freightPaise]}
        />
      )}
      <FormFoot
        label={tr('Book the LR')}
        form={form}
        disabled={
          freightPaise === null || (asksConsignor && !consignor) || (asksConsignee && !consignee)
        }
        onPress={() => void book()}
      />
    </>
  )
}
