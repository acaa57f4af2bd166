import { api, withQuery } from '#/net/client'
import type { Keyed } from '#/net/requestHeaders'

/** Money that the shop holds for a customer's next bills. */
export interface StoreCreditSummary {
  name: string
  /** Nobody's credit: it could not be given to the right person. */
  isWalkIn: boolean
  balancePaise: number
  /** Credit notes that still owe the customer money. */
  keepable: readonly { creditNoteId: string; creditNoteNumber: string | null; owedPaise: number }[]
  vouchers: readonly {
    paymentId: string
    date: string
    reference: string | null
    amountPaise: number
    leftPaise: number
  }[]
  spent: readonly {
    invoiceId: string
    invoiceNumber: string | null
    date: string
    amountPaise: number
  }[]
}

/** All of it, or what can be spent on one bill: the rest pays other bills by now. */
export const getStoreCredit = (
  contactId: string,
  invoiceId?: string,
): Promise<StoreCreditSummary> =>
  api.get(withQuery(`/store-credit/customers/${contactId}`, { invoiceId }))

/** Keeps all that the note owes. */
/** Without an amount all that the note owes is kept. */
export const keepStoreCredit = (
  creditNoteId: string,
  keyed: Keyed,
  amountPaise?: number,
): Promise<unknown> =>
  api.post(
    `/store-credit/credit-notes/${creditNoteId}/keep`,
    amountPaise === undefined ? {} : { amountPaise },
    keyed,
  )

export const applyStoreCredit = (
  invoiceId: string,
  amountPaise: number,
  keyed: Keyed,
): Promise<unknown> => api.post('/store-credit/apply', { invoiceId, amountPaise }, keyed)
