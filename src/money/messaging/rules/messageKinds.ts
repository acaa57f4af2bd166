/*
 * Defines the channels and kinds of message that the other messaging rules build on. The constant
 * lists are the source: the types come from them, and the records of words must cover them in
 * full.
 */
import { trk } from '#/i18n/tr'

/**
 * The literal types from "as const" are what let the records keyed by channel be checked for
 * completeness.
 */
export const MESSAGE_CHANNELS = ['whatsapp', 'sms', 'email'] as const

/** Names, the same in every language. */
export const CHANNEL_NAMES: Readonly<Record<(typeof MESSAGE_CHANNELS)[number], string>> = {
  whatsapp: 'WhatsApp',
  sms: 'SMS',
  email: 'Email',
}

/** What can go out by itself once its document is saved. */
export const AUTO_KINDS = ['invoice', 'credit_note', 'receipt', 'quotation', 'order'] as const

/**
 * Spreading AUTO_KINDS in makes each automatic kind a message kind too; the four added here are
 * not in that list.
 */
export const MESSAGE_KINDS = [
  ...AUTO_KINDS,
  'sale_alert',
  'payment_alert',
  'reminder',
  'quotation_followup',
] as const

export type MessageKind = (typeof MESSAGE_KINDS)[number]

export const KIND_WORDS: Readonly<Record<MessageKind, string>> = {
  invoice: trk('Bill'),
  credit_note: trk('Credit note'),
  receipt: trk('Payment receipt'),
  quotation: trk('Quotation'),
  order: trk('Order'),
  sale_alert: trk('Credit sale alert'),
  payment_alert: trk('Payment received alert'),
  reminder: trk('Payment reminder'),
  quotation_followup: trk('Quotation follow-up'),
}

/**
 * An own-property check, so an inherited name such as "constructor" is not taken for a kind.
 */
export const isMessageKind = (kind: string): kind is MessageKind => Object.hasOwn(KIND_WORDS, kind)
