import { api, withQuery } from '#/net/client'
import type { Keyed } from '#/net/requestHeaders'

/** Messages that the server sends to customers by itself, and what the shop has decided about them. */

export type MessageChannel = 'whatsapp' | 'sms' | 'email'

export interface MessagingSettings {
  canEdit: boolean
  /** Which channels have a sender. */
  channels: Record<MessageChannel, boolean>
  activeWhatsApp: string | null
  whatsappProviders: readonly { key: string; name: string; connected: boolean }[]
  /** Null takes the first connected one. */
  whatsappProvider: string | null
  /** By kind of message, or `alerts`: the channels on which it goes out once its document is saved. */
  autoSend: Readonly<Record<string, readonly MessageChannel[]>>
  transactionAlerts: boolean
  emailFromName: string | null
  emailReplyTo: string | null
  emailCc: readonly string[]
  emailBcc: readonly string[]
  /** Null follows up on no quotation. */
  quotationFollowUpDays: number | null
  quotationFollowUpAuto: boolean
  /** "21:00", in India. */
  quietStart: string | null
  quietEnd: string | null
  foreignNumbers: boolean
}

export interface MessageTemplate {
  kind: string
  channel: MessageChannel
  /** With words such as {party} to be filled. */
  body: string
  /** The provider's name for the approved wording. */
  providerTemplateName: string | null
  isDefault: boolean
}

export interface TestMessageResult {
  sent: boolean
  to?: string
  reason?: string
  /** The same message, ready to be sent from the user's own WhatsApp. */
  waLink?: string
}

export interface OutboxItem {
  id: string
  kind: string
  channel: MessageChannel
  /** Anything but QUEUED, SENDING, SENT and FAILED was skipped. */
  status: string
  delivery?: 'read' | 'delivered' | 'failed' | null
  partyName: string | null
  /** A code, perhaps followed by ":" and a detail. */
  reason: string | null
  notBefore: string | null
  sentAt: string | null
  createdAt: string
}

export interface RemindAllPreview {
  channels: Record<MessageChannel, boolean>
  parties: readonly {
    contactId: string
    name: string
    /** A server of before does not say it. */
    town?: string | null
    balancePaise: number
    invoiceCount: number
    overduePaise: number
    /** Of that, what is owed from before the shop billed here. */
    oldPaise: number
    remindedToday: boolean
    blockedReason: string | null
    message: string
    waLink: string | null
  }[]
  quotations: readonly {
    estimateId: string
    name: string
    number: string | null
    totalPaise: number
    message: string
    blockedReason: string | null
    waLink: string | null
  }[]
  totalOverduePaise: number
  /** How many messages go out a minute. */
  perMinute?: number
}

export interface SupportContact {
  whatsappNumber?: string | null
  phone?: string | null
}

export const messagingSettings = (): Promise<MessagingSettings> => api.get('/messaging/settings')

export const putMessagingSettings = (
  changes: Partial<MessagingSettings>,
  keyed: Keyed,
): Promise<MessagingSettings> => api.put('/messaging/settings', changes, keyed)

export const testMessage = (kind: string, channel: MessageChannel): Promise<TestMessageResult> =>
  api.ask('/messaging/test', { kind, channel })

export const messageTemplates = (): Promise<{ items: readonly MessageTemplate[] }> =>
  api.get('/messaging/templates')

/** An empty body without a provider's name puts the standard wording back. */
export const putMessageTemplate = (
  kind: string,
  channel: MessageChannel,
  body: string,
  providerTemplateName: string | null,
  keyed: Keyed,
): Promise<unknown> =>
  api.put(`/messaging/templates/${kind}/${channel}`, { body, providerTemplateName }, keyed)

/** No message goes out by itself for this document. */
export const holdBack = (what: string, documentId: string, keyed: Keyed): Promise<unknown> =>
  api.post('/messaging/skip', { what, documentId }, keyed)

export const partyAlerts = (contactId: string): Promise<{ transactionAlerts: boolean }> =>
  api.get(`/messaging/parties/${contactId}`)

export const putPartyAlerts = (contactId: string, transactionAlerts: boolean): Promise<unknown> =>
  api.put(`/messaging/parties/${contactId}`, { transactionAlerts })

export const outbox = (documentId?: string): Promise<{ items: readonly OutboxItem[] }> =>
  api.get(withQuery('/messaging/outbox', { documentId }))

export const remindAllPreview = (): Promise<RemindAllPreview> => api.get('/messaging/remind-all')

export const remindLink = (contactId: string): Promise<{ waLink: string }> =>
  api.ask('/messaging/remind-all/link', { contactId })

export const remindAll = (
  contactIds: readonly string[],
  estimateIds: readonly string[],
  channels: readonly MessageChannel[],
  keyed: Keyed,
): Promise<{ queued: number }> =>
  api.post('/messaging/remind-all', { contactIds, estimateIds, channels }, keyed)

export const supportContact = (): Promise<SupportContact> => api.get('/support/contact')
