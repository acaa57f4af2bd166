import { Refusal, refuse } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'
import { checkAction, type Enrolled, enrolments, todayIn } from './enrolments'
import { chargeExtra } from './extra'
import { planOf } from './fees'
import { goOn, pause } from './move'

/** No bill is made until it is put back. */
export function disconnect(shop: Shop, id: string, disconnectReason: string): Enrolled {
  const { section, status, disconnectedOn } = enrolments(shop).get(id)
  if (section !== 'subscription') {
    refuse(409, 'NO_CONNECTION', 'Only a subscriber has a connection that can be cut.')
  }
  if (disconnectedOn) refuse(409, 'CUT_ALREADY', 'This connection is cut already.')
  if (status === 'PAUSED') {
    refuse(
      409,
      'FROZEN',
      'This subscriber is frozen and gets no bills. Press Resume first, then cut the connection.',
    )
  }
  pause(shop, id, {})
  return enrolments(shop).change(id, { disconnectedOn: todayIn(shop), disconnectReason })
}

/**
 * Puts it back from today on. It works again although the bill of the fee could not be made: that is told.
 * @param typedPaise without it, the fee of the plan
 */
export function reconnect(
  shop: Shop,
  id: string,
  typedPaise: number | null | undefined,
): { billProblem: string | null; invoiceId: string | null } {
  const e = enrolments(shop).get(id)
  checkAction(shop, e, 'resume')
  if (!e.disconnectedOn) refuse(409, 'NOT_CUT', 'This connection is not cut.')
  goOn(shop, e, todayIn(shop))
  enrolments(shop).change(id, { disconnectedOn: null, disconnectReason: null })
  const { reconnectFeePaise, joiningServiceItemId } = planOf(shop, e)
  const amountPaise = typedPaise ?? reconnectFeePaise ?? 0
  if (amountPaise === 0) return { billProblem: null, invoiceId: null }
  try {
    const fee = {
      description: 'Reconnection fee',
      amountPaise,
      ...(joiningServiceItemId && { serviceItemId: joiningServiceItemId }),
    }
    return { billProblem: null, invoiceId: chargeExtra(shop, id, fee).id }
  } catch (failure) {
    if (!(failure instanceof Refusal)) throw failure
    return { billProblem: failure.message, invoiceId: null }
  }
}
