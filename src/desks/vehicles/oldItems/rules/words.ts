/*
 * Holds the words for kinds and states, both as choices for the forms and as lookups. The lookups
 * return untranslated keys, so callers pass them through tr.
 */
import { trk } from '#/i18n/tr'
import type { OldItemKind, OldItemStatus } from './kinds'

export const KIND_WORDS: readonly (readonly [OldItemKind, string])[] = [
  ['GOLD', trk('Gold')],
  ['SILVER', trk('Silver')],
  ['PLATINUM', trk('Platinum')],
  ['ITEM', trk('Other item')],
]
export const kindWord = (kind: string): string =>
  KIND_WORDS.find(([one]) => one === kind)?.[1] ?? trk('Other item')

/**
 * VOID is left out because this list also fills the status choices in CHANGED, where nobody may
 * pick it. statusWord gives "Void" for whatever is not listed.
 */
export const STATUS_WORDS: readonly (readonly [Exclude<OldItemStatus, 'VOID'>, string])[] = [
  ['HELD', trk('In hand')],
  ['MELTED', trk('Melted')],
  ['SOLD', trk('Sold')],
]
export const statusWord = (status: string): string =>
  STATUS_WORDS.find(([one]) => one === status)?.[1] ?? trk('Void')
