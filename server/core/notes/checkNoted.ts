/*
 * Stops an edit of a bill that would take the ground from under the notes issued on it. Notes of
 * both kinds are looked up by the saved bill's id. With none the edit passes at once; otherwise
 * the customer and each noted line are compared as they were and as they would be.
 */
import { isDeepStrictEqual } from 'node:util'
import { refuse } from '../../frame/refusal'
import type { Saved } from '../../frame/records'
import type { Shop } from '../../frame/shop'
import type { Bill } from '../bills/bills'
import { issuedCredits } from './creditNotes'
import { issuedDebits } from './debitNotes'

/**
 * Null stands for a line that is gone, so taking a noted line off the bill counts as a change too.
 */
const soldAs = (bill: Bill, id: string) => {
  const line = bill.lines.find((one) => one.id === id)
  if (!line) return null
  const { productId, serviceItemId, quantity, freeQuantity, unit, serialNumbers } = line
  const { taxableAmountPaise, lineTotalPaise, cgstPaise, igstPaise, cessPaise } = line
  return [
    productId,
    serviceItemId,
    quantity,
    freeQuantity,
    unit,
    serialNumbers,
    taxableAmountPaise,
    lineTotalPaise,
    cgstPaise,
    igstPaise,
    cessPaise,
  ]
}

/** A note is worth what its line of the bill says: that line, and whose bill it is, stay as they were. */
export function checkNoted(shop: Shop, before: Saved<Bill>, after: Bill): void {
  const notes = [...issuedCredits(shop, before.id), ...issuedDebits(shop, before.id)]
  if (notes.length === 0) return
  if (after.contactId !== before.contactId) {
    refuse(
      409,
      'BILL_HAS_NOTES',
      'A credit or debit note was issued on this bill, so its customer stays as it is.',
    )
  }
  for (const { originalInvoiceLineId: id, sourceName } of notes.flatMap(({ lines }) => [
    ...lines,
  ])) {
    // soldAs builds a new array on each call, so only a comparison by content can find two of them
    // equal.
    if (!isDeepStrictEqual(soldAs(before, id), soldAs(after, id))) {
      refuse(
        409,
        'BILL_HAS_NOTES',
        `A note was issued on "${sourceName}", so it stays on the bill as it was sold.`,
      )
    }
  }
}
