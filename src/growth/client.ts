import { api } from '../net/client'
import { ApiError } from '../net/errors'
import type { Keyed } from '../net/requestHeaders'
import type { CampaignBatchResult } from './rules/integrationWords'

/** One service that the shop can connect, as the server lists it. */
export interface IntegrationCard {
  key: string
  category: string
  name: string
  iconKey: string
  /** "platform" for a service that is run for every shop. */
  scope: string
  status: string
  availableAfterRegistration: boolean
  /** The screen that manages it, when it is not managed here. */
  manageAt?: string | null
  usedFor: string
  needs: readonly string[]
  lastError?: string | null
  values?: Readonly<Record<string, string>> | null
  fields: readonly { key: string; label: string }[]
  canEdit: boolean
  /** Left out by an older server. */
  canTest?: boolean
  webhook?: { url: string; verifyToken: string } | null
  lastTestedAt?: string | null
}

export interface IntegrationTestResult {
  card: IntegrationCard
  ok: boolean
  detail: string
}

export interface MessagingChannels {
  registration?: unknown
  /** The server can send from the shop's own WhatsApp number. */
  whatsapp?: boolean
}

export interface DocumentSendResult {
  status: string
}

export const listIntegrations = () => api.get<IntegrationCard[]>('/integrations')
export const testIntegration = (key: string) =>
  api.ask<IntegrationTestResult>(`/integrations/${key}/test`, {})
export const disconnectIntegration = (key: string, keyed: Keyed) =>
  api.del<IntegrationCard>(`/integrations/${key}`, keyed)
export const messagingChannels = () => api.get<MessagingChannels>('/integrations/channels')

/** Sends a document from the shop's own WhatsApp business number, with its PDF. */
export const sendDocumentWhatsApp = (
  kind: string,
  id: string,
  keyed: Keyed,
  printFormat?: string | null,
  template?: string | null,
) =>
  api.post<DocumentSendResult>(
    `/billing-deliveries/documents/${kind}/${id}/send`,
    {
      channel: 'WHATSAPP',
      ...(printFormat ? { printFormat } : {}),
      ...(template ? { template } : {}),
    },
    keyed,
  )

export const sendReceiptWhatsApp = (receiptId: string, keyed: Keyed) =>
  api.post(`/payments/receipts/${receiptId}/send-whatsapp`, {}, keyed)

/** Under its key nobody is greeted twice, also when the answer got lost. */
export const sendCampaignBatch = (
  templateKey: string,
  contactIds: readonly string[],
  language: string,
  keyed: Keyed,
) =>
  api.post<CampaignBatchResult>(
    '/campaigns/send-batch',
    { templateKey, contactIds, language },
    keyed,
  )

/** The shop has no WhatsApp business number that the server could send from. */
export const isNotConnected = (error: unknown): boolean =>
  error instanceof ApiError && error.status === 409
