import type { ProductUsage } from '#/desks/salon/rules/salon'
import type { Records } from '../../frame/records'
import type { Shop } from '../../frame/shop'
import { paidBy, type Session } from './passes'

interface Used {
  products: readonly ProductUsage[]
  /** The day on which the visit was saved. */
  on: string
  /** The bill was cancelled. */
  isBack: boolean
}

export interface Sitting {
  contactId: string
  day: string
  lines: {
    serviceItemId: string
    name: string
    stylist: string | null
    /** As the rate card said on that day. */
    pricePaise: number | null
    /** Of a package that was paid for before. */
    session?: Session | null
  }[]
  /** Of the client's tier on that day. */
  discountBps: number
  note: string | null
  tipPaise: number
  /** What each gets of it. */
  tips: { name: string | null; paise: number }[]
  /** What the products cost that were used. */
  costPaise: number
  /** Of these, what has left the shelf. Visits from before took nothing. */
  used?: Used
  appointmentId: string | null
  invoiceId: string | null
}

/** The page of each client asks for their own. */
export const SITTING_INDEX = `
  CREATE INDEX IF NOT EXISTS salon_sittings_by_client ON records (business_id, json_extract(data, '$.contactId'))
    WHERE kind = 'salonSitting';
`

export const sittings = (shop: Shop): Records<Sitting> =>
  shop.records<Sitting>('salonSitting', 'Visit')

/** Whether sessions have paid for all that was done: such a visit needs no bill. */
export const isPaid = (shop: Shop, { lines }: Pick<Sitting, 'lines'>): boolean =>
  lines.every(({ session }) => paidBy(shop, session) !== null)
