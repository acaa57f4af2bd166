import type {
  VehicleEnquiry as SentEnquiry,
  VehicleEnquiryList,
} from '#/desks/vehicles/deals/client'
import type { Records, Saved } from '../../frame/records'
import type { Shop } from '../../frame/shop'

export interface Enquiry extends Omit<SentEnquiry, 'id' | 'followUpDue'> {
  /** A day to call was set since it was lost. */
  isCalledAgain?: boolean | undefined
}

export const enquiries = (shop: Shop): Records<Enquiry> =>
  shop.records<Enquiry>('vehicleEnquiry', 'Enquiry')

/** Once the booking is cancelled, they may be called again, book anew, or be lost with the reason. */
export function reopenEnquiry({ whole }: Shop, id: string): void {
  const { testDriveOn } = enquiries(whole).get(id)
  enquiries(whole).change(id, { status: testDriveOn ? 'TEST_DRIVE' : 'OPEN' })
}

/** Somebody who has booked or bought elsewhere is not called again, unless a day was set after that. */
export const sentEnquiry = (enquiry: Saved<Enquiry>, today: string): SentEnquiry => ({
  ...enquiry,
  followUpDue:
    (enquiry.status === 'OPEN' ||
      enquiry.status === 'TEST_DRIVE' ||
      (enquiry.status === 'LOST' && enquiry.isCalledAgain === true)) &&
    enquiry.followUpOn !== null &&
    enquiry.followUpOn <= today,
})

export function enquiryList(shop: Shop, today: string): VehicleEnquiryList {
  const all = enquiries(shop)
    .list({ newestFirst: true })
    .map((enquiry) => sentEnquiry(enquiry, today))
  const count = (status: SentEnquiry['status']) => all.filter((one) => one.status === status).length
  const due = all.filter(({ followUpDue }) => followUpDue)
  return {
    // Who is to be called today stands first.
    items: [...due, ...all.filter(({ followUpDue }) => !followUpDue)],
    summary: {
      followUpDue: due.length,
      open: count('OPEN'),
      testDrive: count('TEST_DRIVE'),
      booked: count('BOOKED'),
      lost: count('LOST'),
    },
  }
}
