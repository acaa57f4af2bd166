import type { RateLock as SentRateLock } from '#/trade/jewels/client'
import type { Saved } from '../../frame/records'
import type { Shop } from '../../frame/shop'
import type { Bill } from '../bills/bills'
import type { Deed } from '../bills/followers'
import { takenBackOf } from '../bills/takenBack'
import { contacts } from '../parties/parties'
import { fieldOf } from '../reports/trade/billFacts'
import { type RateLock, rateLocks, statusOf } from './rateLocks'

export const sentLock = (shop: Shop, lock: Saved<RateLock>): SentRateLock => ({
  id: lock.id,
  contactId: lock.contactId,
  customerName: contacts(shop.whole).find(lock.contactId)?.displayName ?? null,
  metal: lock.metal,
  purity: lock.purity,
  ratePerGramPaise: lock.ratePerGramPaise,
  validTill: lock.validTill,
  status: statusOf(shop, lock),
  invoiceId: lock.invoiceId,
})

/** The bill that is priced by a held rate ends it, for as long as the customer keeps what was on it. */
export function spendHeldRates({ whole: shop }: Shop, bill: Saved<Bill>, deed: Deed): void {
  if (deed === 'cancelling') return
  const takenBack = takenBackOf(shop, bill)
  const kept = bill.status === 'ISSUED' ? bill.lines.filter(({ id }) => !takenBack([id]).isAll) : []
  const named = new Set(kept.map((line) => fieldOf(line, 'rateLockId')))
  for (const { id, contactId } of rateLocks(shop).list({ where: { invoiceId: bill.id } })) {
    // A bill that went to somebody else spends nothing of what was promised to the first one.
    if (!named.has(id) || contactId !== bill.contactId)
      rateLocks(shop).change(id, { invoiceId: null })
  }
  for (const id of named) {
    const lock = id && rateLocks(shop).find(id)
    // Another till may have used it first; what the customer was told stands all the same.
    if (!lock || lock.invoiceId || lock.contactId !== bill.contactId) continue
    rateLocks(shop).change(id, { invoiceId: bill.id })
  }
}
