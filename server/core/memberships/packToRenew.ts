import { dueForRenewal } from '#/desks/memberships/rules/enrolmentDates'
import type { PackToRenew } from '#/money/payments/client'
import type { Shop } from '../../frame/shop'
import { paidAheadBy } from '../figures/owedInAll'
import { enrolments, todayIn } from './enrolments'
import { isDayPass, plans } from './plans'

const DAYS_AHEAD = 7

/**
 * The pack of a customer that has ended, or will in a few days, where they have paid beyond all that they owe: the money
 * was for the next one, of which there is no bill until it is renewed.
 */
export function packToRenew({ whole: shop }: Shop, contactId: string | null): PackToRenew | null {
  if (contactId === null) return null
  const own = enrolments(shop).list({ where: { contactId, status: 'ACTIVE' } })
  const today = todayIn(shop)
  // Another one of the same kind may go on.
  const isLast = (one: (typeof own)[number]) =>
    own.every(
      ({ section, validTill }) => section !== one.section || (validTill ?? '9') <= one.validTill!,
    )
  for (const one of own) {
    const { validTill, feePlanId } = one
    if (!validTill || !dueForRenewal(validTill, today, DAYS_AHEAD) || !isLast(one)) continue
    const plan = plans(shop).find(feePlanId)
    if (!plan || isDayPass(plan)) continue
    return paidAheadBy(shop, contactId) > 0
      ? { planName: plan.name, endsOn: validTill, hasEnded: validTill < today }
      : null
  }
  return null
}
