import { dayPlus } from '#/billing/lawDays'
import type { Shop } from '../../frame/shop'
import { type Days, FIRST_DAY, LAST_DAY } from '../books/voucher'
import { businessOf } from '../business/business'

/**
 * When a shop that has or had GST was not registered. What it sold then is none of the tax office's, and neither is
 * what comes back of it later: it would stand below zero.
 */
export function daysWithoutGst(shop: Shop): Days[] {
  const business = businessOf(shop)
  const { gstRegisteredOn, formerGst, formerSchemes = [], registrationType } = business
  const since = gstRegisteredOn ?? formerGst?.gstRegisteredOn
  if (!since) return []
  let from = FIRST_DAY
  const periods = [...formerSchemes, { registrationType, until: LAST_DAY }].map((one) => {
    const period = { from, to: one.until, isWithout: one.registrationType === 'unregistered' }
    from = dayPlus(one.until, 1)
    return period
  })
  return [
    { from: FIRST_DAY, to: dayPlus(since, -1) },
    ...periods.filter((period) => period.isWithout && period.from > since),
  ]
}

export const isWithin = (spans: readonly Days[], day: string): boolean =>
  spans.some(({ from, to }) => from <= day && day <= to)
