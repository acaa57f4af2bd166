/*
 * Holds the states of a warranty claim with their words, and writes the letter that goes along
 * with the part.
 */
import { dayDigits } from '#/billing/dayDigits'
import { trk } from '#/i18n/tr'

/**
 * ClaimStatus is derived from this list, and CLAIM_WORDS must have a text for each state, so a new
 * one does not compile until it has its words.
 */
export const CLAIM_STATUSES = ['SENT', 'REPLACED', 'CREDITED', 'REJECTED'] as const
export type ClaimStatus = (typeof CLAIM_STATUSES)[number]

export const CLAIM_WORDS: Readonly<Record<ClaimStatus, string>> = {
  SENT: trk('Sent to company'),
  REPLACED: trk('Replaced'),
  CREDITED: trk('Credited'),
  REJECTED: trk('Rejected'),
}

export interface ClaimLetterFacts {
  shop: string
  supplier: string | null
  item: string
  serialNo: string
  customerName: string | null
  soldInvoiceNo: string | null
  soldOn: string | null
  replacementSerialNo: string | null
  note: string | null
  date: string
}

/** What goes to the company with the part: in English, whatever language the shop speaks. */
export function claimLetterLines(facts: ClaimLetterFacts): string[] {
  const { item, serialNo, customerName, soldInvoiceNo, soldOn, replacementSerialNo } = facts
  // The first ten characters of soldOn are its day, without the time. If only the bill number or
  // only the day is known, it stands alone, without "dated".
  const sold = [soldInvoiceNo, soldOn && dayDigits(soldOn.slice(0, 10))]
    .filter(Boolean)
    .join(' dated ')
  const note = facts.note?.trim()
  // An empty string is a blank line of the letter. An unknown fact spreads an empty array instead,
  // so it leaves no gap.
  return [
    `Date: ${dayDigits(facts.date)}`,
    `To: ${facts.supplier?.trim() || 'The supplier'}`,
    '',
    `Subject: Warranty claim - ${item} - serial ${serialNo}`,
    '',
    'Sir / Madam,',
    '',
    'We are returning the item below under warranty. Please replace it or issue a credit note.',
    '',
    `Item: ${item}`,
    `Serial no.: ${serialNo}`,
    ...(sold ? [`Sold on: ${sold}`] : []),
    ...(customerName ? [`Customer: ${customerName}`] : []),
    ...(note ? [`Complaint: ${note}`] : []),
    ...(replacementSerialNo ? [`Replacement received: ${replacementSerialNo}`] : []),
    '',
    'Regards,',
    facts.shop,
  ]
}
