/*
 * Wraps the support endpoints for topics, FAQs and tickets in typed calls on the shared api. The
 * three calls that change something take a Keyed and pass it on to api.post untouched, while the
 * reading calls need none. Creating, replying and closing all resolve to a whole SupportTicket
 * with its messages, so a caller can show the new state without fetching it again. Failures are
 * not caught here and reach the caller as rejections.
 */
import { api } from '#/net/client'
import type { Keyed } from '#/net/requestHeaders'
import type { SupportFaq, SupportTopic } from './rules/faqs'

export type TicketStatus = 'OPEN' | 'AWAITING_CUSTOMER' | 'RESOLVED' | 'CLOSED'

export interface TicketSummary {
  id: string
  reference: string
  subject: string
  topic: string
  status: TicketStatus
  lastMessageAt: string
}

export interface TicketMessage {
  id: string
  /** "CUSTOMER" is the shop. */
  authorKind: string
  createdAt: string
  body: string
}

export interface SupportTicket extends TicketSummary {
  createdAt: string
  messages: readonly TicketMessage[]
}

export const listTopics = (): Promise<{ topics: readonly SupportTopic[] }> =>
  api.get('/support/topics')

export const listFaqs = (): Promise<{ faqs: readonly SupportFaq[] }> => api.get('/support/faqs')

/**
 * Asks for one page of 50; no call here fetches a second.
 */
export const listTickets = (): Promise<{ data: readonly TicketSummary[] }> =>
  api.get('/support/tickets?pageSize=50')

export const getTicket = (id: string): Promise<SupportTicket> => api.get(`/support/tickets/${id}`)

export const createTicket = (
  question: { topic: string; subject: string; message: string },
  keyed: Keyed,
): Promise<SupportTicket> => api.post('/support/tickets', question, keyed)

export const replyToTicket = (id: string, message: string, keyed: Keyed): Promise<SupportTicket> =>
  api.post(`/support/tickets/${id}/messages`, { message }, keyed)

export const closeTicket = (id: string, keyed: Keyed): Promise<SupportTicket> =>
  api.post(`/support/tickets/${id}/close`, {}, keyed)

/** For `tr`. */
export const topicLabel = (topics: readonly SupportTopic[], key: string): string =>
  topics.find((topic) => topic.key === key)?.label ?? key
