import type { ChargeLine, IdProofType, ReturnedLine } from '#/desks/rentals/rules/booking'
import type { RateBasis, RentalStatus } from '#/desks/rentals/rules/rental'
import type { Records, Saved } from '../../frame/records'
import type { Shop } from '../../frame/shop'

export interface GoodsOut extends Partial<ReturnedLine> {
  serviceItemId: string
  quantity: string
  description: string | null
  /** Where the shop has hired it itself: it is none of the shop's own stock. */
  vendorName: string | null
  vendorCostPaise: number | null
  /** A unit's for one period, as the customer was told it. None where the item had no rate then: it has today's. */
  ratePaise: number | null
  rateSeason: string | null
}

export interface Rental {
  number: string
  status: RentalStatus
  contactId: string
  rateBasis: RateBasis
  graceHours: number
  /** As booked, and from then on as they really went. */
  outAt: string
  dueBackAt: string
  lines: readonly GoodsOut[]
  chargeLines: readonly ChargeLine[]
  advancePlan: readonly { dueOn: string; amountPaise: number }[]
  idProofType: IdProofType | null
  idProofLast4: string | null
  siteAddress: string | null
  notes: string | null
  vehicleNo: string | null
  driverName: string | null
  driverPhone: string | null
  /** More than is free was booked, and meant. */
  allowOverbook: boolean
  returnedAt: string | null
  returnNote: string | null
  /** What the return costs beside the rent. */
  returnCharges: readonly ChargeLine[]
  cancelReason: string | null
  invoiceId: string | null
}

export const RENTAL_INDEX = `
  CREATE INDEX IF NOT EXISTS rentals_by_status
    ON records (business_id, json_extract(data, '$.status'), json_extract(data, '$.returnedAt'))
    WHERE kind = 'rental';
`

export const rentals = (shop: Shop): Records<Rental> =>
  shop.records<Rental>('rental', 'Rental booking')

export const momentOf = (shop: Shop): string => new Date(shop.madeAt()).toISOString()

interface Held {
  from: number
  to: number
}

/** How long a booking keeps its goods: those that are late are still out at this moment. */
export function heldFor({ status, outAt, dueBackAt, returnedAt }: Rental, now: number): Held {
  const due = Date.parse(returnedAt ?? dueBackAt)
  return { from: Date.parse(outAt), to: status === 'OUT' ? Math.max(due, now + 1) : due }
}

export type SavedRental = Saved<Rental>
