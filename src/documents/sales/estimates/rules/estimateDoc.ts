import { trf } from '#/i18n/tr'
import type { DocRef } from '#/sell/issued/types'
import type { Estimate, EstimateStatus } from '#/documents/sales/client'
import { partyName } from '#/documents/sales/rules/partyName'

/** The customer has these in hand, or may have them. */
const ON_PAPER: readonly EstimateStatus[] = ['SENT', 'ACCEPTED', 'CONVERTED']

/** @param noun what the kind is called in the middle of a sentence */
export const estimateDoc = (estimate: Estimate, noun: string): DocRef => ({
  kind: 'ESTIMATE',
  id: estimate.estimateNumber && ON_PAPER.includes(estimate.status) ? estimate.id : null,
  number: estimate.estimateNumber,
  totalPaise: estimate.totalPaise,
  partyName: partyName(estimate.buyerSnapshot),
  contactId: estimate.contactId,
  hold: trf('Send the {0} first — it gets its number, then the link and PDF.', noun),
})
