/*
 * Makes an order row and keeps its extras beside it, under the new row's id. One way in claims the
 * device, reads its tag and opens a write block; the other runs in a block its caller already
 * holds. An app's code is checked before a token is drawn, so a refused order uses up no number.
 * Orders at a table get neither token nor device tag.
 */
import { startOfDay } from '#/billing/indiaDay'
import { trf } from '#/i18n/tr'
import { atLeast, eq, notEq, sortBy } from '#/store/clauses'
import { database, restOrders } from '#/store/database'
import { claimThisDevice } from '#/store/device/claimThisDevice'
import { deviceTag } from '#/store/device/offlineLine'
import type { Block } from '#/store/engine/Database'
import type { RestOrder } from '#/store/records/restaurant'
import { trimmedOrNull } from '#/store/writes/values'
import { nextToken } from '../rules/dailyNumbers'
import { isAppSource } from '../rules/deliveryApps'
import { tokenName } from '../rules/numberNames'
import { shopDay } from '../rules/shopClock'
import type { OrderType } from '../rules/statuses'
import { keepExtras, orderExtras, type RestOrderExtras } from './extras'
import { newRow } from './stamp'

const DAY_MS = 86_400_000

export interface NewOrder {
  orderType: OrderType
  /**
   * Stored for DINE_IN alone; other types get null whatever is passed.
   */
  tableId?: string | null
  guests?: number | null
  customerName?: string | null
  customerPhone?: string | null
  deliveryAddress?: string | null
  /** A delivery app's code, for an order that it brought. */
  source?: string | null
  appRef?: string | null
  guestFlag?: string | null
  deliveryPerson?: string | null
  /** Whether the shop counts takeaways and deliveries each for itself. */
  separateTokens?: boolean
}

/** Of this day alone, and sorted by it: SQLite then reads no other order for a new token. */
async function tokenFor(type: OrderType, isApart: boolean, now: number): Promise<number> {
  const today = atLeast('opened_at', startOfDay(shopDay(now)))
  const taken = await restOrders
    .query(today, notEq('token_number', null), sortBy('opened_at'))
    .fetch()
  // The query leaves out null tokens, so the 0 only satisfies the type.
  const numbers = taken.map((order) => ({
    n: order.tokenNumber ?? 0,
    at: order.openedAt,
    kind: order.orderType,
  }))
  return nextToken(numbers, type, isApart, now)
}

/**
 * Apps and staff write one code in several ways: "#ZX-4471" and "zx 4471" both become "ZX4471".
 */
const bare = (ref: string): string => ref.replace(/\W/g, '').toUpperCase()

/** An app rings on two devices, and calls again: an order that is here already is cooked once. */
async function checkAppRef(block: Block, app: string, ref: string, now: number): Promise<void> {
  const extras = await orderExtras(block.kv)
  // Reaches back 24 hours and not to the start of the day, so that a call repeated after midnight
  // still finds its twin. A cancelled twin does not count: the app may send that order again.
  const recent = await restOrders
    .query(atLeast('opened_at', now - DAY_MS), eq('source', app), sortBy('opened_at'))
    .fetch()
  const twin = recent.find(
    ({ id, status }) => status !== 'CANCELLED' && bare(extras[id]?.ref ?? '') === bare(ref),
  )
  if (!twin) return
  throw new Error(trf('App order {0} is here already, as token {1}.', ref, tokenName(twin)))
}

/**
 * Blank texts are left out altogether, so their names are not marked as unsent. A person given for
 * a takeaway is dropped.
 */
function extrasOf(input: NewOrder, isFromApp: boolean): RestOrderExtras {
  const { appRef, guestFlag, deliveryPerson, orderType } = input
  const [ref, flag, person] = [appRef, guestFlag, deliveryPerson].map((text) => text?.trim())
  return {
    ...(isFromApp && ref && { ref }),
    ...(flag && { flag }),
    ...(orderType === 'DELIVERY' && person && { person }),
  }
}

/**
 * Inside a write block.
 * @param tag of this phone, for an order with a token
 */
export async function createOrder(
  block: Block,
  input: NewOrder,
  now: number,
  tag: string | null = null,
): Promise<RestOrder> {
  const { orderType, tableId, source } = input
  const isAtTable = orderType === 'DINE_IN'
  // A source that is no known app, or any source at a table, is stored as STAFF, and its code is
  // neither checked nor kept.
  const app = !isAtTable && isAppSource(source) ? source : null
  const extras = extrasOf(input, app !== null)
  if (app && extras.ref) await checkAppRef(block, app, extras.ref, now)
  const values = {
    order_type: orderType,
    table_id: isAtTable ? (tableId ?? null) : null,
    token_number: isAtTable ? null : await tokenFor(orderType, input.separateTokens ?? false, now),
    device_tag: isAtTable ? null : tag,
    status: 'OPEN',
    guests: input.guests ?? null,
    customer_name: trimmedOrNull(input.customerName),
    customer_phone: trimmedOrNull(input.customerPhone),
    delivery_address: trimmedOrNull(input.deliveryAddress),
    service_charge_bps: 0,
    discount_bps: 0,
    discount_paise: 0,
    source: app ?? 'STAFF',
    opened_at: now,
  }
  // The names of the extras go into the row's unsent marks, since the row itself does not show
  // that they were set.
  const order = restOrders.create(newRow(values, now, Object.keys(extras)))
  if (Object.keys(extras).length > 0) await keepExtras(block.kv, { [order.id]: extras })
  return order
}

export async function openOrder(input: NewOrder): Promise<RestOrder> {
  await claimThisDevice()
  const tag = await deviceTag()
  // The time is read once the block runs, so the token's day and opened_at come from the same
  // moment.
  return database.write((block) => createOrder(block, input, Date.now(), tag))
}
