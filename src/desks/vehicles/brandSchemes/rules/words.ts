/*
 * Holds the words for kinds and statuses, which Row still passes through tr.
 */
import { trk } from '#/i18n/tr'

export const KIND_WORDS: readonly (readonly ['SCHEME' | 'CASHBACK', string])[] = [
  ['SCHEME', trk('Dealer scheme')],
  ['CASHBACK', trk('Cashback')],
]
/**
 * A kind that is not listed gives no words instead of failing.
 */
export const kindWord = (kind: string): string =>
  KIND_WORDS.find(([one]) => one === kind)?.[1] ?? ''

const STATUSES: Readonly<Record<string, string>> = {
  OPEN: trk('Not claimed yet'),
  CLAIMED: trk('Claimed'),
  RECEIVED: trk('Received'),
}
/**
 * LAPSED has no entry of its own and gets its word from the fallback.
 */
export const statusWord = (status: string): string => STATUSES[status] ?? trk('Lapsed')
