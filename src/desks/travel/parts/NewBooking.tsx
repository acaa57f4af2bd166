/*
 * Draws the form for a new booking and posts it. `BOOKING` describes the boxes, `bookingProblem`
 * checks the rules that span several of them, and `useDeskForm` joins both to
 * `createTravelBooking`. Three choices reshape the form: a chosen customer hides the walk-in name
 * and phone, a fare paid as pure agent asks for the receipt number, and a taxed tour asks for its
 * GST rate.
 */
import { View } from 'react-native'
import { useHasGst } from '#/billing/useSeller'
import { Boxes } from '#/desks/kit/Boxes'
import { FormFoot } from '#/desks/kit/FormFoot'
import { useDeskForm } from '#/desks/kit/useDeskForm'
import { CustomerField } from '#/documents/parts/CustomerField'
import { tr } from '#/i18n/tr'
import { Note } from '#/ui/doc/Note'
import { Section } from '#/ui/doc/Section'
import { Words } from '#/ui/Words'
import { ToggleLine } from '#/ui/signin/ToggleLine'
import { createTravelBooking } from '../client'
import { BOOKING } from '../rules/boxes'
import { bookingProblem } from '../rules/bookingProblem'

/** A ticket, a room or a visa that is got for somebody: the fare, our fee and our commission. */
export function NewBooking({ onSaved }: { onSaved: (id: string) => void }) {
  const hasGst = useHasGst()
  // Used both to draw the GST box and to build the request, so a rate is sent just when its box
  // would be shown. This matters because `tourGst` starts at '5': without the test an air ticket
  // would go out with a rate nobody chose.
  const asksRate = ({ kind, passThrough }: { kind: string; passThrough: boolean }) =>
    hasGst && kind === 'TOUR' && !passThrough
  // Just the passengers get a starting value here; defaults such as the kind 'AIR' come from
  // `BOOKING`.
  const form = useDeskForm({
    sends: 'POST /travel/bookings',
    record: 'new',
    fields: BOOKING,
    start: { passengers: 1 },
    doing: tr('take bookings'),
    check: bookingProblem,
    // `customer`, `walkIn` and `tourGst` belong to the form alone, so they are taken out before
    // the rest is spread into the request. A chosen customer's name wins over a walk-in name typed
    // earlier, and `contactId` is left out when no customer is chosen. Money boxes left blank go
    // as 0: a fare of 500000 paise with no fee typed sends 500000 and 0. The GST choice '5'
    // becomes 500, and '18' becomes 1800.
    send: ({ customer, walkIn, tourGst, ...booking }, keyed) =>
      createTravelBooking(
        {
          ...booking,
          ...(customer && { contactId: customer.serverId }),
          customerName: customer?.name ?? walkIn ?? '',
          farePaise: booking.farePaise ?? 0,
          serviceFeePaise: booking.serviceFeePaise ?? 0,
          commissionPaise: booking.commissionPaise ?? 0,
          ...(asksRate(booking) && { gstRateBps: tourGst === '5' ? 500 : 1800 }),
        },
        keyed,
      ),
    // Just the id is passed on; the screen uses it to show the saved booking in place of the form.
    onSaved: ({ id }) => onSaved(id),
  })
  // This field and `passThrough` have controls of their own instead of `Boxes`, and their values
  // also decide which other boxes appear.
  const customer = form.of('customer')
  const passThrough = form.of('passThrough')
  return (
    <>
      <Section>{tr('Customer')}</Section>
      <CustomerField
        value={customer.value}
        onChange={customer.onChange}
        onEmpty={() => customer.onChange(null)}
        disabled={form.busy}
      />
      {!customer.value && <Boxes of={form} names={['walkIn', 'customerPhone']} />}
      <Section>{tr('The booking')}</Section>
      <Boxes
        of={form}
        names={['kind', 'description', 'supplier', 'pnr', 'travelOn', 'passengers']}
      />
      <Boxes of={form} names={['farePaise', 'serviceFeePaise', 'commissionPaise']} />
      <ToggleLine value={passThrough.value} onChange={passThrough.onChange}>
        <View style={{ flex: 1 }}>
          <Words>
            {tr("The fare is paid to the supplier on the customer's behalf (pure agent)")}
          </Words>
        </View>
      </ToggleLine>
      {passThrough.value && <Boxes of={form} names={['receiptNo']} />}
      <Note whole>
        {passThrough.value
          ? tr(
              "The fare is left out of the bill's value and shown on its own line with the receipt number. Tick this only if you hold the supplier's receipt and charge the customer exactly that amount (CGST Rule 33). Your CA will see it.",
            )
          : tr(
              "Not ticked: the fare is taxed with your fee on the bill (the safe side). Tick it only when you are the customer's pure agent.",
            )}
      </Note>
      {asksRate({ kind: form.of('kind').value, passThrough: passThrough.value }) && (
        <>
          <Boxes of={form} names={['tourGst']} />
          {form.of('tourGst').value === '5' && (
            <Note>
              {tr(
                "GST on the hotel, the bus and the like can't be claimed then. Mark their bills as not claimed.",
              )}
            </Note>
          )}
        </>
      )}
      <Boxes of={form} names={['notes']} />
      <FormFoot form={form} label={tr('Save the booking')} />
    </>
  )
}
