import { database } from '../../store/database'
import { forgetWithShop } from '../../store/owner/shopMemory'
import { isValueObject } from '../../trade/rules/cleanTradeFields'
import { getLoyaltySettings, listCoupons, listSchemes } from './client'
import type { OffersCache } from './rules/offers'

/** Phones in shops have the offers under this key already. */
const KEY = 's8g_zcvzcg_qegbr'

let held: OffersCache | null = null
/** Counts what was taken up or forgotten, so that an older reading does not undo it. */
let turn = 0

export function forgetOffers(): void {
  held = null
  turn++
}
forgetWithShop(forgetOffers)

const isOffers = (value: unknown): value is OffersCache =>
  isValueObject(value) && Array.isArray(value['schemes']) && Array.isArray(value['coupons'])

/** The shop's offers as this phone last read them. */
export async function cachedOffers(): Promise<OffersCache | null> {
  const asked = turn
  if (held) return held
  try {
    const kept: unknown = JSON.parse((await database.kv.get(KEY)) || 'null')
    if (asked === turn && isOffers(kept)) held = kept
  } catch {
    // The next call tries again.
  }
  return held
}

/** What the server says now, or what is held where it says nothing. */
export async function refreshOffers(): Promise<OffersCache | null> {
  const asked = turn
  try {
    const [schemes, coupons, loyalty] = await Promise.all([
      listSchemes(),
      listCoupons().catch(() => ({ items: [] })),
      getLoyaltySettings().catch(() => null),
    ])
    // Another shop was signed in meanwhile.
    if (asked !== turn) return held
    held = {
      schemes: schemes.items,
      coupons: coupons.items,
      loyalty,
      savedAt: new Date().toISOString(),
    }
    turn++
    await database.kv.set(KEY, JSON.stringify(held)).catch(() => undefined)
  } catch {
    // The copy that is there stays.
  }
  return held
}
