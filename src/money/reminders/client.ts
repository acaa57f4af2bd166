/*
 * Wraps the server's notification and payment reminder endpoints in typed calls, and declares the
 * shapes that the wording rules and the settings screen share. Channel and cadence types are
 * derived from the lists in rules/channels, so a value added there widens the types here. Nothing
 * is cached or checked here: a call builds its path and body and hands back the promise of `api`.
 * Reminders take separate steps: the rules are stored as a set, evaluating queues what they make
 * due, and sending is a call of its own. Both of these runs answer with counts by reason code.
 */
import { api, withQuery } from '#/net/client'
import type { Keyed } from '#/net/requestHeaders'
import { ALERT_CHANNELS, CONSENT_CHANNELS, DIGEST_CADENCES } from './rules/channels'

/** Who hears what, and when. The server decides by these whom it may contact. */

export { ALERT_CHANNELS, CONSENT_CHANNELS, DIGEST_CADENCES }

/**
 * Indexing the constant list with `number` gives the union of its members, so list and type cannot
 * drift apart.
 */
export type AlertChannel = (typeof ALERT_CHANNELS)[number]
export type DigestCadence = (typeof DIGEST_CADENCES)[number]
export type ConsentChannel = (typeof CONSENT_CHANNELS)[number]
export type ConsentStatus = 'granted' | 'opted_out' | 'unknown'

interface ReminderControls {
  /** Off: nothing is ever queued for a customer, whatever the rules say. */
  receivableRemindersEnabled: boolean
  /** On: a customer who has not agreed is never contacted. */
  customerReminderConsentRequired: boolean
  /** "21:00", or null. */
  quietHoursStart: string | null
  /**
   * May be earlier on the clock than the start, as in 21:00 to 09:00: the hours then run past
   * midnight.
   */
  quietHoursEnd: string | null
}

export interface NotificationPreferences extends ReminderControls {
  ownerAlertsEnabled: boolean
  staffAlertsEnabled: boolean
  digestCadence: DigestCadence
  channels: readonly AlertChannel[]
}

/** A channel without one counts as "unknown". */
export interface ContactConsent {
  channel: ConsentChannel
  status: ConsentStatus
  updatedAt: string
}

interface ConsentCounts {
  grantedCount: number
  optedOutCount: number
  unknownCount: number
}

export interface ConsentSummary extends ConsentCounts {
  byChannel: readonly (ConsentCounts & { channel: ConsentChannel })[]
}

export interface ReminderRule {
  /** Absent until it is saved. */
  id?: string
  isEnabled: boolean
  offsetKind: 'BEFORE_DUE' | 'ON_DUE' | 'AFTER_DUE'
  /**
   * Carries no sign, since offsetKind gives the direction: 3 with AFTER_DUE reads "3 days after
   * due". With ON_DUE it is ignored, and saved as 0.
   */
  offsetDays: number
  channel: ConsentChannel
  templateBody: string
}

export interface ReminderRules {
  rules: readonly ReminderRule[]
  /**
   * The daily limit comes with the rules only. NotificationPreferences has no such field, so the
   * settings screen neither shows nor sends it.
   */
  controls: ReminderControls & { maxPerContactPerDay: number }
}

export type ReminderStatus = 'QUEUED' | 'SKIPPED' | 'SENT' | 'CANCELLED'

export interface DueReminder {
  id: string
  status: ReminderStatus
  /**
   * A code, not a text: skipReasonText puts it into words. It counts for a QUEUED reminder too,
   * where reminderLine shows the reason instead of "Waiting".
   */
  skipReason: string | null
  renderedBody: string
  channel: ConsentChannel
  offsetKind: ReminderRule['offsetKind']
  offsetDays: number
  scheduledFor: string
  sentAt: string | null
}

export interface DueReminderPage {
  items: readonly DueReminder[]
  /**
   * A status may have no entry, so whoever reads a count has to allow for undefined.
   */
  counts: Partial<Record<ReminderStatus, number>>
  meta: { page: number; totalPages: number }
}

/**
 * Keyed by any string, because the server may send a code that the word tables do not know.
 */
type ReasonCounts = Readonly<Record<string, number>>

export const getNotificationPreferences = (): Promise<NotificationPreferences> =>
  api.get('/notification-preferences')

export const putNotificationPreferences = (
  preferences: NotificationPreferences,
  keyed?: Keyed,
): Promise<NotificationPreferences> => api.put('/notification-preferences', preferences, keyed)

export const contactConsents = (contactId: string): Promise<readonly ContactConsent[]> =>
  api.get(`/notification-consents/contacts/${contactId}`)

export const setContactConsent = (
  contactId: string,
  channel: ConsentChannel,
  status: ConsentStatus,
): Promise<unknown> =>
  api.put(`/notification-consents/contacts/${contactId}`, {
    channel,
    status,
    source: 'shopkeeper_app',
    legalBasis: status === 'granted' ? 'consent' : null,
  })

/** Where the customer stops reminders on that channel. */
export const optOutLink = (contactId: string, channel: ConsentChannel): Promise<{ url: string }> =>
  api.get(`/notification-consents/contacts/${contactId}/opt-out-link/${channel}`)

export const consentSummary = (): Promise<ConsentSummary> =>
  api.get('/notification-consents/summary')

/**
 * The controls come along with the rules, but putReminderRules sends back the rules alone.
 */
export const reminderRules = (): Promise<ReminderRules> => api.get('/payment-reminders/rules')

/** The whole set: a rule that is not sent is gone. */
export const putReminderRules = (rules: readonly ReminderRule[], keyed: Keyed): Promise<unknown> =>
  api.put(
    '/payment-reminders/rules',
    {
      rules: rules.map(({ isEnabled, offsetKind, offsetDays, channel, templateBody }) => ({
        isEnabled,
        offsetKind,
        offsetDays: offsetKind === 'ON_DUE' ? 0 : offsetDays,
        channel,
        templateBody,
      })),
    },
    keyed,
  )

/** Queues what is due by the rules; sends nothing. */
export const evaluateReminders = (
  keyed: Keyed,
): Promise<{
  disabled: boolean
  queued: number
  skipped: number
  reasons: ReasonCounts
}> => api.post('/payment-reminders/evaluate', {}, keyed)

export const dueReminders = (status?: ReminderStatus, page = 1): Promise<DueReminderPage> =>
  api.get(withQuery('/payment-reminders/due', { page, status }))

export const cancelReminder = (id: string, keyed: Keyed): Promise<unknown> =>
  api.post(`/payment-reminders/due/${id}/cancel`, {}, keyed)

/**
 * The answer fits sendRunSummary as it is: checked 3, sent 1 and two held back by quiet_hours give
 * "1 of 3 sent." and one line for the reason.
 */
export const sendDueReminders = (
  keyed: Keyed,
): Promise<{
  checked: number
  sent: number
  notSent: ReasonCounts
}> => api.post('/payment-reminders/send-due', {}, keyed)
