/*
 * Names the movements of a farmer's account through the translator it is given; a kind without
 * words of its own is handed to that translator as it stands.
 */
import type { Translate } from '#/books/reports/rules/reportTable'

const ENTRY_WORDS: Readonly<Record<string, (tr: Translate) => string>> = {
  OPENING: (tr) => tr('Balance from before'),
  ADVANCE: (tr) => tr('Advance given'),
  ADVANCE_BACK: (tr) => tr('Advance paid back'),
  PATTI: (tr) => tr('Patti'),
  PAYMENT: (tr) => tr('Paid on the patti'),
  EARLIER_PAYMENT: (tr) => tr('Paid on his earlier balance'),
}

/** What a movement of a farmer's account is called. */
export const farmerEntryText = (kind: string, tr: Translate): string =>
  ENTRY_WORDS[kind]?.(tr) ?? tr(kind)
