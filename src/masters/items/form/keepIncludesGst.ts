import { changePreferences, preferences } from '#/billing/preferences'
import { refreshServices } from '#/billing/services'
import { eq, notEq } from '#/store/clauses'
import { products } from '#/store/database'
import type { Product } from '#/store/records/Product'
import { hasArrived } from '#/store/sync/pullState'

/**
 * "Yes" or "No" on the first item with GST is how the shop prices, so the next one need not be asked again. Once such
 * an item follows the shop's choice or says otherwise, changing that choice would change what its customers pay. The
 * price of a service always follows it.
 */
export async function keepIncludesGst(saved: Product): Promise<void> {
  const { priceIncludesTax: answer, gstRateBps, cessRateBps } = saved
  if (answer === null) return
  // Of loose rice "No" is true in every shop: the next packet would cost more than its MRP.
  if (!answer && gstRateBps === 0 && cessRateBps === 0) return
  // What a new phone takes for the first item may be the shop's thousandth.
  if (!(await hasArrived('products'))) return
  const now = await preferences.kept()
  if (!now || (now['priceIncludesTaxDefault'] === true) === answer) return
  const others = await products.query(eq('deleted_at', null), notEq('id', saved.id)).fetch()
  const isUntouched = ({ priceIncludesTax, gstRateBps, cessRateBps }: Product) =>
    priceIncludesTax === answer || (gstRateBps === 0 && cessRateBps === 0)
  if (!others.every(isUntouched)) return
  if ((await refreshServices())?.length !== 0) return
  // Without a connection, or from somebody who may not, the next item says it for itself.
  await changePreferences({ priceIncludesTaxDefault: answer }).catch(() => undefined)
}
