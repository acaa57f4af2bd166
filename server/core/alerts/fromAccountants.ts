/*
 * Turns unread messages and pending rate suggestions of accountants into GST alerts for the shop.
 * Each lasts only while its message is unread or its suggestion pending.
 */
import type { Shop } from '../../frame/shop'
import { messages, threads } from '../accountants/chat'
import { pendingProposals } from '../accountants/proposals'
import type { Alert } from './alerts'

const told = { category: 'GST', userId: null, scheduledFor: null } as const

/** What accountants wrote and suggested, until the shop has read it: nobody looks for it under their access. */
export function fromAccountants(shop: Shop): Alert[] {
  const written = threads(shop).flatMap(({ grantId, unread }) => {
    // Spares a query for a thread that has nothing new.
    if (unread === 0) return []
    // One alert for a thread, from its newest unread message: three unread give one alert, and a
    // fourth replaces it under a new id.
    const newest = { where: { grantId, isRead: false }, newestFirst: true, limit: 1 } as const
    return messages(shop).list(newest)
  })
  return [
    ...written.map(({ id, createdAt, senderName, body }) => ({
      ...told,
      id: `accountant-wrote-${id}`,
      title: `${senderName} wrote to you`,
      body,
      createdAt,
    })),
    ...pendingProposals(shop).map(
      ({ id, createdAt = shop.db.stamp(), proposedByName, invoiceNumber, itemName }) => ({
        ...told,
        id: `accountant-suggests-${id}`,
        title: `${proposedByName} suggests another GST rate`,
        body: `${invoiceNumber} · ${itemName}: read it under CA suggestions.`,
        createdAt,
      }),
    ),
  ]
}
