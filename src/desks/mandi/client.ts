import { api } from '../../net/client'
import type { Keyed } from '../../net/requestHeaders'

export interface CreditLine {
  originalInvoiceLineId: string
  quantity: string
}

/** What the farmers bear of a buyer's credit note. */
export interface MandiCreditPass {
  eligible: boolean
  reason?: string | null
  farmers: readonly {
    contactId: string
    name: string
    village?: string | null
    producePaise: number
    commissionPaise: number
    marketFeePaise: number
    amountPaise: number
    passed: boolean
    pattiNumber?: string | null
    inPatti: boolean
  }[]
}

/** How much of the bill's charges goes back with this produce. */
export const mandiCreditSuggest = (
  invoiceId: string,
  lines: readonly CreditLine[],
): Promise<{ lines: readonly CreditLine[] }> =>
  api.post('/mandi/credit-suggest', { invoiceId, lines })

export const getMandiCreditPass = (creditNoteId: string): Promise<MandiCreditPass> =>
  api.get(`/mandi/credit-notes/${creditNoteId}/pass`)

export const passMandiCredit = (creditNoteId: string, keyed: Keyed): Promise<MandiCreditPass> =>
  api.post(`/mandi/credit-notes/${creditNoteId}/pass`, {}, keyed)
