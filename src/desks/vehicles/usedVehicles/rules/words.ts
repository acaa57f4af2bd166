import { trk } from '#/i18n/tr'
import type { OpenPaper } from './papers'

const STATUSES: Readonly<Record<string, string>> = {
  IN_STOCK: trk('In stock'),
  SOLD: trk('Sold'),
}
export const statusWord = (status: string): string => STATUSES[status] ?? trk('Void')

export const sourceWord = (source: string): string =>
  source === 'REGISTERED' ? trk('Registered dealer') : trk('Private person (no GST)')

export function paperWord(paper: OpenPaper): string {
  if (paper === 'RC') return trk('RC not received')
  return paper === 'TRANSFER' ? trk('RC transfer pending') : trk('NOC pending')
}
