import { sameValues } from '#/billing/sameValues'
import { formatPaise } from '#/billing/units'
import { tr, trf } from '#/i18n/tr'
import { getToken } from '#/net/session'
import { roleCan } from '#/sell/till/rules/roleCan'
import { askManager } from '#/sell/till/staff/askManager'
import { atTheTill, cashierOff } from '#/sell/till/staff/atTheTill'
import { signWithPin } from '#/sell/till/staff/signWithPin'
import type { RestItem, RestOrder } from '#/store/records/restaurant'
import { roleOf } from '#/store/roleOf'
import { orderExtras } from '../orders/extras'
import { type AgreedDiscount, keepAgreed } from '../orders/orderFacts'
import { staffLimit } from '../orders/staffLimit'
import { leaveText, leaveWords, letThroughBps } from '../rules/discountLeave'
import { mayDiscountAll, overLimit, paiseOff, shareOfMenu } from '../rules/discountProblem'
import { menuValue } from '../rules/priceTable'
import { qtyMillis } from '../rules/quantities'
import { isBillable } from '../rules/statuses'

interface Discount {
  discountBps: number
  discountPaise: number
}

export const menuPaiseOf = (dishes: readonly RestItem[]): number =>
  menuValue(
    dishes.flatMap(({ status, unitPricePaise, qty }) =>
      isBillable(status) ? { unitPricePaise, qtyMillis: qtyMillis(qty) } : [],
    ),
  )

async function agreedBefore(orderId: string): Promise<AgreedDiscount> {
  const { agreed = '0', leave = '' } = (await orderExtras())[orderId] ?? {}
  return { agreed, leave }
}

/**
 * Where somebody has unlocked the till, a manager lets through what is more than they may give. Elsewhere the account
 * counts. Gives what was agreed on at the till, for the order to keep; fails with the sentence that refuses it.
 */
export async function allowDiscount(
  orderId: string,
  discount: Discount,
  menuPaise: number,
): Promise<AgreedDiscount | null> {
  const given = { ...discount, menuPaise }
  const offPaise = paiseOff(given)
  const before = await agreedBefore(orderId)
  const agreedBps = Math.max(Number(before.agreed), letThroughBps(before.leave, offPaise))
  const problemAt = (limitBps: number | null, mayExceed: boolean) =>
    overLimit({
      ...given,
      mayExceed,
      limitBps: limitBps === null ? null : Math.max(limitBps, agreedBps),
    })

  const person = atTheTill()
  const capBps = cashierOff()
  if (!person || capBps === null) {
    const [token, limit] = await Promise.all([getToken(), staffLimit.kept()])
    const problem = problemAt(limit?.maxDiscountBps ?? null, mayDiscountAll(roleOf(token)))
    if (problem) throw new Error(problem)
    return null
  }
  if (!problemAt(capBps, false)) return before
  const manager =
    roleCan(person.posRole, 'discountOverCap') === 'yes'
      ? person
      : await askManager('discountOverCap', trf('Discount: {0}', formatPaise(offPaise)))
  if (!manager) throw new Error(tr('A manager’s PIN is needed for this much discount.'))
  const most = { bps: shareOfMenu(given), paise: offPaise }
  const signature = manager.pin && (await signWithPin(manager.pin, leaveWords(orderId, most)))
  // Where no phone can check the PIN, none can vouch for it either.
  return signature
    ? { agreed: '0', leave: leaveText({ managerId: manager.id, ...most, signature }) }
    : { agreed: String(most.bps), leave: '' }
}

/** What may be given was asked when the discount was typed; since then dishes may have gone. */
export async function checkDiscount(
  { id, discountBps, discountPaise }: RestOrder,
  dishes: readonly RestItem[],
): Promise<void> {
  const menuPaise = menuPaiseOf(dishes)
  if (discountBps + discountPaise === 0 || menuPaise === 0) return
  const agreed = await allowDiscount(id, { discountBps, discountPaise }, menuPaise)
  if (agreed && !sameValues(agreed, await agreedBefore(id))) await keepAgreed({ id }, agreed)
}
