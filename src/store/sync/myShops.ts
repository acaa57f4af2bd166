import { keepText, peekText } from '#/net/cache/deviceCache'
import { isRecord } from '#/net/isRecord'
import type { Business } from './business'

const KEY = 'my shops'

/** One of the person's shops, as far as it is named in a list of them. */
type MyShop = Pick<Business, 'id' | 'tradeName' | 'legalName' | 'role'>

/** For a phone without a signal, which is to know whether there is a shop to go to. */
export const keepMyShops = (shops: readonly Business[]): Promise<void> =>
  keepText(
    KEY,
    JSON.stringify(
      shops.map(({ id, tradeName, legalName, role }) => ({ id, tradeName, legalName, role })),
    ),
  ).catch(() => {
    // They are read anew with the next start.
  })

/** The person's shops as the server last told them; null where this phone never heard. */
export async function keptMyShops(): Promise<readonly MyShop[] | null> {
  const kept = await peekText(KEY, 0)
  const shops: unknown = kept && JSON.parse(kept.text)
  const isShop = (shop: unknown): shop is MyShop => isRecord(shop) && typeof shop['id'] === 'string'
  return Array.isArray(shops) && shops.every(isShop) ? shops : null
}
