/*
 * Edits single facts of an order, all through one helper. In a write block it fetches the open
 * order, keeps the extras under its id, and stamps the row with the new columns and the names of
 * the extras. Both parts therefore reach the server with the next sync.
 */
import { database } from '#/store/database'
import type { RestOrder } from '#/store/records/restaurant'
import { keepExtras, type RestOrderExtras } from './extras'
import { openOne } from './liveOrders'
import { stamp } from './stamp'

type Order = Pick<RestOrder, 'id'>
type Values = Parameters<typeof stamp<'rest_orders'>>[1]

/** Changes an open order, together with what is kept beside its row. */
const change = ({ id }: Order, values: Values, extras: RestOrderExtras = {}): Promise<void> =>
  database.write(async ({ kv }) => {
    // Comes first: when it throws, neither the extras nor the row have been touched.
    const order = await openOne(id)
    const names = Object.keys(extras)
    if (names.length > 0) await keepExtras(kv, { [id]: extras })
    // The stamp compares columns only, so it has to be told which extras were set.
    stamp(order, values, Date.now(), names)
  })

/** More than the limit, and how the server knows of it. */
export type AgreedDiscount = Required<Pick<RestOrderExtras, 'agreed' | 'leave'>>

const NOTHING_AGREED: AgreedDiscount = { agreed: '0', leave: '' }

export interface BillOptions {
  serviceChargeBps: number
  discountBps: number
  discountPaise: number
  /** Why the discount is given. */
  reason?: string
  agreed?: AgreedDiscount | null
}

/**
 * A reason left undefined stays as it was, while one given without a discount is blanked. With a
 * discount but no new agreement, the earlier agreement stays.
 */
export function setBillOptions(order: Order, options: BillOptions): Promise<void> {
  const { serviceChargeBps, discountBps, discountPaise, reason, agreed } = options
  // Either form counts: 0 bps with 5000 paise is a discount too.
  const hasDiscount = discountBps !== 0 || discountPaise !== 0
  return change(
    order,
    {
      service_charge_bps: serviceChargeBps,
      discount_bps: discountBps,
      discount_paise: discountPaise,
    },
    {
      ...(reason !== undefined && { reason: hasDiscount ? reason.trim() : '' }),
      // What was taken back has to be allowed anew.
      ...(hasDiscount ? agreed : NOTHING_AGREED),
    },
  )
}

/**
 * Passes no columns, so only the two extras are marked as unsent.
 */
export const keepAgreed = (order: Order, agreed: AgreedDiscount): Promise<void> =>
  change(order, {}, agreed)

export const setGuestFlag = (order: Order, flag: string): Promise<void> =>
  change(order, {}, { flag: flag.trim() })

export const setDeliveryPerson = (order: Order, name: string): Promise<void> =>
  change(order, {}, { person: name.trim() })

export const setGuests = (order: Order, guests: number | null): Promise<void> =>
  change(order, { guests })

export const markBillPrinted = (order: Order): Promise<void> =>
  change(order, { status: 'BILL_PRINTED', bill_printed_at: Date.now() })

export const moveOrder = (order: Order, tableId: string): Promise<void> =>
  change(order, { table_id: tableId })
