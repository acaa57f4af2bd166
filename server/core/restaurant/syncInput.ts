import { z } from 'zod'
import { APP_PLATFORMS } from '#/desks/restaurant/rules/deliveryApps'
import { ITEM_STATUSES, ORDER_STATUSES, ORDER_TYPES } from '#/desks/restaurant/rules/statuses'
import { bps, paise, quantity, text } from '../../frame/input'

/** Cut rather than refused: a long note must not keep a dish from the kitchen. */
const words = (longest: number) =>
  z
    .string()
    .transform((typed) => typed.trim().slice(0, longest) || null)
    .nullable()
    .optional()
/** Kept when it was emptied: the other phones have to hear of it. */
const flag = (longest: number) =>
  z
    .string()
    .transform((typed) => typed.trim().slice(0, longest))
    .optional()
/** Of many joined tables: whose allergy was cut off would be served it. */
const LONGEST_GUEST_FLAG = 2000
const id = text(60)
const named = id.nullable().optional()
const time = z.iso.datetime({ offset: true }).optional()
/** "M2" */
const tag = z
  .string()
  .regex(/^[A-Z]{1,4}\d{1,6}$/)
  .nullable()
  .optional()
  .catch(null)
const count = z.int().min(0).nullable().optional()

/** What a phone has changed of a row; all that it leaves out stays as it is. */
export const orderRow = z.object({
  id,
  source: z.enum(APP_PLATFORMS).optional(),
  orderType: z.enum(ORDER_TYPES).optional(),
  tableId: named,
  tokenNumber: count,
  deviceTag: tag,
  status: z.enum(ORDER_STATUSES).optional(),
  guests: count,
  customerName: words(191),
  customerPhone: words(40),
  deliveryAddress: words(500),
  serviceChargeBps: bps.optional(),
  discountBps: bps.optional(),
  discountPaise: paise.optional(),
  openedAt: time,
  billedAt: time.nullable(),
  billedDishes: z.record(z.string(), quantity).optional(),
  mergedIntoId: named,
  aggregatorOrderRef: words(40),
  guestFlag: flag(LONGEST_GUEST_FLAG),
  deliveryPerson: flag(191),
  discountReason: flag(300),
  discountLeave: flag(200),
})

export const ticketRow = z.object({
  id,
  orderId: id.optional(),
  kotNumber: z.int().min(1).optional(),
  deviceTag: tag,
  stationId: named,
  status: z.enum(['OPEN', 'READY']).optional(),
  createdAt: time,
})

export const dishRow = z.object({
  id,
  orderId: id.optional(),
  productId: id.optional(),
  quantity: quantity.optional(),
  unitPricePaise: paise.optional(),
  note: words(500),
  comesOn: named,
  status: z.enum(ITEM_STATUSES).optional(),
  kotId: named,
  stationId: named,
  voidReason: words(300),
  createdAt: time,
})

export type OrderRow = z.output<typeof orderRow>
export type TicketRow = z.output<typeof ticketRow>
export type DishRow = z.output<typeof dishRow>
