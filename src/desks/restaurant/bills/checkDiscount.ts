/*
 * Measures an order's stored discount against the dishes now charged, and throws the refusing
 * sentence if it is too much for this account.
 */
import { getToken } from '#/net/session'
import type { RestItem, RestOrder } from '#/store/records/restaurant'
import { roleOf } from '#/store/roleOf'
import { orderExtras } from '../orders/extras'
import { staffLimit } from '../orders/staffLimit'
import { mayDiscountAll, overLimit } from '../rules/discountProblem'
import { menuValue } from '../rules/priceTable'
import { qtyMillis } from '../rules/quantities'

/** What the staff may give was asked when the discount was typed; since then dishes may have gone. */
export async function checkDiscount(
  { id, discountBps, discountPaise }: RestOrder,
  charged: readonly RestItem[],
): Promise<void> {
  if (discountBps + discountPaise === 0) return
  const [token, limit, extras] = await Promise.all([getToken(), staffLimit.kept(), orderExtras()])
  // Null means that no limit is known here, and it stays null. Otherwise the higher of limit and
  // agreed share counts: 1000 with 2500 agreed gives 2500, so a discount once let through is not
  // refused again.
  const staffBps = limit?.maxDiscountBps ?? null
  const problem = overLimit({
    discountBps,
    discountPaise,
    limitBps: staffBps === null ? null : Math.max(staffBps, Number(extras[id]?.agreed ?? 0)),
    mayExceed: mayDiscountAll(roleOf(token)),
    menuPaise: menuValue(
      charged.map(({ unitPricePaise, qty }) => ({ unitPricePaise, qtyMillis: qtyMillis(qty) })),
    ),
  })
  if (problem) throw new Error(problem)
}
