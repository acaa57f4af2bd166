/*
 * Reads what a credit note still owes the customer and pays it back; both calls use the same path
 * and answer with the same figures.
 */
import { api } from '../../net/client'
import type { Keyed } from '../../net/requestHeaders'

/** What a credit note still owes the customer in money. */
export interface CreditNotePayBack {
  status: string
  owedPaise: number
  paidBackPaise: number
}

export const creditNotePayBack = (noteId: string): Promise<CreditNotePayBack> =>
  api.get(`/credit-notes/${noteId}/pay-back`)

export const payBackCreditNote = (
  noteId: string,
  body: { source: 'CASH' | 'UPI' | 'BANK'; bankAccountId?: string },
  keyed: Keyed,
): Promise<CreditNotePayBack> => api.post(`/credit-notes/${noteId}/pay-back`, body, keyed)
