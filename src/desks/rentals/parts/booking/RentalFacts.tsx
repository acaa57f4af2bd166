/*
 * Shows the head of a booking and the facts known about it: customer, times, place, driver and
 * proof of identity. The facts are first gathered as pairs of label and value, and a pair without
 * a value is dropped when they are drawn. A new fact therefore needs only one more pair.
 */
import { tr, trf } from '#/i18n/tr'
import { Card } from '#/ui/doc/Card'
import { DocRow } from '#/ui/doc/DocRow'
import { KV } from '#/ui/doc/KV'
import { dotted } from '#/ui/dotted'
import { Words } from '#/ui/Words'
import type { RentalBooking } from '../../rules/booking'
import { RENTAL_ID_PROOFS } from '../../rules/words'
import { OverdueTag } from '../OverdueTag'
import { customerText, statusTag, timeText } from '../rentalTexts'

/**
 * An ID type found in the list with last digits 1234 reads as its word followed by ••••1234.
 * Without digits only the dots remain. An unknown or absent type gives null, which drops the whole
 * row.
 */
function proofText({ idProofType, idProofLast4 }: RentalBooking): string | null {
  const word = RENTAL_ID_PROOFS.find(([type]) => type === idProofType)?.[1]
  return word ? `${tr(word)} ••••${idProofLast4 ?? ''}` : null
}

/** Who has the goods, from when until when, and where they are. */
export function RentalFacts({ booking }: { booking: RentalBooking }) {
  const { status, outAt, dueBackAt, returnedAt, overdue, cancelReason } = booking
  // The first label follows the status: goods of a booked or cancelled rental have not left, so it
  // speaks of the future. The labels are also the React keys and must differ from one another.
  const facts: readonly (readonly [label: string, value: string | null | undefined])[] = [
    [
      status === 'BOOKED' || status === 'CANCELLED' ? tr('Goes out') : tr('Went out'),
      timeText(outAt),
    ],
    [tr('Due back'), timeText(dueBackAt)],
    [tr('Came back'), returnedAt && timeText(returnedAt)],
    [tr('Venue'), booking.siteAddress],
    [tr('Vehicle no.'), booking.vehicleNo],
    [tr('Driver'), dotted([booking.driverName, booking.driverPhone])],
    [tr('ID proof'), proofText(booking)],
  ]
  return (
    <>
      <DocRow
        title={customerText(booking.customerName)}
        sub={dotted([booking.number, booking.customerPhone])}
        tag={statusTag(status)}
      >
        {overdue && <OverdueTag />}
      </DocRow>
      <Card gap={6}>
        {facts.map(([label, value]) =>
          value ? <KV key={label} label={label} value={value} /> : null,
        )}
        {booking.notes ? <Words>{booking.notes}</Words> : null}
        {booking.returnNote ? <Words>{trf('Return: {0}', booking.returnNote)}</Words> : null}
        {status === 'CANCELLED' && cancelReason ? (
          <Words tone="danger">{trf('Cancelled: {0}', cancelReason)}</Words>
        ) : null}
      </Card>
    </>
  )
}
