import { randomInt } from 'node:crypto'
import { z } from 'zod'
import { indiaDay, startOfDay } from '#/billing/indiaDay'
import type { OccasionCoupon } from '#/growth/greetings/client'
import { refuse } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'
import { coupons, usedUp } from './offers'
import { contacts } from '../parties/parties'

export const occasionCouponInput = z.object({
  contactId: z.string(),
  occasion: z.enum(['birthday', 'anniversary']),
  percent: z.int().min(1).max(100),
})

const DAYS = 7
const DAY_MS = 86_400_000

/** No letters or digits that are taken for one another when somebody reads them out. */
const SIGNS = 'ACDEFHJKLMNPRTUVWXY3479'

function newCode(shop: Shop, start: string): string {
  const signs = Array.from({ length: 6 }, () => SIGNS[randomInt(SIGNS.length)]).join('')
  const code = `${start}-${signs}`
  return coupons(shop).first({ code }) ? newCode(shop, start) : code
}

/** A discount for one customer, which works once. Asked for again while it runs, it is the same one. */
export function occasionCoupon(
  shop: Shop,
  { contactId, occasion, percent }: z.output<typeof occasionCouponInput>,
): OccasionCoupon {
  const { id } = contacts(shop).get(contactId)
  const start = occasion === 'birthday' ? 'BDAY' : 'ANNIV'
  const now = shop.db.now()
  const made = coupons(shop)
    .list({ where: { contactId: id, isActive: true } })
    .find(
      ({ code, validTo, usageLimit }) =>
        code.startsWith(`${start}-`) && usageLimit === 1 && Date.parse(validTo ?? '') > now,
    )
  // The customer would come for nothing.
  const problem = made ? usedUp(shop, made) : null
  if (problem) refuse(409, 'COUPON_USED', problem)
  const coupon =
    made ??
    coupons(shop).add({
      code: newCode(shop, start),
      kind: 'PERCENT',
      valueBps: percent * 100,
      minBillPaise: 0,
      usageLimit: 1,
      validFrom: new Date(now).toISOString(),
      // To the end of the last day: nobody counts the hours.
      validTo: new Date(startOfDay(indiaDay(now + DAYS * DAY_MS)) + DAY_MS - 1).toISOString(),
      contactId: id,
      isActive: true,
    })
  return { code: coupon.code, validTo: coupon.validTo ?? '', valueBps: coupon.valueBps ?? null }
}
