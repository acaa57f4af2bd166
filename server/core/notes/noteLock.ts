import type { Shop } from '../../frame/shop'
import { yearClosedWords } from '../books/closedYears'
import { CORRECTS_A_RATE, isCorrection } from './common'
import { correctedSinceWords } from './corrected'
import type { CreditNote } from './creditNotes'
import type { SalesDebitNote } from './debitNotes'

/** Whether an issued note may still change, and the sentence for one that may not. */
export function noteLockOf(shop: Shop, note: CreditNote | SalesDebitNote) {
  if (note.status !== 'ISSUED') return null
  const reason = isCorrection(note)
    ? CORRECTS_A_RATE
    : (yearClosedWords(shop, note.noteDate) ?? correctedSinceWords(shop, note))
  return reason ? { editable: false, reason } : { editable: true }
}
