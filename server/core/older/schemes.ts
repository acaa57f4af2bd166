import { indiaDay } from '#/billing/indiaDay'
import type { Database } from '../../frame/database'
import { Shop } from '../../frame/shop'
import { type Business, businessOf } from '../business/business'
import { schemeOf } from '../business/creditScheme'

/** As it once was worked out: salons, gyms and builders took credit, and every transporter that charged GST. */
function olderScheme(
  { industryType }: Business,
  { itcScheme, gtaForwardCharge }: Partial<Business>,
) {
  const isWithout =
    industryType === 'restaurant' || (industryType === 'transport' && !gtaForwardCharge)
  return itcScheme ?? (isWithout ? 'NO_ITC' : 'WITH_ITC')
}

/** What was recorded under those rules, and stands in filed returns, stays as it was claimed. */
export function keepOlderSchemes(db: Database): void {
  const until = indiaDay(db.now())
  for (const { id } of db.rows<{ id: string }>("SELECT id FROM records WHERE kind = 'business'")) {
    const shop = new Shop(db, id)
    const business = businessOf(shop)
    const { registrationType, gtaForwardCharge = false, formerSchemes = [] } = business
    const former = formerSchemes.map((one) => ({
      ...one,
      itcScheme: olderScheme(business, { gtaForwardCharge, ...one }),
    }))
    const itcScheme = olderScheme(business, business)
    if (itcScheme !== schemeOf(shop, business)) {
      former.push({ registrationType, itcScheme, gtaForwardCharge, until })
    }
    if (former.length > 0) shop.records<Business>('business').change(id, { formerSchemes: former })
  }
}
