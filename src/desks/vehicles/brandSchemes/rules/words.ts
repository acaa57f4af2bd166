import { trk } from '#/i18n/tr'

export const kindWord = (kind: string): string =>
  kind === 'CASHBACK' ? trk('Cashback') : trk('Dealer scheme')

const STATUSES: Readonly<Record<string, string>> = {
  OPEN: trk('Not claimed yet'),
  CLAIMED: trk('Claimed'),
  RECEIVED: trk('Received'),
}
export const statusWord = (status: string): string => STATUSES[status] ?? trk('Lapsed')
