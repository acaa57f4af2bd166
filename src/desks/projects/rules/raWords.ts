import { tr, trk } from '#/i18n/tr'
import type { DocTag } from '#/ui/doc/Tag'

/** Why an RA bill can be neither changed nor cancelled. */
export const RA_LOCK_WORDS = {
  CANCELLED: trk('This RA bill is cancelled.'),
  HAS_BILL: trk(
    'This RA bill has a bill. Cancel the bill first (or make a credit note), then it can be changed or cancelled.',
  ),
  NOT_LATEST: trk(
    'A later RA bill exists. Only the latest RA bill with no bill yet can be changed or cancelled.',
  ),
} as const
export type RaLock = keyof typeof RA_LOCK_WORDS

/** Why the advance that an RA bill recovers cannot go against its bill. */
export const ADVANCE_BLOCK_WORDS = {
  CANCELLED: trk('This RA bill is cancelled.'),
  NO_BILL: trk('Make the bill first; then issue it.'),
  NOT_ISSUED: trk('Issue the bill first; then the advance recovered goes against it.'),
  BILL_CANCELLED: trk('The bill is cancelled. Make the bill again first.'),
  NO_ADVANCE_RECOVERED: trk(
    'No advance is recovered on this RA bill. Change the measurement to recover some.',
  ),
  ALREADY_APPLIED: trk('The advance recovered on this bill is already against it.'),
} as const
export type AdvanceBlock = keyof typeof ADVANCE_BLOCK_WORDS

const BILL_WORDS: Readonly<Partial<Record<string, string>>> = {
  DRAFT: trk('Draft'),
  ISSUED: trk('Issued'),
  CANCELLED: trk('Cancelled'),
}

/** How far an RA bill has come, by itself and by the bill that was made from it. */
export function raTag({
  status,
  invoice,
}: {
  status: string
  invoice?: { status: string } | null
}): DocTag {
  if (status === 'CANCELLED') return { label: tr('Cancelled'), tone: 'off' }
  if (!invoice) return { label: tr('Measured — no bill yet'), tone: 'wait' }
  return {
    label: tr(BILL_WORDS[invoice.status] ?? invoice.status),
    tone: invoice.status === 'DRAFT' ? 'wait' : 'done',
  }
}
