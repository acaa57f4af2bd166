/*
 * Puts together the words that go out with a document, for a chat or an SMS. A document that is
 * not linkable gets a message made here under the seller's name; a linkable one gets the facts of
 * docMessageFor and a link made for it.
 */
import { cachedSeller } from '#/billing/seller'
import { sellerName } from '#/billing/sellerProfile'
import { tr } from '#/i18n/tr'
import { withPoweredBy } from '#/money/messages'
import { createShareLink } from '../delivery/client'
import { chatText, fromShop, smsText } from '../messages/messageText'
import { docMessageFor } from '../messages/whatsappDocument'
import type { DocRef } from '../types'
import { docMessage, docText, linkable, type OnServer } from './docRef'

export const linkOf = ({ id, kind }: OnServer): Promise<string> => createShareLink(id, 'A4', kind)

const factsOf = ({ kind, id, number, totalPaise }: OnServer) =>
  docMessageFor(kind, id, number, totalPaise)

async function messageOf(doc: DocRef): Promise<string> {
  return fromShop(sellerName(await cachedSeller()), docMessage(doc))
}

export async function textWithLink(doc: DocRef): Promise<string> {
  if (!linkable(doc)) return withPoweredBy(await messageOf(doc))
  // A failure here rejects the whole text, unlike in smsBody.
  const link = await linkOf(doc)
  return chatText(await factsOf(doc), `${docText(doc)}\n${link}`, link)
}

/** An SMS goes without a connection, too: then with what is known here. */
export async function smsBody(doc: DocRef): Promise<string> {
  if (!linkable(doc)) return messageOf(doc)
  // Only the link may fail quietly: its error becomes null, while an error from factsOf still
  // rejects.
  const [facts, viewLink] = await Promise.all([factsOf(doc), linkOf(doc).catch(() => null)])
  return smsText({ ...facts, viewLink, words: { ...facts.words, view: tr('View') } })
}
