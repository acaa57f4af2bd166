/*
 * Lets a member try out a channel by sending themselves a message filled with sample values.
 * sendTest checks the connection first and then the address, and answers with a reason where
 * either is missing. channelProblem runs the same test and turns its outcome into a sentence, so
 * calling it really sends a message when all is well.
 */
import type { MessageChannel, TestMessageResult } from '#/money/messaging/client'
import type { MessageKind } from '#/money/messaging/rules/messageKinds'
import { SAMPLE_VALUES } from '#/money/messaging/rules/wording'
import type { Shop } from '../../frame/shop'
import { deliver } from '../alerts/outbox'
import { chatLink } from './chatLink'
import { addressOf } from './reach'
import { isConnected } from './settings'
import { messageText } from './wordings'

interface Person {
  phone: string | null
  email: string | null
}

/** To whoever asks for it, at their own address. */
export function sendTest(
  shop: Shop,
  userId: string,
  kind: MessageKind,
  channel: MessageChannel,
): TestMessageResult {
  // The join on members finds only people of this shop; for others there is no row and thus no
  // address.
  const person = shop.row<Person>(
    `SELECT phone, email FROM members JOIN users ON users.id = user_id
     WHERE business_id = :business AND users.id = :userId`,
    { userId },
  )
  // Without a contactId the standard text comes in the shop's own language.
  const text = messageText(shop, kind, channel, { values: SAMPLE_VALUES, duePaise: 118_000 })
  const to = addressOf(shop, person ?? {}, channel)
  if (!isConnected(shop, channel)) {
    const waLink = chatLink(person?.phone, text)
    return {
      sent: false,
      reason: `${channel}_not_connected`,
      ...(channel === 'whatsapp' && { waLink }),
    }
  }
  if (!to) {
    return { sent: false, reason: `no_${channel === 'email' ? 'email' : 'phone'}_on_your_account` }
  }
  deliver(to, text)
  return { sent: true, to }
}

/** What is wrong with a way to write to people, found out by writing to whoever asks; null when it went out. */
export function channelProblem(shop: Shop, channel: MessageChannel): string | null {
  const { sent } = sendTest(shop, shop.userId ?? '', 'invoice', channel)
  if (sent) return null
  return channel === 'email'
    ? 'Your account has no e-mail address.'
    : 'Your account has no mobile number.'
}
