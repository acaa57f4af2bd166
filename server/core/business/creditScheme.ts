import { indiaDay } from '#/billing/indiaDay'
import { addDays } from '#/billing/lawDays'
import { type ItcScheme, schemeInForce } from '#/settings/business/rules/itcScheme'
import type { Saved } from '../../frame/records'
import type { Shop } from '../../frame/shop'
import { firstOpenDay } from '../books/closedYears'
import { type Business, businessOf } from './business'
import { FREIGHT_BPS, ownFreightBps } from '../transport/freightService'

/**
 * Whether the shop takes credit on what it buys: as it chose, else as the rate at which it bills its own work
 * allows. A transporter's is that of its freight service.
 */
export function schemeOf(shop: Shop, business: Business = businessOf(shop)): ItcScheme {
  const { industryType, itcScheme, tradeSections, gtaForwardCharge } = business
  return schemeInForce(industryType, itcScheme, {
    sections: tradeSections,
    billsWithCredit: gtaForwardCharge === true && ownFreightBps(shop) > FREIGHT_BPS.withoutCredit,
  })
}

const dayBefore = (day: string): string => addDays(day, -1) ?? day

/** How the shop was registered until now, where that has changed. */
function formerAfter(
  shop: Shop,
  before: Saved<Business>,
  itcScheme: ItcScheme,
  after: Business,
): Business['formerSchemes'] {
  const { registrationType, gtaForwardCharge = false, formerSchemes = [] } = before
  const { gstin, gstRegisteredOn } = before
  // GST may begin on a day to come: what is bought until then gives no credit yet.
  const begins = registrationType === 'unregistered' ? (after.gstRegisteredOn ?? '') : ''
  const today = indiaDay(shop.db.now())
  const from = begins > today ? begins : today
  const isOther =
    registrationType !== after.registrationType ||
    itcScheme !== schemeOf(shop, after) ||
    gtaForwardCharge !== (after.gtaForwardCharge ?? false)
  // On its first day a shop is still being set up.
  if (!isOther || indiaDay(before.createdAt) >= from) return formerSchemes
  const scheme = { registrationType, itcScheme, gtaForwardCharge, until: dayBefore(from) }
  return [...formerSchemes, { ...scheme, ...(gstin && !after.gstin && { gstin, gstRegisteredOn }) }]
}

export function schemesAfter(shop: Shop, before: Saved<Business>, after: Business) {
  const since = after.gstRegisteredOn && firstOpenDay(shop, after.gstRegisteredOn)
  const today = indiaDay(shop.db.now())
  // The certificate may have come later than the registration began; and a day to come may be put off.
  return formerAfter(shop, before, schemeOf(shop, before), after)?.map((one) =>
    since && one.registrationType === 'unregistered' && (one.until >= since || one.until >= today)
      ? { ...one, until: dayBefore(since) }
      : one,
  )
}

/** The accountant's program may have purchases of days that the shop has only now said it was registered for. */
export function recountedAfter(
  shop: Shop,
  { formerSchemes = [], purchasesRecounted: before }: Business,
  after: Business['formerSchemes'] = [],
): Business['purchasesRecounted'] {
  const [was, is] = [formerSchemes, after].map((all) => new Set(all.map(({ until }) => until)))
  const [first] = [...was!.symmetricDifference(is!)].toSorted()
  const from = first && addDays(first, 1)
  if (!from || from >= indiaDay(shop.db.now())) return before
  return { from: before && before.from < from ? before.from : from, at: shop.db.stamp() }
}

/** For what may change the freight service: what was bought before is claimed as it was then. */
export function keepingScheme<Result>(shop: Shop, change: () => Result): Result {
  const business = businessOf(shop)
  if (business.industryType !== 'transport') return change()
  const scheme = schemeOf(shop, business)
  const result = change()
  if (schemeOf(shop, business) !== scheme) {
    const formerSchemes = formerAfter(shop, business, scheme, business)
    shop.records<Business>('business').change(shop.id, { formerSchemes })
  }
  return result
}
