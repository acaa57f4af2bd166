/*
 * Reads and changes gold savings schemes and girvi loans over the jewellery routes. Money comes
 * back as numbers in paise but is sent as typed text in rupees, so the two shapes must not be
 * mixed. Each change is a post that takes a Keyed value and answers with the whole scheme or loan
 * as it stands afterwards.
 */
import { api } from '#/net/client'
import type { Keyed } from '#/net/requestHeaders'
import type { MoneyMode } from '#/desks/jewellery/repairs/client'

export interface Instalment {
  id: string
  paidOn: string
  /**
   * Wider than the modes payInstalment accepts, so a reader must be ready for other words.
   */
  mode: string
  amountPaise: number
  /** Struck out, and why. */
  voided: boolean
  /**
   * An instalment struck out can still be in the list, so a sum over the list has to leave out
   * those marked voided.
   */
  voidReason?: string | null
}

export interface GoldScheme {
  id: string
  number: string
  memberName: string
  status: 'ACTIVE' | 'REDEEMED' | 'CANCELLED'
  /** Paid in full. */
  matured: boolean
  monthlyPaise: number
  months: number
  bonusPaise: number
  /**
   * Null on a scheme without such an amount, which is not the same as zero paise.
   */
  redeemedPaise: number | null
  invoiceNumber: string | null
  refundedPaise: number | null
  cancelReason?: string | null
  /** Who agreed to a long scheme, and why. */
  longTermNote: string | null
  terms: string | null
  notice: string
  instalments: readonly Instalment[]
  /**
   * Totals come ready from the server; nothing here adds up the instalments.
   */
  figures: {
    paidPaise: number
    totalDuePaise: number
    leftPaise: number
    /** What the member has of it if it is redeemed now. */
    creditPaise: number
    matured: boolean
  }
}

export interface GoldSchemes {
  items: readonly GoldScheme[]
  notice: string
  suggestedMaxMonths: number
}

export const goldSchemes = (): Promise<GoldSchemes> => api.get('/jewellery/schemes')

/**
 * The monthly amount and the bonus are rupees as text, while the months are a number. The member
 * is named by contact id, though the answer carries only the name.
 */
export interface NewScheme {
  contactId: string
  monthlyRs: string
  months: number
  bonusRs?: string
  terms?: string
  longTermNote?: string
}

const schemePath = (id: string) => `/jewellery/schemes/${id}`

export const startScheme = (scheme: NewScheme, keyed: Keyed): Promise<GoldScheme> =>
  api.post('/jewellery/schemes', scheme, keyed)

/**
 * "BEFORE" is accepted here beside the usual modes of payment, and nowhere else in these calls.
 */
export const payInstalment = (
  id: string,
  paid: { amountRs: string; mode: MoneyMode | 'BEFORE' },
  keyed: Keyed,
): Promise<GoldScheme> => api.post(`${schemePath(id)}/instalments`, paid, keyed)

/**
 * The scheme's id and the instalment's both go into the path; the body holds just the reason.
 */
export const voidInstalment = (
  id: string,
  instalmentId: string,
  reason: string,
  keyed: Keyed,
): Promise<GoldScheme> =>
  api.post(`${schemePath(id)}/instalments/${instalmentId}/void`, { reason }, keyed)

export const redeemScheme = (
  id: string,
  /** `early` says that the member knows of no bonus. */
  how: { invoiceNumber?: string; early?: true },
  keyed: Keyed,
): Promise<GoldScheme> => api.post(`${schemePath(id)}/redeem`, how, keyed)

/** @param source how the money goes back */
export const cancelScheme = (
  id: string,
  reason: string,
  source: MoneyMode,
  keyed: Keyed,
): Promise<GoldScheme> => api.post(`${schemePath(id)}/cancel`, { reason, source }, keyed)

export interface GirviLoan {
  id: string
  number: string
  borrowerName: string
  /**
   * Weights are text in grams, here and on each item, so they must be turned into numbers before
   * any sum.
   */
  pledgedGrams: string
  items: readonly { description: string; metal: string; purity: string; grams: string }[]
  givenOn: string
  principalPaise: number
  /** A month. */
  rateBps: number
  status: 'OPEN' | 'RELEASED'
  /**
   * What is owed by now, as against principalPaise, which is the loan as it was given.
   */
  position: {
    principalOwedPaise: number
    interestDuePaise: number
    totalToReleasePaise: number
  }
}

export interface GirviLoans {
  /** Girvi is switched on for this shop. */
  live: boolean
  /** Why it is not. */
  message: string
  items: readonly GirviLoan[]
}

export const girviLoans = (): Promise<GirviLoans> => api.get('/jewellery/girvi')

/**
 * Not the shape that comes back: the weight is weightG here and grams on a loan, and the monthly
 * rate is a percentage as text where the loan has rateBps, so 1.5 here is 150 there.
 */
export interface NewGirvi {
  contactId: string
  items: readonly { description: string; metal: string; purity: string; weightG: string }[]
  principalRs: string
  ratePctMonth: string
  mode: MoneyMode
}

export const giveGirvi = (loan: NewGirvi, keyed: Keyed): Promise<GirviLoan> =>
  api.post('/jewellery/girvi', loan, keyed)

/**
 * One payment goes to interest or to principal; to pay both takes two calls.
 */
export interface GirviPaid {
  kind: 'INTEREST' | 'PRINCIPAL'
  amountRs: string
  mode: MoneyMode
}

export const payGirvi = (id: string, paid: GirviPaid, keyed: Keyed): Promise<GirviLoan> =>
  api.post(`/jewellery/girvi/${id}/payments`, paid, keyed)

/**
 * The body is empty: no amount is sent with a release.
 */
export const releaseGirvi = (id: string, keyed: Keyed): Promise<GirviLoan> =>
  api.post(`/jewellery/girvi/${id}/release`, {}, keyed)
