/*
 * Turns statuses, reason codes and day offsets into lines in the user's language. Reason codes go
 * through one lookup, which serves both the line of a single reminder and the summary of a send
 * run, so a code reads the same in both places. The tables hold texts marked with `trk`; they are
 * translated with `tr` only when a line is built.
 */
import { tr, trf, trk } from '#/i18n/tr'
import type { DueReminder, ReminderRule } from '../client'

/** Why a reminder did not go out. */
export const SKIP_REASON_TEXTS: Readonly<Record<string, string>> = {
  channel_not_connected: trk('Not sent — WhatsApp/SMS is not connected (Menu › Integrations)'),
  email_not_configured: trk('Not sent — email is not set up on the server'),
  email_failed_will_retry: trk('Email failed — will retry'),
  no_email_on_contact: trk('Skipped — customer has no email'),
  no_phone_on_contact: trk('Skipped — customer has no mobile number'),
  whatsapp_failed_will_retry: trk('WhatsApp failed — will retry'),
  sms_failed_will_retry: trk('SMS failed — will retry'),
  no_consent_record: trk('Skipped — this customer has not agreed to reminders yet'),
  opted_out: trk('Skipped — this customer asked not to be reminded'),
  consent_not_granted: trk('Skipped — this customer has not given permission'),
  suppressed: trk('Skipped — this customer is on the do-not-contact list'),
  rate_limited_for_contact_today: trk('Skipped — this customer already had a reminder today'),
}

/** What else holds one back, said in the user's language, too. */
const OTHER_WORDS: Readonly<Record<string, string>> = {
  quiet_hours: trk('quiet hours'),
  reminders_off: trk('reminders off'),
}

/**
 * An empty or absent code gives null rather than a text, so that reminderLine can fall back on the
 * status.
 */
export function skipReasonText(code: string | null | undefined): string | null {
  if (!code) return null
  // `Object.hasOwn` keeps a code such as "constructor" from finding what every object inherits.
  if (Object.hasOwn(SKIP_REASON_TEXTS, code)) return tr(SKIP_REASON_TEXTS[code] ?? code)
  const words = Object.hasOwn(OTHER_WORDS, code) ? tr(OTHER_WORDS[code] ?? code) : null
  // A code in neither table is still shown, with its underscores as spaces: "quota_hit" becomes
  // "Not sent — quota hit".
  return trf('Not sent — {0}', words ?? code.replaceAll('_', ' '))
}

export function reminderLine({
  status,
  skipReason,
}: Pick<DueReminder, 'status' | 'skipReason'>): string {
  // These two are final, so they are answered before the reason is looked at: a sent reminder that
  // still carries "opted_out" reads "Sent".
  if (status === 'SENT') return tr('Sent')
  if (status === 'CANCELLED') return tr('Cancelled — will not be sent')
  return (
    skipReasonText(skipReason) ??
    (status === 'SKIPPED' ? tr('Skipped') : tr('Waiting — not sent yet'))
  )
}

/** "2 × Skipped — customer has no email", a line for each reason. */
export const reasonLines = (counts: Readonly<Record<string, number>>): string[] =>
  Object.entries(counts).map(([code, count]) => `${count} × ${skipReasonText(code) ?? ''}`)

export function sendRunSummary(run: {
  checked: number
  sent: number
  notSent: Readonly<Record<string, number>>
}): string {
  // Comes first, so reasons are left out when nothing was checked, even if some were counted.
  if (run.checked === 0) return tr('Nothing was due to send.')
  return [trf('{0} of {1} sent.', run.sent, run.checked), ...reasonLines(run.notSent)].join('\n')
}

/** "3 days after due" */
export function offsetText({
  offsetKind,
  offsetDays,
}: Pick<ReminderRule, 'offsetKind' | 'offsetDays'>): string {
  if (offsetKind === 'ON_DUE') return tr('on the due day')
  const isOne = offsetDays === 1
  if (offsetKind === 'BEFORE_DUE') {
    return isOne ? tr('1 day before due') : trf('{0} days before due', offsetDays)
  }
  return isOne ? tr('1 day after due') : trf('{0} days after due', offsetDays)
}
