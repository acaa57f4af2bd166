import type { Shop } from '../../frame/shop'
import { businessOf } from '../business'
import { deliver } from '../outbox'
import { messagingOf } from './settings'

/** An e-mail goes out under the shop's own name, with the copies that it wants; anything else as it is. */
export function deliverToCustomer(shop: Shop, to: string, text: string): void {
  if (!to.includes('@')) return deliver(to, text)
  const { emailFromName, emailReplyTo, emailCc, emailBcc } = messagingOf(shop)
  const { tradeName, legalName } = businessOf(shop)
  const sender = { name: emailFromName || tradeName || legalName, replyTo: emailReplyTo || null }
  for (const address of [to, ...emailCc, ...emailBcc]) deliver(address, text, sender)
}
