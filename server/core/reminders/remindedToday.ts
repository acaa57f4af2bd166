/*
 * Collects the customers who are not to be reminded again today, from sent messages, sent due
 * reminders, and reminders still waiting in the message queue.
 */
import { indiaDay } from '#/billing/indiaDay'
import type { Shop } from '../../frame/shop'
import { waitingMessages } from '../messages/queue'

const SENT_TODAY = `
  SELECT json_extract(data, '$.contactId') AS contactId FROM records
  WHERE business_id = :business AND kind = :kind AND updated_at >= :since
    AND json_extract(data, '$.status') = 'SENT' AND json_extract(data, '$.sentAt') >= :since
    AND coalesce(json_extract(data, '$.kind'), 'reminder') = 'reminder'`

/** Whoever had a reminder today, or is about to get one. */
export function remindedToday(shop: Shop): Set<string> {
  // Indian midnight written in UTC, 18:30 of the day before, since sentAt is compared as text in
  // that form.
  const since = new Date(`${indiaDay(shop.db.now())}T00:00:00+05:30`).toISOString()
  const sent = ['message', 'dueReminder'].flatMap((kind) =>
    shop.rows<{ contactId: string }>(SENT_TODAY, { kind, since }),
  )
  const waiting = waitingMessages(shop).filter(({ kind }) => kind === 'reminder')
  return new Set([...sent, ...waiting].map(({ contactId }) => contactId))
}
