/*
 * Turns the codes of used vehicles into words for the screen. The lists of pairs serve twice: as
 * the options of the choice fields in the form, and, for source and seller ID, as the table that a
 * code is looked up in. The words are keys that still have to go through tr, as Row does.
 */
import type { USED_VEHICLE_PAPER_STAGES } from '#/billing/marginScheme'
import { trk } from '#/i18n/tr'
import type { NocStage, OpenPaper, SellerId } from './papers'

const STATUSES: Readonly<Record<string, string>> = {
  IN_STOCK: trk('In stock'),
  SOLD: trk('Sold'),
}
/**
 * Every status except IN_STOCK and SOLD reads "Void", an unknown one included.
 */
export const statusWord = (status: string): string => STATUSES[status] ?? trk('Void')

export const SOURCES: readonly (readonly ['PRIVATE' | 'REGISTERED', string])[] = [
  ['PRIVATE', trk('Private person (no GST)')],
  ['REGISTERED', trk('Registered dealer')],
]
export const sourceWord = (source: string): string =>
  SOURCES.find(([one]) => one === source)?.[1] ?? ''

/**
 * The pair with '' is for the form, where no ID is a valid choice.
 */
export const SELLER_ID_WORDS: readonly (readonly [SellerId | '', string])[] = [
  ['', trk('Not taken')],
  ['AADHAAR', trk('Aadhaar')],
  ['PAN', trk('PAN')],
  ['DL', trk('Driving licence')],
  ['VOTER', trk('Voter ID')],
  ['PASSPORT', trk('Passport')],
]

/**
 * A kind that isn't in the list is shown as its bare code.
 */
export const sellerIdWord = (kind: SellerId): string =>
  SELLER_ID_WORDS.find(([one]) => one === kind)?.[1] ?? kind

export const TRANSFER_WORDS: readonly (readonly [
  (typeof USED_VEHICLE_PAPER_STAGES)[number],
  string,
])[] = [
  ['NOT_STARTED', trk('Not started')],
  ['APPLIED', trk('Applied')],
  ['DONE', trk('Done')],
]

export const NOC_WORDS: readonly (readonly [NocStage, string])[] = [
  ['NOT_NEEDED', trk('Not needed')],
  ['PENDING', trk('Pending')],
  ['DONE', trk('Done')],
]

export const RC_WORDS: readonly (readonly [boolean, string])[] = [
  [true, trk('RC received')],
  [false, trk('RC not received')],
]

export const ITC_WORDS: readonly (readonly [boolean, string])[] = [
  [false, trk('No input tax credit was taken')],
  [true, trk('Input tax credit was taken on this purchase')],
]

/**
 * Whatever is neither RC nor TRANSFER reads as the NOC, so a further kind of paper needs a branch
 * of its own here.
 */
export function paperWord(paper: OpenPaper): string {
  if (paper === 'RC') return trk('RC not received')
  return paper === 'TRANSFER' ? trk('RC transfer pending') : trk('NOC pending')
}
