/*
 * Turns the reason code of an outbox message into words for the shop. The part before the first
 * colon is looked up in the table, and a code without an entry is shown as it came, so a new
 * reason is never hidden.
 */
import { trk } from '#/i18n/tr'

/**
 * Two consent codes share one text, since the shop need not tell them apart. The keys must match
 * the codes exactly, including case.
 */
const REASON_TEXTS: Readonly<Record<string, string>> = {
  not_sent_for_this_bill: trk('You chose not to send this one'),
  whatsapp_not_connected: trk('WhatsApp is not connected'),
  sms_not_connected: trk('SMS is not connected'),
  email_not_connected: trk('Email is not set up'),
  opted_out: trk('Customer asked not to get messages'),
  no_consent_record: trk('Customer has not agreed to reminders'),
  consent_not_granted: trk('Customer has not agreed to reminders'),
  suppressed: trk('Messages to this customer are stopped'),
  no_phone_on_party: trk('No mobile number on the party'),
  no_email_on_party: trk('No email on the party'),
  party_alerts_off: trk('Alerts are off for this party'),
  paid_in_full: trk('Paid in full — no alert needed'),
  nothing_overdue_now: trk('Nothing is overdue any more'),
  failed_will_retry: trk('Failed — will try again'),
  recovered_after_restart: trk('Sending was interrupted — it will go again'),
  stuck_in_sending_gave_up: trk('Sending was interrupted — send it again'),
  not_confirmed_not_resent: trk(
    'Not confirmed by the provider — not sent again, check the chat before you resend',
  ),
}

/** Why a message did not go, or waits: a code, perhaps followed by ":" and a detail. */
export function outboxReasonText(reason: string | null | undefined): string | null {
  // Null, undefined and an empty string mean there is no reason to show.
  if (!reason) return null
  // "failed_will_retry:timeout" is looked up as "failed_will_retry", and its detail is dropped
  // from the text.
  const [code = ''] = reason.split(':')
  // The own-property check keeps a code such as "constructor" from finding an inherited member. An
  // unknown code keeps its detail: "quota_hit:9" comes back whole.
  return Object.hasOwn(REASON_TEXTS, code) ? (REASON_TEXTS[code] ?? reason) : reason
}
