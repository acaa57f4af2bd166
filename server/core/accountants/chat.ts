import type { Records, Saved } from '../../frame/records'
import type { Shop } from '../../frame/shop'
import { type Grant, grants, isActive, personOf } from './grants'

export interface Message {
  grantId: string
  side: 'ca' | 'shop'
  senderName: string
  body: string
  /** A request asks the shop to do something. */
  kind: 'message' | 'request'
  resolvedAt: string | null
  /** By the shop: what it wrote itself, it has read. */
  isRead: boolean
}

export const messages = (shop: Shop): Records<Message> =>
  shop.records<Message>('caMessage', 'Message')

export const threadOf = (shop: Shop, grantId: string): Saved<Message>[] =>
  messages(shop).list({ where: { grantId } })

export const sentMessage = (message: Saved<Message>) => {
  const { id, createdAt, body, senderName, side, kind, resolvedAt } = message
  const isOurs = side === 'shop'
  return {
    id,
    createdAt,
    body,
    mine: isOurs,
    senderName,
    senderSide: side,
    kind,
    ...(resolvedAt && { resolvedAt }),
  }
}

export const write = (
  shop: Shop,
  grantId: string,
  message: Pick<Message, 'side' | 'senderName' | 'body' | 'kind'>,
): Saved<Message> =>
  messages(shop).add({
    ...message,
    grantId,
    resolvedAt: null,
    isRead: message.side === 'shop',
  })

/** Each with how many of its messages the shop has not read. Those of who has no access now can't be opened. */
export const threads = (shop: Shop) =>
  grants(shop)
    .list()
    .filter((grant) => isActive(shop, grant))
    .map(({ id }) => ({
      grantId: id,
      unread: messages(shop).count({ grantId: id, isRead: false }),
    }))

export function markRead(shop: Shop, grantId: string): void {
  for (const { id } of messages(shop).list({ where: { grantId, isRead: false } })) {
    messages(shop).change(id, { isRead: true })
  }
}

export const writeAsProfessional = (
  shop: Shop,
  grant: Saved<Grant>,
  { body, kind }: Pick<Message, 'body' | 'kind'>,
): Saved<Message> =>
  write(shop, grant.id, { side: 'ca', senderName: personOf(grant).name, body, kind })
