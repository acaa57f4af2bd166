/*
 * Holds the advice on cost and approval shown next to message settings. CHANNEL_HINTS is looked up
 * by channel alone, while wordingHint also looks at the kind of message and answers for WhatsApp
 * only. The record is keyed by the channel list, so a new channel does not compile until it has
 * hints.
 */
import { trk } from '#/i18n/tr'
import type { MESSAGE_CHANNELS } from './messageKinds'

/** What each channel costs and asks for. */
export const CHANNEL_HINTS: Readonly<Record<(typeof MESSAGE_CHANNELS)[number], readonly string[]>> =
  {
    whatsapp: [
      trk(
        'Meta charges for each WhatsApp message sent from your own business number. The amount depends on the kind of message; see Meta’s price list for your number. (Approximate.)',
      ),
      trk(
        'A new number can start chats with about 250 customers a day until Meta verifies the business. (Approximate; Meta can change it.)',
      ),
    ],
    sms: [
      trk(
        'Your SMS company charges for each text. India needs a DLT-approved template for every message. (Approximate.)',
      ),
    ],
    email: [
      trk(
        'Email has no per-message charge from us in the pilot. A customer’s mail app may put it in spam if the sender name looks odd.',
      ),
    ],
  }

const UTILITY_HINT = trk(
  'Bills, receipts and reminders are usually the cheaper “utility” kind on WhatsApp, and free in the 24 hours after the customer last wrote to you. Meta decides the kind and can change it. (Approximate.)',
)
const MARKETING_HINT = trk(
  'A follow-up or offer can be counted as the dearer “marketing” kind by Meta, and is not free outside the 24-hour window. Meta decides. (Approximate.)',
)

/**
 * Kinds missing here, such as quotation and quotation_followup, get the marketing hint, so a new
 * kind is described as the dearer one until it is added.
 */
const UTILITY_KINDS = new Set([
  'invoice',
  'credit_note',
  'receipt',
  'order',
  'sale_alert',
  'payment_alert',
  'reminder',
])

export function wordingHint(kind: string, channel: string): string | null {
  // SMS and email costs do not depend on the kind, so there is nothing further to say for them.
  if (channel !== 'whatsapp') return null
  return UTILITY_KINDS.has(kind) ? UTILITY_HINT : MARKETING_HINT
}
