import { isValueObject } from '#/trade/rules/cleanTradeFields'
import type { Shop } from '../../frame/shop'
import { fromJson } from '../../frame/trusted'
import { products } from '../items/items'
import { START_NOTICES } from '../messages/preferences'
import { START_LOOK } from '../papers/looks'
import { type Preferences, preferencesOf, START_PREFERENCES } from '../settings/preferences'
import { START_PRINT } from '../settings/printSettings'
import { START_TRUST } from '../settings/trust'
import type { Business } from '../business/business'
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

/** An item that leaves it to its shop whether GST is in the price costs in the next one what it did. */
export function keepTaxInPrices(
  shop: Shop,
  kept: readonly KeptRecord[],
  productIds: readonly string[],
): void {
  const saved = <Data>(name: string): Partial<Data> => {
    const text = kept.find(({ kind }) => kind === name)?.data
    return text === undefined ? {} : fromJson<Data>(text)
  }
  const priceIncludesTax = saved<Preferences>('preferences').priceIncludesTaxDefault === true
  // Without GST nobody has said that it comes on top of what customers pay.
  if (!priceIncludesTax && saved<Business>('business').registrationType === 'unregistered') return
  if (priceIncludesTax === (preferencesOf(shop).priceIncludesTaxDefault === true)) return
  for (const id of productIds) {
    if (products(shop).get(id).priceIncludesTax == null) {
      products(shop).change(id, { priceIncludesTax })
    }
  }
}
