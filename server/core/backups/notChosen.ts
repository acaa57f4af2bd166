import { isValueObject } from '#/trade/rules/cleanTradeFields'
import type { Shop } from '../../frame/shop'
import { fromJson } from '../../frame/trusted'
import { products, services } from '../items/items'
import { START_NOTICES } from '../messages/preferences'
import { START_LOOK } from '../papers/looks'
import {
  type Preferences,
  preferencesOf,
  savePreferences,
  START_PREFERENCES,
} from '../settings/preferences'
import { START_PRINT } from '../settings/printSettings'
import { START_TRUST } from '../settings/trust'
import { chargesGst } from '../bills/chargesGst'
import { type Business, hasNoGst } from '../business/business'
import { keepListedPrices } from '../business/keepAgreedPrices'
import { plans } from '../memberships/plans'
import { listedPrices } from '../prices/priceLists'
import { detailsNotTold } from './ownDetails'
import type { KeptRecord } from './snapshots'

type Values = Record<string, unknown>

/** Settings of which each says many things, with what every shop has until somebody chooses. */
const STARTS = new Map<string, object>([
  ['preferences', START_PREFERENCES],
  ['printSettings', START_PRINT],
  ['billLook', START_LOOK],
  ['trust', START_TRUST],
  ['notificationPreferences', START_NOTICES],
])

const isSame = (one: unknown, other: unknown): boolean =>
  JSON.stringify(one ?? null) === JSON.stringify(other ?? null)

/**
 * What a copy says of settings on which nobody has decided in the next shop: whoever has typed a UPI id there first
 * still wants the bank account, and the prices as they were.
 */
export function notChosen(kind: string, here: Values, before: Values): Values {
  if (kind === 'business') return detailsNotTold(here, before)
  const start = STARTS.get(kind)
  if (!start) return {}
  const usual = new Map<string, unknown>(Object.entries(start))
  const both = Object.entries(before).map(([name, value]): [string, unknown] => {
    const own = here[name]
    if (isValueObject(own) && isValueObject(value)) return [name, { ...value, ...own }]
    return [name, isSame(own, usual.get(name)) ? value : own]
  })
  return Object.fromEntries(both.filter(([name, value]) => !isSame(value, here[name])))
}

/** What came back with a price: the ids of each kind. */
interface Priced {
  productIds: readonly string[]
  listedIds: readonly string[]
  planIds: readonly string[]
}

/** What leaves it to its shop whether GST is in the price costs in the next one what it did. */
export function keepTaxInPrices(
  shop: Shop,
  kept: readonly KeptRecord[],
  { productIds, listedIds, planIds }: Priced,
): void {
  const saved = <Data>(name: string): Partial<Data> => {
    const text = kept.find(({ kind }) => kind === name)?.data
    return text === undefined ? {} : fromJson<Data>(text)
  }
  const priceIncludesTax = saved<Preferences>('preferences').priceIncludesTaxDefault === true
  const isInside = preferencesOf(shop).priceIncludesTaxDefault === true
  const { registrationType } = saved<Business>('business')
  if (registrationType && hasNoGst(registrationType)) {
    if (chargesGst(shop)) {
      const prices = listedIds.map((id) => listedPrices(shop).get(id))
      keepListedPrices(shop, prices)
    }
    if (isInside) for (const id of planIds) plans(shop).change(id, { priceIncludesTax: true })
    // Nobody has said there that GST comes on top of what customers pay.
    if (!priceIncludesTax) return
  }
  if (priceIncludesTax === isInside) return
  const came = new Set(kept.map(({ id }) => id))
  const isAllOfCopy = () =>
    [...products(shop).list(), ...services(shop).list()].every(({ id }) => came.has(id))
  // Nobody has said or priced anything here: what the copy says holds for its services and charges, too.
  if (preferencesOf(shop)['startedAtMrp'] === true && isAllOfCopy()) {
    savePreferences(shop, { priceIncludesTaxDefault: priceIncludesTax })
    return
  }
  for (const id of productIds) {
    if (products(shop).get(id).priceIncludesTax == null) {
      products(shop).change(id, { priceIncludesTax })
    }
  }
}
