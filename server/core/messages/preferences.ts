/*
 * Keeps a shop's notification preferences in one record under the shop's own id, and works out
 * when a message may go. Reading falls back to START_NOTICES while nothing is saved, and saving
 * hands the same defaults along with the partial changes. mayGoFrom joins these quiet hours with
 * those of the messaging settings, so both the queue and the sender respect both.
 */
import { z } from 'zod'
import type { NotificationPreferences } from '#/money/reminders/client'
import { ALERT_CHANNELS, DIGEST_CADENCES } from '#/money/reminders/rules/channels'
import type { Shop } from '../../frame/shop'
import { freeFrom, type QuietHours } from './quietHours'
import { messagingOf, quietTime } from './settings'

export const preferencesInput = z.object({
  ownerAlertsEnabled: z.boolean(),
  staffAlertsEnabled: z.boolean(),
  digestCadence: z.enum(DIGEST_CADENCES),
  channels: z.array(z.enum(ALERT_CHANNELS)),
  receivableRemindersEnabled: z.boolean(),
  customerReminderConsentRequired: z.boolean(),
  quietHoursStart: quietTime.nullable(),
  quietHoursEnd: quietTime.nullable(),
})

export const START_NOTICES: NotificationPreferences = {
  ownerAlertsEnabled: true,
  staffAlertsEnabled: true,
  digestCadence: 'off',
  channels: ['in_app'],
  receivableRemindersEnabled: false,
  customerReminderConsentRequired: true,
  quietHoursStart: null,
  quietHoursEnd: null,
}

const kept = (shop: Shop) => shop.records<NotificationPreferences>('notificationPreferences')

export const preferencesOf = (shop: Shop): NotificationPreferences =>
  kept(shop).find(shop.id) ?? START_NOTICES

export const savePreferences = (
  shop: Shop,
  changes: Partial<NotificationPreferences>,
): NotificationPreferences => kept(shop).put(shop.id, changes, START_NOTICES)

/** A message waits while either of the two screens says so. */
export function mayGoFrom(shop: Shop, time: number): number {
  const { quietStart, quietEnd } = messagingOf(shop)
  const { quietHoursStart, quietHoursEnd } = preferencesOf(shop)
  const quiet: QuietHours[] = [
    { start: quietStart, end: quietEnd },
    { start: quietHoursStart, end: quietHoursEnd },
  ]
  // With 21:00 to 08:00 in one and 07:00 to 09:00 in the other, a message at 22:00 waits until
  // 09:00.
  return freeFrom(time, quiet)
}
