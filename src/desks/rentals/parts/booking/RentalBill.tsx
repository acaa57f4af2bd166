/*
 * Shows the booking's bill, with its total and what is still due, and offers the button that makes
 * one. The amounts are taken from the invoice as they come; nothing is added up here.
 */
import { formatPaise } from '#/billing/units'
import { BillButton } from '#/desks/kit/BillButton'
import { tr } from '#/i18n/tr'
import { Card } from '#/ui/doc/Card'
import { KV } from '#/ui/doc/KV'
import { Section } from '#/ui/doc/Section'
import { convertRental } from '../../client'
import type { RentalBooking } from '../../rules/booking'

/** The bill, once the goods are back: late days and damage are on it then. */
export function RentalBill({ booking }: { booking: RentalBooking }) {
  const { id, status, invoice } = booking
  // A booking that is OUT without a bill shows nothing. One that has an invoiceId keeps the
  // section whatever its status. The id is enough for that: if the invoice itself is absent, only
  // the amounts are left out.
  if (status !== 'RETURNED' && !booking.invoiceId) return null
  return (
    <>
      <Section>{tr('BILL')}</Section>
      <Card gap={6}>
        {invoice && (
          <>
            <KV label={tr('Bill')} value={invoice.invoiceNumber ?? tr('Draft — not issued yet')} />
            <KV label={tr('Total')} value={formatPaise(invoice.totalPaise)} />
            <KV strong label={tr('Balance due')} value={formatPaise(invoice.balanceDuePaise)} />
          </>
        )}
        <BillButton
          item={booking}
          label={tr('Make the bill')}
          asks={tr(
            'This makes a draft bill: the rent for the days counted, and any charge from the return. You check it and issue it yourself.',
          )}
          sends={`POST /rentals/${id}/convert-to-invoice`}
          make={(keyed) => convertRental(id, keyed)}
        />
      </Card>
    </>
  )
}
