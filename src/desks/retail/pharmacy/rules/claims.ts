import { trk } from '../../../../i18n/tr'

/** How a distributor gave a credit. */
export const CREDIT_WAYS = [
  ['CREDIT_NOTE', trk('Credit note')],
  ['BANK', trk('Bank refund')],
  ['CASH', trk('Cash')],
  ['SET_OFF', trk('Set off in a bill')],
] as const

export function claimWords(status: string): string {
  if (status === 'WAITING') return trk('Credit awaited')
  return status === 'PART' ? trk('Part credit received') : trk('Credit received')
}

/** A typed amount of rupees; null when it is none. */
export function paiseOfText(text: string): number | null {
  const [, rupees, decimals = ''] =
    /^(\d{1,9})(?:\.(\d{0,2}))?$/.exec(text.replace(/,/g, '').trim()) ?? []
  return rupees === undefined ? null : Number(rupees) * 100 + Number(decimals.padEnd(2, '0'))
}
