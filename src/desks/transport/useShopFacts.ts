import { isRecord } from '#/net/isRecord'
import { signedInShop } from '#/net/session'
import { myBusinesses } from '#/auth/session/myBusinesses'
import { keptCopy } from '#/store/keptCopy'

interface ShopFacts {
  /** Of a hotel, as far as it was told. */
  roomsCount: number | null
  /** Whether a transporter charges the GST on its freight itself. */
  gtaForwardCharge: boolean
  /** The GST on a transporter's freight where its party does not pay that itself. */
  freightGstBps: number
}

function shopFactsIn(value: unknown): ShopFacts | null {
  if (!isRecord(value)) return null
  const { roomsCount, gtaForwardCharge, freightGstBps } = value
  return {
    roomsCount: typeof roomsCount === 'number' ? roomsCount : null,
    gtaForwardCharge: gtaForwardCharge === true,
    freightGstBps: typeof freightGstBps === 'number' ? freightGstBps : 0,
  }
}

const shopFacts = keptCopy({
  key: 'shop_facts_v1',
  async ask() {
    const shop = await signedInShop()
    return (await myBusinesses()).find(({ id }) => id === shop)
  },
  clean: shopFactsIn,
})

/** What was told of the shop when it signed up: as this phone has kept it, then as the server has it. */
export const useShopFacts = () => shopFacts.useCopy() ?? null
