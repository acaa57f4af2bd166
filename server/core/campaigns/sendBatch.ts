/*
 * Sends one greeting to many contacts over the shop's WhatsApp number. Conditions that stop the
 * whole batch are checked first; after that each contact is either prepared and recorded or
 * counted under a reason for skipping. Delivery begins only when the loop has finished.
 */
import { z } from 'zod'
import type { CampaignBatchResult } from '#/growth/rules/integrationWords'
import { fillTemplate } from '#/money/rules/fillTemplate'
import { refuse } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'
import { businessOf } from '../business/business'
import { consentOn } from '../messages/contactConsents'
import { mayGoFrom } from '../messages/preferences'
import { addressOf } from '../messages/reach'
import { isConnected } from '../messages/settings'
import { deliver } from '../alerts/outbox'
import { contacts } from '../parties/parties'
import { wordingOf } from './templates'

export interface CampaignSend {
  templateKey: string
  contactId: string
  channel: 'whatsapp' | 'share' | 'business'
}

export const campaignSends = (shop: Shop) => shop.records<CampaignSend>('campaignSend')

export const batchInput = z.object({
  templateKey: z.string(),
  contactIds: z.array(z.string()).max(5000),
  language: z.enum(['en', 'hi', 'gu']),
})

const time = new Intl.DateTimeFormat('en-IN', {
  timeZone: 'Asia/Kolkata',
  hour: 'numeric',
  minute: '2-digit',
})

/** From the shop's own number, to who agreed to it, each by name. The others are counted by the reason. */
export function sendBatch(
  shop: Shop,
  { templateKey, contactIds, language }: z.output<typeof batchInput>,
): CampaignBatchResult {
  if (!isConnected(shop, 'whatsapp')) {
    refuse(409, 'WHATSAPP_NOT_CONNECTED', 'Your WhatsApp business number is not connected.')
  }
  // The earliest moment at which a message may go. If it lies ahead, the whole batch is refused
  // and nothing is queued for later.
  const from = mayGoFrom(shop, shop.db.now())
  if (from > shop.db.now()) {
    refuse(
      409,
      'QUIET_HOURS',
      `Your shop sends no messages at this hour. Send them from ${time.format(from)} on.`,
    )
  }
  // Fetched before the loop, so an unknown template is refused before any send is recorded.
  const wording = wordingOf(shop, templateKey, language)
  const { tradeName, legalName } = businessOf(shop)
  const skipped = new Map<string, number>()
  const skip = (reason: string) => skipped.set(reason, (skipped.get(reason) ?? 0) + 1)
  const posts: { to: string; text: string }[] = []
  // The set makes a contact that was picked twice count once and get one message.
  for (const id of new Set(contactIds)) {
    const contact = contacts(shop).find(id)
    // The first reason that fits is the only one counted: an inactive contact is not_found,
    // whatever its consent or phone.
    if (!contact?.isActive) skip('not_found')
    else if (consentOn(shop, contact.id, 'whatsapp') !== 'granted') skip('no_consent')
    else {
      const to = addressOf(shop, contact, 'whatsapp')
      if (!to) skip('no_phone')
      else {
        const names = { name: contact.displayName, shop: tradeName || legalName }
        posts.push({ to, text: fillTemplate(wording, names) })
        campaignSends(shop).add({ templateKey, contactId: contact.id, channel: 'business' })
      }
    }
  }
  // What is written down goes out last: nobody is greeted twice because one of them could not be written.
  for (const { to, text } of posts) deliver(to, text)
  // Two contacts without consent and one without a phone give { no_consent: 2, no_phone: 1 }. A
  // reason that never occurred has no entry.
  return { sent: posts.length, skipped: Object.fromEntries(skipped) }
}
