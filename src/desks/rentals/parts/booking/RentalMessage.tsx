/*
 * Offers the customer of a BOOKED or OUT booking a ready-written WhatsApp message, and shows
 * nothing for other statuses. The status picks both the button's label and the text, a
 * confirmation before the goods go or a reminder of the due date after. Pressing the button builds
 * the text, turns it into a link with the customer's number and opens it. A phone value that
 * waNumber answers with null brings a note instead of the button.
 */
import { View } from 'react-native'
import { tr, trf } from '#/i18n/tr'
import { waLink, waNumber, withPoweredBy } from '#/money/messages'
import { alert } from '#/platform/alert'
import { openLink } from '#/platform/links'
import { useBusiness } from '#/settings/business/useBusiness'
import { Btn } from '#/ui/doc/Btn'
import { Note } from '#/ui/doc/Note'
import { Section } from '#/ui/doc/Section'
import { Words } from '#/ui/Words'
import type { RentalBooking } from '../../rules/booking'
import { customerText, goodsText, timeText } from '../rentalTexts'

/**
 * Treats whatever is not BOOKED as goods that are out, so the caller must have shut out the other
 * statuses first. The values fill the numbered places by position, and the two texts take them in
 * a different order.
 */
function messageOf(booking: RentalBooking, shop: string): string {
  const { status, number, lines, outAt, dueBackAt } = booking
  const [name, goods] = [customerText(booking.customerName), goodsText(lines)]
  return status === 'BOOKED'
    ? trf(
        'Namaste {0}, your booking {1} with {2} is confirmed: {3}, from {4} until {5}.',
        name,
        number,
        shop,
        goods,
        timeText(outAt),
        timeText(dueBackAt),
      )
    : trf(
        'Namaste {0}, these goods of {1} are due back on {2}: {3}. Booking {4}.',
        name,
        shop,
        timeText(dueBackAt),
        goods,
        number,
      )
}

/** Confirms a booking in writing, or reminds whoever has the goods. */
export function RentalMessage({ booking }: { booking: RentalBooking }) {
  const { status, customerPhone } = booking
  const business = useBusiness()
  // An empty trade name counts as missing, which is why this is || and not ??. Until the business
  // is there, the message speaks of "our shop".
  const shop = business?.tradeName || business?.legalName || tr('our shop')
  // Stands below the hook, since hooks must run in the same order on each render.
  if (status !== 'BOOKED' && status !== 'OUT') return null
  const tell = () =>
    void openLink(waLink(customerPhone, withPoweredBy(messageOf(booking, shop)))).catch(() =>
      alert(tr('WhatsApp did not open'), tr('Is WhatsApp installed on this phone?')),
    )
  return (
    <>
      <Section>{tr('Tell the customer')}</Section>
      {waNumber(customerPhone) === null ? (
        <Note>
          {tr(
            'No mobile number is saved for this customer. Add one on the customer to send these messages on WhatsApp.',
          )}
        </Note>
      ) : (
        <View style={{ gap: 8, marginBottom: 12 }}>
          <Btn
            kind="ghost"
            label={
              status === 'BOOKED'
                ? tr('WhatsApp: booking confirmed')
                : tr('WhatsApp: goods due back')
            }
            onPress={tell}
          />
          <Words tone="quiet">
            {tr('WhatsApp opens with the message written — you press Send.')}
          </Words>
        </View>
      )}
    </>
  )
}
