/*
 * Gives the wording for how a distributor's credit came and how far a claim has got.
 */
import { trk } from '#/i18n/tr'

/** How a distributor gave a credit. */
export const CREDIT_WAYS = [
  ['CREDIT_NOTE', trk('Credit note')],
  ['BANK', trk('Bank refund')],
  ['CASH', trk('Cash')],
  ['SET_OFF', trk('Set off in a bill')],
] as const

export function claimWords(status: string): string {
  if (status === 'WAITING') return trk('Credit awaited')
  // Any status besides WAITING and PART reads as received.
  return status === 'PART' ? trk('Part credit received') : trk('Credit received')
}
