import { tr } from '#/i18n/tr'
import { NetworkError } from '#/net/errors'
import { bookedBefore, isLost } from '#/net/refusals'
import { idempotencyKey, newIdempotencyKey, type Keyed } from '#/net/requestHeaders'
import { networkState } from '#/platform/network'
import { database, restOrders } from '#/store/database'
import type { KeyValues } from '#/store/engine/Database'
import { passesWithin, passInTime } from '#/store/sync/passInTime'
import { chargeOrderToRoom, settleOnServer } from '../client'
import { openOne } from '../orders/liveOrders'
import { orderOnServer } from '../orders/orderOnServer'
import { isOpen } from '../rules/statuses'
import type { SettleRequest, SettleResult, TakenNow } from '../types/settle'
import { billsHere } from './billsHere'
import { checkDiscount } from './allowDiscount'
import { dishesOf, hearOthers } from './hearOthers'

const closingKey = (orderId: string): string => `rest_closing_v1:${orderId}`

/**
 * Whether the server was asked to close this order and has not answered yet. Until it does, the order may be
 * billed already, and only asking it again can tell.
 */
export const isClosingOnServer = async (
  orderId: string,
  kv: KeyValues = database.kv,
): Promise<boolean> => (await kv.get(closingKey(orderId))) !== null

/** The server was asked for nothing: nothing is locked, and the phone may bill the table by itself. */
export class NotAsked extends Error {
  /** Whether it did not answer at all. */
  readonly isSilent: boolean

  constructor(why?: string) {
    super(why ?? tr("The server doesn't answer. Try again in a moment."))
    this.isSilent = why === undefined
  }
}

interface Closed<Answer> {
  answer: Answer
  /** It was done at an earlier press, which asked for something else. */
  isEarlier: boolean
}

/**
 * Asks under one key until there is an answer, also after a restart: the server does it once.
 * @param hear a sync pass that somebody waits for
 */
async function closing<Answer>(
  orderId: string,
  ask: (keyed: Keyed) => Promise<Answer>,
  hear = passesWithin(),
): Promise<Closed<Answer>> {
  const name = closingKey(orderId)
  const asked = await database.kv.get(name)
  // What was asked for before may be done by now, and changed the order.
  if (asked === null) {
    await checkDiscount(await restOrders.find(orderId), await dishesOf(orderId))
    // Asked on a dead line, it would keep the table from being billed until that is back.
    if (!(await hearOthers(orderId, hear))) throw new NotAsked()
  } else await hear()
  if (!(await orderOnServer(orderId))) {
    const Late = asked === null ? NotAsked : Error
    throw new Late(tr('This order has not reached the server yet. Try again in a moment.'))
  }
  // What certainly does not leave the phone keeps nobody from billing the table here.
  if (asked === null && (await networkState()).connected === false) throw new NetworkError()
  const key = asked ?? (await newIdempotencyKey())
  await database.write(async ({ kv }) => {
    // Nor was it billed here a moment ago.
    if (asked === null) await openOne(orderId)
    await kv.set(name, key)
  })
  let closed: Closed<Answer>
  try {
    closed = { answer: await ask({ headers: idempotencyKey(key) }), isEarlier: false }
  } catch (error) {
    if (isLost(error)) throw error
    await database.kv.remove(name)
    // Settled the first time, before the form was changed: those bills are what the table has paid.
    const before = bookedBefore(error)
    if (!before) throw error
    closed = { answer: before.booked as Answer, isEarlier: true }
  }
  await database.write(async ({ kv }) => {
    await kv.remove(name)
    // The line may go before this phone hears the rest: until then the table would be there to be billed again.
    const order = await restOrders.find(orderId)
    if (isOpen(order.status)) order.update({ status: 'BILLED' })
  })
  await passInTime()
  return closed
}

export interface SettledOnServer extends Omit<SettleResult, 'invoices' | 'paid'> {
  /** On this phone, as far as they have reached it. */
  billIds: string[]
  /** What an earlier press has taken, in another way than the cashier says now. */
  paidOtherwise?: TakenNow[]
  tookCash: boolean
}

const waysOf = ({ payments = [], payModes = [] }: Partial<SettleRequest>): string =>
  [...payments.map(({ mode }) => mode), ...payModes].filter(Boolean).join()

/** Lets the server make the bills: for tips, charges, coupons, points, payments, and the orders of apps. */
export async function settleThroughServer(
  orderId: string,
  terms: string,
  how: Partial<SettleRequest>,
  hear?: () => Promise<boolean>,
): Promise<SettledOnServer> {
  const { answer, isEarlier } = await closing(
    orderId,
    (keyed) => settleOnServer(orderId, terms, how, keyed),
    hear,
  )
  const { invoices: made, paid = [], ...rest } = answer
  const isOtherwise = isEarlier && waysOf({ payments: paid }) !== waysOf(how)
  return {
    ...rest,
    billIds: await billsHere(made.map(({ id }) => id)),
    tookCash: paid.some(({ mode }) => mode === 'CASH'),
    ...(isOtherwise && { paidOtherwise: paid }),
  }
}

/** Puts the dishes on a hotel guest's bill, and gives the number of his stay. */
export const chargeToRoom = async (orderId: string, stayId: string): Promise<string> =>
  (await closing(orderId, (keyed) => chargeOrderToRoom(orderId, stayId, keyed))).answer.stayNumber
