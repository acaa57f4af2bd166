/*
 * Holds a journal entry while it is being typed and turns it into the body that is sent. A draft
 * may be incomplete: missingFrom names the first thing lacking, and journalBody gives null until
 * the entry can go. Amounts stay as typed text and are read into paise on each check.
 */
import { isIsoDate } from '#/billing/calendarDay'
import { rupeesToPaise } from '#/billing/units'
import { tr, trf } from '#/i18n/tr'
import type { JournalBody } from '../client'

export interface JournalLine {
  /** Outlives the removal of the lines before it. */
  key: number
  /**
   * Null until an account is chosen.
   */
  account: string | null
  side: 'debit' | 'credit'
  amount: string
}

export interface JournalDraft {
  lines: readonly JournalLine[]
  date: string
  narration: string
}

export const FEWEST_LINES = 2
export const MOST_LINES = 20

export const emptyLine = (key: number, side: JournalLine['side']): JournalLine => ({
  key,
  side,
  account: null,
  amount: '',
})

/**
 * Starts with one line on each side, under keys 1 and 2; a line added later needs a key not yet in
 * use.
 */
export const newJournal = (today: string): JournalDraft => ({
  lines: [emptyLine(1, 'debit'), emptyLine(2, 'credit')],
  date: today,
  narration: '',
})

export const isTyped = ({ lines, narration }: JournalDraft): boolean =>
  narration !== '' || lines.some(({ account, amount }) => account !== null || amount !== '')

/** What an entry still lacks, in words; an unreadable day is told at its field. */
export function missingFrom({ lines, narration }: JournalDraft): string | null {
  // Finds the first unfinished line only. The message counts from 1, and asks for the account
  // before the amount.
  const at = lines.findIndex(({ account, amount }) => !account || !rupeesToPaise(amount))
  if (at >= 0) {
    return lines[at]?.account
      ? trf('Type the amount of line {0}.', at + 1)
      : trf('Choose the account of line {0}.', at + 1)
  }
  if (new Set(lines.map(({ side }) => side)).size < 2) {
    return tr('An entry needs a debit and a credit.')
  }
  return narration.trim() === '' ? tr('Write why the entry is made.') : null
}

/** What is sent, once it can be. Whether the two sides agree is for the books to say. */
export function journalBody(draft: JournalDraft): Omit<JournalBody, 'idempotencyKey'> | null {
  const narration = draft.narration.trim()
  const entryDate = draft.date.trim()
  const sides = new Set(draft.lines.map(({ side }) => side))
  if (narration === '' || !isIsoDate(entryDate) || sides.size < 2) return null
  const lines = draft.lines.flatMap(({ account, side, amount }) => {
    const paise = rupeesToPaise(amount)
    // An unusable line is dropped here and then noticed by the count below: two left of three
    // gives null, never a shortened entry.
    if (account === null || !paise || paise < 0) return []
    return side === 'debit'
      ? { accountCode: account, debitPaise: paise }
      : { accountCode: account, creditPaise: paise }
  })
  return lines.length === draft.lines.length ? { entryDate, narration, lines } : null
}
