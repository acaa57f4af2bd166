import type { Saved } from '../../frame/records'
import { refuse } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'
import { reportedWords } from '../einvoice/irns'
import { issuedCredits } from '../notes/creditNotes'
import { issuedDebits } from '../notes/debitNotes'
import { type Bill, bills, createDraft } from './bills'
import { cancelBill } from './cancel'
import { editedInput } from './edit'
import type { LineInput } from './input'

/** Cancels a bill that nothing hangs on yet, and makes it anew as a draft with one line changed. */
export function reissue(
  shop: Shop,
  id: string,
  lineId: string,
  change: Pick<LineInput, 'gstRateBps' | 'hsnCode'>,
  reason: string,
): Saved<Bill> {
  const bill = bills(shop).get(id)
  const notes = [...issuedCredits(shop, id), ...issuedDebits(shop, id)]
  if (bill.paidPaise > 0 || notes.length > 0 || reportedWords(shop, id)) {
    refuse(
      409,
      'BILL_LINKED',
      'This bill has a payment, a note or an e-invoice. Book a correction instead.',
    )
  }
  const input = editedInput(shop, bill, {})
  const lines = input.lines.map((line) => (line.id === lineId ? { ...line, ...change } : line))
  cancelBill(shop, id, reason)
  return createDraft(shop, { ...input, lines, origin: 'REISSUED' })
}
