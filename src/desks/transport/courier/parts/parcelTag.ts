/*
 * Turns a parcel's status into the translated label and the tone used by the list and the parcel
 * view.
 */
import { tr } from '#/i18n/tr'
import type { DocTag } from '#/ui/doc/Tag'
import type { CourierParcel } from '../rules/parcel'

export function parcelTag({ status }: Pick<CourierParcel, 'status'>): DocTag {
  switch (status) {
    case 'BOOKED':
      return { label: tr('Booked'), tone: 'wait' }
    case 'IN_TRANSIT':
      return { label: tr('In transit'), tone: 'wait' }
    case 'DELIVERED':
      return { label: tr('Delivered'), tone: 'done' }
    case 'RETURNED':
      return { label: tr('Returned'), tone: 'bad' }
    // Only CANCELLED is left here; a status newly added to ParcelStatus would land here too.
    default:
      return { label: tr('Cancelled'), tone: 'off' }
  }
}
