import { z } from 'zod'
import { formatPaise } from '#/billing/units'
import type { MessageChannel, MessageTemplate } from '#/money/messaging/client'
import {
  MESSAGE_CHANNELS,
  MESSAGE_KINDS,
  type MessageKind,
} from '#/money/messaging/rules/messageKinds'
import {
  type MessageValues,
  type MessageVariable,
  renderMessage,
} from '#/money/messaging/rules/wording'
import { badPlaceholders } from '#/money/reminders/rules/placeholders'
import { refuse } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'

const STANDARD: Readonly<Record<MessageKind, string>> = {
  invoice:
    'Namaste {party}, thank you for buying at {shop}. Your bill {invoice_no} is ₹{amount}.\nView / download: {link}\nPay: {pay_link}',
  credit_note:
    'Namaste {party}, here is credit note {invoice_no} of ₹{amount} from {shop}.\nView / download: {link}',
  receipt: 'Namaste {party}, we received ₹{amount}. Receipt {invoice_no}. Thank you. {shop}',
  quotation:
    'Namaste {party}, here is our quotation {invoice_no} of ₹{amount}. {shop}\nView / download: {link}',
  order: 'Namaste {party}, we have your order {invoice_no} of ₹{amount}. Thank you. {shop}',
  sale_alert:
    'Namaste {party}, bill {invoice_no} of ₹{amount} is on credit, to be paid by {due_date}. You now owe ₹{balance}. {shop}\nPay: {pay_link}',
  payment_alert:
    'Namaste {party}, we received ₹{amount}. Thank you. You now owe ₹{balance}. {shop}\nPay: {pay_link}',
  reminder:
    'Namaste {party}, ₹{amount} on bill {invoice_no} was due on {due_date}. Please pay when you can. {shop}\nPay: {pay_link}',
  quotation_followup:
    'Namaste {party}, have you looked at our quotation {invoice_no} of ₹{amount}? We are happy to help. {shop}\nView / download: {link}',
}

/** A web link does not fit in an approved SMS. */
const standardOf = (kind: MessageKind, channel: MessageChannel): string =>
  channel === 'sms' ? (STANDARD[kind].split('\n')[0] ?? '') : STANDARD[kind]

export const wordingInput = z.object({
  body: z.string().max(1000),
  providerTemplateName: z.string().trim().max(120).nullable(),
})
type Wording = z.output<typeof wordingInput>

const kept = (shop: Shop) => shop.records<Wording>('messageWording')

function templateOf(shop: Shop, kind: MessageKind, channel: MessageChannel): MessageTemplate {
  const own = kept(shop).find(`${kind}:${channel}`)
  return {
    kind,
    channel,
    isDefault: !own,
    body: own?.body ?? standardOf(kind, channel),
    providerTemplateName: own?.providerTemplateName ?? null,
  }
}

export const templatesOf = (shop: Shop): MessageTemplate[] =>
  MESSAGE_KINDS.flatMap((kind) =>
    MESSAGE_CHANNELS.map((channel) => templateOf(shop, kind, channel)),
  )

export function saveWording(
  shop: Shop,
  kind: MessageKind,
  channel: MessageChannel,
  wording: Wording,
): void {
  const id = `${kind}:${channel}`
  if (!wording.body.trim() && !wording.providerTemplateName) return kept(shop).remove(id)
  const own = { ...wording, body: wording.body.trim() ? wording.body : standardOf(kind, channel) }
  // Approved templates number their words.
  const strange = badPlaceholders(own.body).filter((word) => !/^\{\{\d+\}\}$/.test(word))
  if (strange.length > 0) {
    refuse(422, 'UNKNOWN_WORD', `Not a known word: ${strange.join(' ')}`)
  }
  kept(shop).put(id, own, own)
}

/** What a message is about, in the words of its wording. */
export interface Facts {
  values: MessageValues
  /** What is still to be paid. */
  duePaise: number
  /** Only a balance from before is asked for, which no bill names. */
  hasNoBill?: boolean
}

const LONGEST_SMS_WORD = 30

const OTHER_NAMES: Readonly<Record<string, MessageVariable>> = {
  customerName: 'party',
  invoiceNumber: 'invoice_no',
  dueDate: 'due_date',
}

/** Two ways to write a word grew up side by side, and shops copy from one screen to the other. */
export function fillWording(written: string, channel: MessageChannel, facts: Facts): string {
  const oneWay = written.replace(/\{\{(\w+)\}\}/g, (word, name: string) => {
    if (name === 'amountDue') return formatPaise(facts.duePaise)
    const variable = OTHER_NAMES[name]
    return variable ? `{${variable}}` : word
  })
  const wording = facts.hasNoBill
    ? oneWay.replace('on bill {invoice_no}', 'of {invoice_no}')
    : oneWay
  return renderMessage(wording, channel === 'sms' ? shortened(facts.values) : facts.values)
}

const shortened = (values: MessageValues): MessageValues => ({
  ...values,
  party: values.party?.slice(0, LONGEST_SMS_WORD),
  shop: values.shop?.slice(0, LONGEST_SMS_WORD),
  link: null,
  pay_link: null,
  review_link: null,
})

export const messageText = (
  shop: Shop,
  kind: MessageKind,
  channel: MessageChannel,
  facts: Facts,
): string => fillWording(templateOf(shop, kind, channel).body, channel, facts)
