import { dayPlus } from '#/billing/lawDays'
import type { Shop } from '../../frame/shop'
import { type Days, FIRST_DAY, LAST_DAY } from '../books/voucher'
import { type Business, businessOf, type Registration, registeredSince } from '../business/business'

/**
 * When a shop that has or had GST was not registered. What it sold then is none of the tax office's, and neither is
 * what comes back of it later: it would stand below zero.
 */
export function daysWithoutGst(shop: Shop): Days[] {
  const business = businessOf(shop)
  const { formerSchemes = [], registrationType } = business
  const since = registeredSince(business)
  // Who has emptied the day on which GST began is still known by the change itself.
  if (since === null && formerSchemes.length === 0) return []
  return [
    ...(since ? [{ from: FIRST_DAY, to: dayPlus(since, -1) }] : []),
    ...daysAs('unregistered', formerSchemes, registrationType).filter(
      ({ to }) => to >= (since ?? ''),
    ),
  ]
}

function daysAs(as: Registration, former: Business['formerSchemes'], now: Registration): Days[] {
  let from = FIRST_DAY
  return [...(former ?? []), { registrationType: now, until: LAST_DAY }].flatMap((one) => {
    const days = { from, to: one.until }
    from = dayPlus(one.until, 1)
    return one.registrationType === as ? days : []
  })
}

/** What was sold under the composition scheme stands in the returns of that, and in no GSTR-1 or GSTR-3B. */
export function daysOfComposition(shop: Shop): Days[] {
  const { formerSchemes, registrationType } = businessOf(shop)
  return daysAs('composition', formerSchemes, registrationType)
}

export const isWithin = (spans: readonly Days[], day: string): boolean =>
  spans.some(({ from, to }) => from <= day && day <= to)
