import type { Saved } from '../../frame/records'
import { refuse } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'
import { undoStock } from '../stock'
import { bills, draftOf, inputs, refuseIssued, takeGoods, withBatches, type Bill } from './bills'
import type { BillInput, LineInput } from './input'

/** Whether a finished bill may still change, and the sentence for one that may not. */
export function editLockOf({ status }: Bill) {
  return status === 'CANCELLED'
    ? { editable: false, reason: 'This bill is cancelled.' }
    : { editable: true }
}

/** The rates of the day of sale stay on the goods that were sold then. */
function atRatesOf(bill: Bill, lines: readonly LineInput[]): LineInput[] {
  return lines.map((line) => {
    const sold = bill.lines.find(
      ({ productId, serviceItemId }) =>
        (productId ?? serviceItemId) === (line.productId ?? line.serviceItemId),
    )
    return { ...line, gstRateBps: line.gstRateBps ?? sold?.gstRateBps ?? null }
  })
}

const godownOf = (shop: Shop, documentId: string): string | null =>
  shop.row<{ godown_id: string | null }>(
    'SELECT godown_id FROM stock_moves WHERE business_id = :business AND document_id = :documentId',
    { documentId },
  )?.godown_id ?? null

/** Works a finished bill out anew with what is changed of it. Its number, day and customer stay. */
export function editIssued(shop: Shop, id: string, changes: Partial<BillInput>): Saved<Bill> {
  const before = bills(shop).get(id)
  if (before.status !== 'ISSUED') return refuseIssued(before)
  const godownId = godownOf(shop, id)
  // Until it is priced, its own coupon, points and goods count as not used.
  bills(shop).change(id, { status: 'DRAFT' })
  undoStock(shop, id)

  const kept = inputs(shop).get(id)
  const { contactId, invoiceDate, series } = kept
  const input = { ...kept, ...changes, contactId, invoiceDate, series }
  const lines = changes.lines ? atRatesOf(before, changes.lines) : input.lines
  const after = withBatches(shop, draftOf(shop, { ...input, lines }))
  const balanceDuePaise =
    after.totalPaise + before.debitedPaise - before.creditedPaise - before.paidPaise
  if (balanceDuePaise < 0) {
    refuse(409, 'LESS_THAN_PAID', 'The bill would come to less than was already paid on it.')
  }
  inputs(shop).replace(id, { ...input, lines })
  takeGoods(shop, id, after, { godownId })
  const { status, invoiceNumber, paidPaise, creditedPaise, debitedPaise } = before
  return bills(shop).change(id, {
    ...after,
    ...{ status, invoiceNumber, paidPaise, creditedPaise, debitedPaise, balanceDuePaise },
  })
}
