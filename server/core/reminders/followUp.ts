import { MESSAGE_CHANNELS } from '#/money/messaging/rules/messageKinds'
import type { Shop } from '../../frame/shop'
import { messagingOf } from '../messages/settings'
import { quotationsToFollow } from '../quotations/followUps'
import { remindAll } from './remindAll'

const DAY_MS = 86_400_000

/** Switched on, it asks nobody about an offer of last year. */
const LATE_DAYS = 7

/** Asks after unanswered quotations by itself, where the shop wants that. */
export function followUp(shop: Shop): void {
  const { quotationFollowUpDays: days, quotationFollowUpAuto } = messagingOf(shop)
  if (!quotationFollowUpAuto || !days) return
  const since = shop.db.now() - (days + LATE_DAYS) * DAY_MS
  const estimateIds = quotationsToFollow(shop)
    .filter(({ estimateDate }) => Date.parse(estimateDate) >= since)
    .map(({ id }) => id)
  if (estimateIds.length > 0) remindAll(shop, { contactIds: [], estimateIds }, MESSAGE_CHANNELS)
}
