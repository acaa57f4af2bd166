/*
 * Gives a shop with the manpower section one security contract for a customer whose name does not
 * start with Walk-in, and the man-days of the current month. The contract has to come first,
 * because the month is saved under its id and refers to its posts by the ids that makeContract
 * returned.
 */
import { indiaDay } from '#/billing/indiaDay'
import { businessOf } from '../core/business/business'
import { makeContract, saveMonth } from '../core/manpower/contracts'
import { contacts } from '../core/parties/parties'
import type { Shop } from '../frame/shop'

/** Guards at one site; this month's man-days are there, and its bill is still to be made. */
export function seedManpower(shop: Shop): void {
  if (!businessOf(shop).tradeSections?.includes('manpower')) return
  const customer = contacts(shop)
    .list({ where: { type: 'CUSTOMER' } })
    .find(({ displayName }) => !displayName.startsWith('Walk-in'))
  if (!customer) return
  const { id, posts } = makeContract(shop, {
    contactId: customer.id,
    siteName: 'Silver Heights, Gate 2',
    kind: 'SECURITY',
    posts: [
      { post: 'Guard', shift: 'Day', heads: 3, rateMonthPaise: 15_080_00 },
      { post: 'Supervisor', shift: 'Night', heads: 1, rateMonthPaise: 19_760_00 },
    ],
    workingDays: 26,
    pfBps: 1200,
    esiBps: 325,
    bonusBps: 833,
    serviceChargeBps: 800,
    reverseCharge: false,
  })
  // The man-days stand in the order in which the posts were given above, 54 for the three Guards
  // and 18 for the Supervisor, so a post added there needs a figure here.
  saveMonth(shop, id, {
    month: indiaDay(shop.db.now()).slice(0, 7),
    mandays: [54, 18],
    posts: posts.map((post) => post.id),
  })
}
