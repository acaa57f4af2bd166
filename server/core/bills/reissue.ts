import type { Kind } from '../../frame/kinds'
import { type RecordRow, type Saved, saved } from '../../frame/records'
import { refuse } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'
import { isReported } from '../einvoice/irns'
import { withKept } from '../merging/merged'
import { issuedCredits } from '../notes/creditNotes'
import { issuedDebits } from '../notes/debitNotes'
import { type Bill, bills, createDraft } from './bills'
import { cancelBill } from './cancel'
import { editedInput } from './edit'
import type { LineInput } from './input'
import { madeAs } from './madeHere'
import { takeMakerOf } from './makerOf'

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
  if (bill.paidPaise > 0 || notes.length > 0 || isReported(shop, id)) {
    refuse(
      409,
      'BILL_LINKED',
      'This bill has a payment, a note or an e-invoice. Book a correction instead.',
    )
  }
  const input = editedInput(shop, bill, {})
  const lines = input.lines.map((line) => (line.id === lineId ? { ...line, ...change } : line))
  cancelBill(shop, id, reason)
  const maker = madeAs(bill)?.madeAnew
  const draft = createDraft(shop, { ...input, lines, origin: maker ? bill.origin : 'REISSUED' })
  maker?.(shop, id, draft)
  handOver(shop, id, draft.id)
  return draft
}

/**
 * Whatever the bill was made from is billed by the new one: else it could be billed a second time. What went with it
 * goes with the new one, too.
 */
function handOver(shop: Shop, from: string, to: string): void {
  // Whoever put its tax right has not sold it.
  takeMakerOf(shop, to, { kind: 'invoice', id: from })
  // The photo of a prescription has the id of its bill.
  shop.run(
    `UPDATE records SET id = :to
     WHERE business_id = :business AND kind = 'prescription' AND id = :from`,
    { from, to },
  )
  const sources = shop.rows<RecordRow & { kind: Kind }>(
    `SELECT * FROM records
     WHERE business_id = :business AND instr(data, :from) > 0
       AND kind IN ('deliveryChallan', 'recurringPlan', 'bale', 'looseStone', 'approvalMemo')`,
    { from },
  )
  for (const row of sources) {
    const named = withKept(saved<object>(row), new Map([[from, to]]))
    if (named && typeof named === 'object') shop.records(row.kind).replace(row.id, named)
  }
}
