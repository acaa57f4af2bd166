import { indiaDay } from '#/billing/indiaDay'
import type { RateLock as SentRateLock } from '#/trade/jewels/client'
import type { Records, Saved } from '../../frame/records'
import type { Shop } from '../../frame/shop'

/** The day's rate of a metal, promised to a customer until a last day. */
export interface RateLock {
  contactId: string
  metal: string
  purity: string
  ratePerGramPaise: number
  validTill: string
  isLetGo: boolean
  /** The bill that was priced by it. */
  invoiceId: string | null
}

export const rateLocks = (shop: Shop): Records<RateLock> =>
  shop.records<RateLock>('rateLock', 'Held rate')

export function statusOf(shop: Shop, lock: RateLock): SentRateLock['status'] {
  if (lock.isLetGo) return 'CANCELLED'
  if (lock.invoiceId) return 'USED'
  return lock.validTill < indiaDay(shop.db.now()) ? 'EXPIRED' : 'OPEN'
}

/** What a customer's bill may be priced by: the rates that are open, and those that this bill has used. */
export const ratesHeldFor = (
  { whole: shop }: Shop,
  contactId: string,
  billId: string | null,
): Saved<RateLock>[] =>
  rateLocks(shop)
    .list({ where: { contactId } })
    .filter(
      (lock) => statusOf(shop, lock) === 'OPEN' || (billId !== null && lock.invoiceId === billId),
    )
