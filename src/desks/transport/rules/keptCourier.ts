/*
 * Turns three courier requests into effects on what the phone keeps: a booking adds a parcel to
 * the kept list, a status move changes one in it, and a settings change rewrites the kept
 * settings. A booking is priced from the answer under the same route that a settings change
 * rewrites.
 */
import {
  commissionOf,
  type CourierParcel,
  type CourierSettings,
  isListed,
  type NewParcel,
  type ParcelMove,
  quoteFor,
} from '#/desks/transport/courier/rules/parcel'
import { adds, changes, deskKeep, does, keptList, rewrites } from '#/net/keep/rules/effects'
import { hasWords } from '#/net/keep/rules/fits'

const parcels = keptList<CourierParcel>({
  route: '/courier/consignments',
  // The status is tested first; the search words are then held against the numbers, names, phones
  // and consignee pincode.
  fits: (parcel, { status, search }) =>
    isListed(parcel, status) &&
    hasWords(
      search,
      parcel.number,
      parcel.partnerAwb,
      parcel.consignorName,
      parcel.consignorPhone,
      parcel.consigneeName,
      parcel.consigneePhone,
      parcel.consigneePincode,
    ),
})

/** As the chart on this phone says; the server says the last word. */
function priced(
  { zone, weightGrams, codPaise = 0, freightPaise }: NewParcel,
  settings?: CourierSettings,
) {
  // Without settings there is no quote, so the fees fall to 0 and a typed freight stands alone.
  const quote = settings && quoteFor(settings, { zone, weightGrams, codPaise })
  // A typed freight wins, even one of 0, because ?? passes over only null and undefined. The
  // commission is then worked out on this figure and not on the quoted one.
  const paise = freightPaise ?? quote?.freightPaise ?? 0
  return {
    codPaise,
    freightPaise: paise,
    freightTyped: freightPaise !== undefined,
    codFeePaise: quote?.codFeePaise ?? 0,
    commissionPaise: settings ? commissionOf(settings, paise) : 0,
  }
}

/** What a courier's counter does without a signal. */
export const courier = deskKeep(['/courier'], {
  'POST /courier/consignments': does<NewParcel>(({ body, day, answer, known }) => {
    // A phone sent with the booking goes before the one known for the contact.
    const consignorPhone = body.consignorPhone ?? known(body.consignorContactId)?.phone
    // The body is spread first, so the priced amounts, the empty number and the BOOKED status
    // replace whatever it holds under those names.
    return adds(parcels, {
      ...body,
      ...(consignorPhone && { consignorPhone }),
      ...priced(body, answer<CourierSettings>('/courier/settings')),
      number: '',
      status: 'BOOKED',
      bookedOn: day,
      codCollectedPaise: 0,
    })
  }),
  'POST /courier/consignments/{id}/status': does<ParcelMove>(
    ({ id, day, body: { status, receiverName = null, reason = null } }) =>
      changes(parcels, id, ({ codPaise }) => ({
        status,
        ...(status === 'DELIVERED' && {
          deliveredAt: day,
          receiverName,
          codCollectedPaise: codPaise,
        }),
        ...((status === 'RETURNED' || status === 'CANCELLED') && { returnReason: reason }),
      })),
  ),
  'PUT /courier/settings': does<CourierSettings>(({ body }) =>
    rewrites<CourierSettings>('/courier/settings', body),
  ),
})
