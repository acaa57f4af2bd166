import { tr, trf } from '#/i18n/tr'
import { findLocalCustomer } from '#/sell/bill/localFinders'
import { holdBillHere } from '../held/heldFile'
import type { Basket, QueuedBasket } from '../rules/baskets'
import { changeFloor, queuedId, readFloor } from './floorFile'
import { floorChanged } from './floorSignal'
import { flushFloor } from './flushFloor'
import type { FloorHubInputs } from './FloorHub'

export interface SendNote {
  text: string
  bad: boolean
  /** True for as long as a basket waits on this phone. */
  waits?: boolean
}

const good = (text: string): SendNote => ({ text, bad: false })
const bad = (text: string): SendNote => ({ text, bad: true })
const notKept = (): SendNote => bad(tr('This phone could not keep it. Try again.'))

/** On a counter the basket is one of its own held bills. */
async function holdHere(
  basket: Basket,
  customer: string,
  total: { totalPaise?: number },
  onKept: () => Promise<unknown>,
): Promise<SendNote> {
  const now = Date.now()
  const held = await holdBillHere({
    id: `h${now}`,
    heldAt: new Date(now).toISOString(),
    customer,
    lines: basket.lines.length,
    ...total,
    form: basket,
  })
  if (held === 'full') {
    return bad(
      tr('This counter is already holding the most bills it can. Finish or recall one first.'),
    )
  }
  if (held === 'failed') return notKept()
  await onKept()
  return good(tr('Held on this phone. No other till sees it.'))
}

/** What became of a basket, as far as this phone knows. */
function outcome(left: QueuedBasket | undefined): SendNote {
  if (!left) return good(tr('Sent. The counter finds it under Held bills.'))
  if (left.error) return bad(trf('Not sent: {0}', left.error))
  return {
    ...good(
      tr(
        'Kept on this phone. It is sent when the counter’s shift is open and this phone is online.',
      ),
    ),
    waits: true,
  }
}

/**
 * `totalPaise` is what the customer was told, if it was known. `onKept` is told once the basket is safe, so that the
 * next one can be filled while this one travels.
 */
export async function sendBasket(
  { shop, seat, staffName, online }: Pick<FloorHubInputs, 'shop' | 'seat' | 'staffName' | 'online'>,
  basket: Basket,
  totalPaise: number | null,
  onKept: () => Promise<unknown>,
): Promise<SendNote> {
  const total = totalPaise === null ? {} : { totalPaise }
  const customer = basket.customerId
    ? await findLocalCustomer(basket.customerId).catch(() => null)
    : null
  const label = staffName ? trf('From {0}’s phone', staffName) : tr('From the floor phone')
  if (seat.kind === 'counter') return holdHere(basket, customer?.name || label, total, onKept)

  const id = queuedId('bsk')
  const { customerId, lines } = basket
  const queued = {
    id,
    at: new Date().toISOString(),
    label,
    customerId,
    customerName: customer?.name ?? '',
    ...total,
    lines,
  }
  const isKept = await changeFloor(shop, (queue) => ({
    ...queue,
    baskets: [...queue.baskets, queued],
  }))
  if (!isKept) return notKept()
  await onKept()
  floorChanged()
  // Trying takes seconds, in which whoever stands there would not know what became of it.
  if (!online) return outcome(queued)
  await flushFloor(shop, seat)
  return outcome((await readFloor(shop)).baskets.find((one) => one.id === id))
}
