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
import { languageOfParty, shopLanguage } from './spokenTo'
import {
  hasStandardWords,
  isStandardWording,
  standardWording,
  withoutBill,
  withoutDay,
} from './standardWordings'

export const wordingInput = z.object({
  body: z.string().max(1000),
  providerTemplateName: z.string().trim().max(120).nullable(),
})
type Wording = z.output<typeof wordingInput>

const kept = (shop: Shop) => shop.records<Wording>('messageWording')

/** What the shop wrote itself; empty where it only named its provider's template. */
const ownBody = (shop: Shop, kind: MessageKind, channel: MessageChannel): string =>
  kept(shop).find(`${kind}:${channel}`)?.body ?? ''

/** In the shop's own language, as most of its customers read them. */
export function templatesOf(shop: Shop): MessageTemplate[] {
  const lang = shopLanguage(shop)
  return MESSAGE_KINDS.flatMap((kind) =>
    MESSAGE_CHANNELS.map((channel) => {
      const own = kept(shop).find(`${kind}:${channel}`)
      return {
        kind,
        channel,
        isDefault: !own,
        body: own?.body || standardWording(kind, channel, lang),
        providerTemplateName: own?.providerTemplateName ?? null,
      }
    }),
  )
}

export function saveWording(
  shop: Shop,
  kind: MessageKind,
  channel: MessageChannel,
  wording: Wording,
): void {
  const id = `${kind}:${channel}`
  // Kept as its own, the standard text would reach everybody in the one language in which it was shown.
  const isOwn = wording.body.trim() !== '' && !isStandardWording(kind, channel, wording.body)
  if (!isOwn && !wording.providerTemplateName) return kept(shop).remove(id)
  const own = { ...wording, body: isOwn ? wording.body : '' }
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
  /** Nobody named the customer a day by which to pay. */
  hasNoDay?: boolean
  /** Who reads it; missing in a test. */
  contactId?: string
  /** Makes the link to the customer's account, for a message that goes out. */
  payLink?: () => string
}

const LONGEST_SMS_WORD = 30

const OTHER_NAMES: Readonly<Record<string, MessageVariable>> = {
  customerName: 'party',
  invoiceNumber: 'invoice_no',
  dueDate: 'due_date',
}

/** Two ways to write a word grew up side by side, and shops copy from one screen to the other. */
export function fillWording(written: string, channel: MessageChannel, facts: Facts): string {
  const inOneWay = (amount: string): string =>
    written.replace(/\{\{(\w+)\}\}/g, (word, name: string) => {
      if (name === 'amountDue') return amount
      const variable = OTHER_NAMES[name]
      return variable ? `{${variable}}` : word
    })
  const oneWay = inOneWay(formatPaise(facts.duePaise))
  // An SMS is approved as it stands, and what a shop wrote itself is sent as it wrote it.
  const isDayless = facts.hasNoDay && channel !== 'sms' && hasStandardWords(inOneWay('₹{amount}'))
  const dated = isDayless ? withoutDay(oneWay) : oneWay
  const wording = facts.hasNoBill ? withoutBill(dated) : dated
  if (channel === 'sms') return renderMessage(wording, shortened(facts.values))
  const payLink = wording.includes('{pay_link}') ? facts.payLink?.() : undefined
  return renderMessage(wording, payLink ? { ...facts.values, pay_link: payLink } : facts.values)
}

const shortened = (values: MessageValues): MessageValues => ({
  ...values,
  party: values.party?.slice(0, LONGEST_SMS_WORD),
  shop: values.shop?.slice(0, LONGEST_SMS_WORD),
  link: null,
  pay_link: null,
  review_link: null,
})

export function messageText(
  shop: Shop,
  kind: MessageKind,
  channel: MessageChannel,
  facts: Facts,
): string {
  const lang = () => (facts.contactId ? languageOfParty(shop, facts.contactId) : shopLanguage(shop))
  const wording = ownBody(shop, kind, channel) || standardWording(kind, channel, lang())
  return fillWording(wording, channel, facts)
}
