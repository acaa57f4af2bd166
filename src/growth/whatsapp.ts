import { api } from '../net/client'
import { ApiError } from '../net/errors'

export interface DocumentSendResult {
  status: string
}

/** Sends a document from the shop's own WhatsApp business number, with its PDF. */
export const sendDocumentWhatsApp = (
  kind: string,
  id: string,
  printFormat?: string | null,
  template?: string | null,
) =>
  api.post<DocumentSendResult>(`/billing-deliveries/documents/${kind}/${id}/send`, {
    channel: 'WHATSAPP',
    ...(printFormat ? { printFormat } : {}),
    ...(template ? { template } : {}),
  })

/** The shop has no WhatsApp business number that the server could send from. */
export const isNotConnected = (error: unknown): boolean =>
  error instanceof ApiError && error.status === 409
