/*
 * Shows one booking with its money, its bills and what can still be done with it. `BookingView`
 * loads it by id, `Shown` works out from the status and the two invoice ids which buttons appear,
 * and `Planned` lays out the lines of the customer's bill. The customer's bill and the supplier's
 * commission bill are followed apart, each with its own id and draft flag. A booking that has no
 * number yet gets no button to bill or cancel it and no slip.
 */
import { formatPaise } from '#/billing/units'
import { Answer } from '#/desks/kit/Answer'
import { BillButton } from '#/desks/kit/BillButton'
import { DeedButton } from '#/desks/kit/DeedButton'
import { useOpenBill } from '#/desks/kit/useOpenBill'
import { ShareSlip } from '#/desks/kit/ShareSlip'
import { tr, trf } from '#/i18n/tr'
import { Btn } from '#/ui/doc/Btn'
import { BtnRow } from '#/ui/doc/BtnRow'
import { Card } from '#/ui/doc/Card'
import { fmtDay } from '#/ui/doc/fmtDay'
import { KV } from '#/ui/doc/KV'
import { Note } from '#/ui/doc/Note'
import { Section } from '#/ui/doc/Section'
import { dotted } from '#/ui/dotted'
import { useLoad } from '#/ui/page/useLoad'
import {
  billTravelBooking,
  cancelTravelBooking,
  getTravelBooking,
  travelSlipSource,
} from '../client'
import { type BillPlan, kindWord, type TravelBooking } from '../rules/booking'
import { bookingTag } from './bookingTag'

export function BookingView({ id }: { id: string }) {
  // `id` is the dependency of the load, so a change of booking asks for the new one.
  const load = useLoad(() => getTravelBooking(id), [id])
  return <Answer load={load}>{(booking) => <Shown booking={booking} />}</Answer>
}

function Shown({ booking }: { booking: TravelBooking & { plan?: BillPlan } }) {
  // `plan` can be absent, and then neither the bill lines nor the note about commission alone is
  // drawn.
  const { id, number, status, invoiceId, commissionInvoiceId, commissionPaise, plan } = booking
  // A missing flag counts as issued: with a `commissionInvoiceId` the commission then reads as
  // billed, and the button that opens the draft stays away.
  const { isCommissionDraft = false } = booking
  // Called on each render although just the commission draft uses it, because React needs hooks to
  // run in the same order every time.
  const openBill = useOpenBill()
  // A draft bill already ends this state, although `isBillDue` still counts the draft as due.
  // Cancelling needs this and also no commission bill, since the server refuses a booking whose
  // commission is on one.
  const isOpen = status === 'BOOKED' && !invoiceId
  // `??` moves on to the fee when the fare is null, so a plan with a fee alone counts, and a
  // missing plan or one with both null doesn't. Once there is an `invoiceId`, the bill button is
  // shown whatever this says.
  const hasLines = Boolean(plan?.fare ?? plan?.fee)
  // The GST rate is kept in hundredths of a percent: 500 is shown as 5% and 1800 as 18%. It is
  // compared with undefined, so a rate of 0 would still get its line.
  return (
    <>
      <Card gap={6}>
        <KV strong label={tr('Status')} value={bookingTag(booking).label} />
        {number !== '' && <KV label={tr('Number')} value={number} />}
        <KV
          label={tr('Booking')}
          value={dotted([tr(kindWord(booking.kind)), booking.description, booking.pnr])}
        />
        {booking.travelOn && <KV label={tr('Travel date')} value={fmtDay(booking.travelOn)} />}
        <KV
          label={tr('Customer')}
          value={dotted([
            booking.customerName,
            booking.customerPhone,
            trf('{0} passengers', booking.passengers),
          ])}
        />
        {booking.supplier && <KV label={tr('Supplier')} value={booking.supplier} />}
        {plan && <Planned booking={booking} plan={plan} />}
        {booking.gstRateBps !== undefined && (
          <KV label={tr('GST')} value={`${booking.gstRateBps / 100}%`} />
        )}
        {commissionPaise > 0 && (
          <KV
            label={tr('Commission from the supplier')}
            value={dotted([
              formatPaise(commissionPaise),
              commissionInvoiceId && (isCommissionDraft ? tr('Draft') : tr('billed')),
            ])}
          />
        )}
      </Card>
      {booking.notes && <Note>{booking.notes}</Note>}
      {number !== '' && (
        <BtnRow>
          {(invoiceId || (isOpen && hasLines)) && (
            <BillButton
              item={booking}
              label={tr('Make the bill')}
              sends={`POST /travel/bookings/${id}/bill`}
              make={(keyed) => billTravelBooking(id, keyed)}
            />
          )}
          {isOpen && !commissionInvoiceId && (
            <DeedButton
              kind="danger"
              label={tr('Cancel the booking')}
              asks={dotted([number, booking.customerName, booking.description])}
              sends={`POST /travel/bookings/${id}/cancel`}
              doing={tr('take bookings')}
              send={(keyed) => cancelTravelBooking(id, keyed)}
              onSaved={() => undefined}
            />
          )}
        </BtnRow>
      )}
      {commissionInvoiceId && isCommissionDraft && (
        <BtnRow>
          <Btn
            flex={1}
            kind="ghost"
            label={tr('Open the commission bill')}
            onPress={() => openBill(commissionInvoiceId)}
          />
        </BtnRow>
      )}
      {number !== '' && (
        <>
          <Section>{tr('Booking slip')}</Section>
          <ShareSlip name={number} source={() => travelSlipSource(id)} />
        </>
      )}
    </>
  )
}

function Planned({
  booking: { kind },
  plan: { fare, fee },
}: {
  booking: TravelBooking
  plan: BillPlan
}) {
  // `planOf` makes a line only for an amount above zero, so a booking with commission but no fare
  // and no fee ends here.
  if (!fare && !fee) {
    return <Note>{tr('Nothing to bill the customer: this booking only has commission.')}</Note>
  }
  // `about` starts the fare's name with the English word for the kind, and `replace` swaps its
  // first occurrence for the translated one: in Hindi 'Air ticket · Delhi' becomes 'हवाई टिकट ·
  // Delhi'. The route or PNR after it stays as typed. The fee's name is a fixed text, so `tr`
  // takes it whole.
  return (
    <>
      {fare && (
        <>
          <KV
            label={fare.name.replace(kindWord(kind), tr(kindWord(kind)))}
            value={formatPaise(fare.amountPaise)}
          />
          <KV
            label={tr('How')}
            value={
              fare.mode === 'PASS_THROUGH'
                ? dotted([tr("Paid on the customer's behalf, no GST"), fare.receiptNo])
                : tr('Taxed with our fee')
            }
          />
        </>
      )}
      {fee && <KV label={tr(fee.name)} value={formatPaise(fee.amountPaise)} />}
    </>
  )
}
