import type { MessageChannel } from '#/money/messaging/client'
import type { Shop } from '../../frame/shop'
import { businessOf } from '../business/business'
import { deliver } from '../alerts/outbox'
import { PROVIDERS } from './senders'
import { activeWhatsApp, messagingOf } from './settings'

/**
 * An e-mail goes out under the shop's own name, with the copies that it wants; a WhatsApp message through the provider
 * that it chose.
 */
export function deliverToCustomer(
  shop: Shop,
  channel: MessageChannel,
  to: string,
  text: string,
): void {
  if (channel !== 'email') {
    const key = channel === 'whatsapp' ? activeWhatsApp(shop) : null
    const name = PROVIDERS.find((one) => one.key === key)?.name
    return deliver(to, text, name ? { name } : undefined)
  }
  const { emailFromName, emailReplyTo, emailCc, emailBcc } = messagingOf(shop)
  const { tradeName, legalName } = businessOf(shop)
  const sender = { name: emailFromName || tradeName || legalName, replyTo: emailReplyTo || null }
  for (const address of [to, ...emailCc, ...emailBcc]) deliver(address, text, sender)
}
