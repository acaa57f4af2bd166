import type { Saved } from '../../frame/records'
import type { Shop } from '../../frame/shop'
import { messages } from '../messages/queue'
import { messagingOf } from '../messages/settings'
import { type Quotation, quotations, standing } from './quotations'

const DAY_MS = 86_400_000

/** By which a quotation's message is known: it is followed up once. */
export const followUpId = (estimateId: string): string => `quotation_followup:${estimateId}`

/** What was offered so many days ago as the shop wants to ask after, and has had no answer. */
export function quotationsToFollow(shop: Shop): Saved<Quotation>[] {
  const days = messagingOf(shop).quotationFollowUpDays
  if (!days) return []
  const until = shop.db.now() - days * DAY_MS
  return quotations(shop)
    .list({ where: { status: 'SENT' } })
    .filter(
      (quotation) =>
        Date.parse(quotation.estimateDate) <= until &&
        standing(shop, quotation).status === 'SENT' &&
        !messages(shop).find(followUpId(quotation.id)),
    )
}
