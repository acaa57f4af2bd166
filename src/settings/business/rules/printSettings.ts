/** A UPI address: "shop.name@bank". */
export const VPA_RE = /^[\w.-]{2,255}@[A-Za-z][A-Za-z0-9.-]{1,63}$/

export const IFSC_RE = /^[A-Z]{4}0[A-Z0-9]{6}$/
export const REVIEW_URL_RE = /^https:\/\/\S+$/

/** The server's own sentence, by which its refusal is known. */
export const PICTURE_TOO_LARGE =
  'That picture is too large even after shrinking it. Choose a smaller picture.'

/**
 * A picture of one colour has hundreds of millions of dots in a few kilobytes, and whoever draws it on a paper
 * unpacks them all.
 */
export const MOST_DOTS = 25_000_000

/** The largest certificate file in bytes. */
export const MAX_DSC_BYTES = 65_536

/** How the shop's documents look, for all its counters. */
export interface PrintSettings {
  bankAccountName?: string
  bankName?: string
  bankAccountNumber?: string
  bankIfsc?: string
  bankBranch?: string
  showBankOnInvoice?: boolean
  /** Where the payment codes on bills pay to. */
  bankUpiId?: string | null
  upiPayeeName?: string
  upiQrDocumentTypes?: readonly string[]
  /** Without a list each layout decides. */
  hsnSummaryDocumentTypes?: readonly string[] | null
  showMrpColumn?: boolean
  showSalesperson?: boolean
  showGoogleReview?: boolean
  googleReviewUrl?: string
  signatoryName?: string
  signatoryDesignation?: string
  stampImageUrl?: string | null
  signatureImageUrl?: string | null
  dsc?: { subject: string; validTo: string } | null
}

/** A member's own signature, which takes the place of the shop's on what they print. */
export interface MySignature {
  signerName: string
  designation?: string | null
  signatureImageUrl?: string | null
}

export type PrintImageKind = 'logo' | 'stamp' | 'signature'
