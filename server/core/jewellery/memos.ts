/*
 * Keeps approval memos: pieces that go out to a customer and line by line come back or are billed.
 * A line starts as OUT. Pieces without a tag are settled by hand in settleLine, while a tagged one
 * can only be returned there and becomes BILLED through billMemoPiece. The memo itself stores no
 * open or closed status; sentMemo works that out from its lines each time it is sent.
 */
import { indiaDay } from '#/billing/indiaDay'
import { mgToGrams } from '#/billing/jewelleryPrice'
import type { Memo as SentMemo, MemoOutcome } from '#/desks/jewellery/pieces/client'
import type { Records, Saved } from '../../frame/records'
import { refuse } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'
import type { Bill } from '../bills/bills'
import { billNumbered } from '../bills/billNumbered'
import { standingBill } from '../bills/takenBack'
import { contacts } from '../parties/parties'
import type { PickedPiece } from './pickedPieces'
import { bringBack } from './places'

interface MemoLine extends PickedPiece {
  status: 'OUT' | MemoOutcome
  invoiceId: string | null
  invoiceNumber: string | null
  settledOn: string | null
}

/** Pieces that a customer looks at before buying. */
export interface Memo {
  number: string
  contactId: string
  sentOn: string
  dueOn: string | null
  notes: string | null
  lines: MemoLine[]
  cancelReason: string | null
}

export const memos = (shop: Shop): Records<Memo> => shop.records<Memo>('approvalMemo', 'Memo')

export const outLine = (piece: PickedPiece): MemoLine => ({
  ...piece,
  status: 'OUT',
  invoiceId: null,
  invoiceNumber: null,
  settledOn: null,
})

/** A piece with a tag is known by that (`returnMemoPiece`); one without is back when nothing is left of its bill. */
function asItIs(shop: Shop, line: MemoLine): MemoLine {
  // Changes only the copy that is sent, not the saved memo. An untagged line whose bill no longer
  // stands is shown as RETURNED, and one whose bill does stand shows that bill's present number.
  if (line.status !== 'BILLED' || line.tagId) return line
  const bill = standingBill(shop, line)
  return bill
    ? { ...line, invoiceNumber: bill.invoiceNumber ?? line.invoiceNumber }
    : { ...line, status: 'RETURNED', invoiceId: null, invoiceNumber: null }
}

export function sentMemo(shop: Shop, memo: Saved<Memo>): SentMemo {
  const { id, number, contactId, sentOn, dueOn, notes, cancelReason } = memo
  const lines = memo.lines.map((line) => asItIs(shop, line))
  const out = lines.filter(({ status }) => status === 'OUT')
  const countOf = (wanted: MemoLine['status']) =>
    lines.filter(({ status }) => status === wanted).length
  // Cancelling leaves the lines at OUT, so the cancel reason has to be looked at before the lines,
  // or a cancelled memo would count as OPEN. A memo that is due today is not overdue yet, as dueOn
  // must be before today.
  const status = cancelReason !== null ? 'CANCELLED' : out.length > 0 ? 'OPEN' : 'CLOSED'
  return {
    id,
    number,
    partyName: contacts(shop.whole).find(contactId)?.displayName ?? '',
    sentOn,
    dueOn,
    notes,
    cancelReason,
    status,
    overdue: status === 'OPEN' && dueOn !== null && dueOn < indiaDay(shop.db.now()),
    outGrams: mgToGrams(out.reduce((sum, { netMg }) => sum + netMg, 0)),
    counts: {
      out: out.length,
      returned: countOf('RETURNED'),
      billed: countOf('BILLED'),
      total: lines.length,
    },
    lines: lines.map(({ netMg, invoiceId: _invoiceId, ...line }) => ({
      ...line,
      netGrams: mgToGrams(netMg),
    })),
  }
}

/**
 * Writes the whole list of lines from the memo it is handed. That memo must be the current one, or
 * newer changes to its other lines would be lost.
 */
const withLine = (shop: Shop, memo: Saved<Memo>, id: string, changes: Partial<MemoLine>) =>
  memos(shop).change(memo.id, {
    lines: memo.lines.map((line) => (line.id === id ? { ...line, ...changes } : line)),
  })

function checkOpen({ cancelReason, number }: Memo): void {
  if (cancelReason !== null) refuse(409, 'MEMO_CANCELLED', `Memo ${number} is cancelled.`)
}

export function settleLine(
  shop: Shop,
  memo: Saved<Memo>,
  lineId: string,
  { outcome, invoiceNumber }: { outcome: MemoOutcome; invoiceNumber: string | null },
): Saved<Memo> {
  checkOpen(memo)
  const line = memo.lines.find(({ id }) => id === lineId)
  if (!line) return refuse(404, 'NO_PIECE', 'That piece is not on this memo.')
  // Settling a line a second time changes nothing and raises no error, so a repeated request does
  // not bring the piece back twice.
  if (line.status !== 'OUT') return memo
  const settledOn = indiaDay(shop.madeAt())
  if (outcome === 'RETURNED') {
    if (line.tagId) bringBack(shop, line.tagId, memo.id)
    return withLine(shop, memo, lineId, { status: outcome, settledOn })
  }
  if (line.tagId) {
    // The bill itself settles it.
    return refuse(
      409,
      'NOT_BILLED',
      `${line.description} is on no issued bill yet. Make the bill with its tag number.`,
    )
  }
  if (!invoiceNumber) return refuse(422, 'NO_BILL', 'Type the number of its bill.')
  // An untagged piece has no link to a bill of its own, so the typed number is looked up together
  // with the memo's contact.
  const bill = billNumbered(shop, invoiceNumber, memo.contactId)
  return withLine(shop, memo, lineId, {
    status: outcome,
    settledOn,
    invoiceId: bill.id,
    invoiceNumber: bill.invoiceNumber,
  })
}

export function cancelMemo(shop: Shop, memo: Saved<Memo>, reason: string): Saved<Memo> {
  checkOpen(memo)
  // Goes by the saved status, and a single settled line is enough to block the cancelling. Past
  // this check every line is OUT, so each tagged piece can be brought back.
  if (memo.lines.some(({ status }) => status !== 'OUT')) {
    refuse(409, 'MEMO_SETTLED', 'Some of it came back or was billed: settle the other pieces too.')
  }
  for (const { tagId } of memo.lines) if (tagId) bringBack(shop, tagId, memo.id)
  return memos(shop).change(memo.id, { cancelReason: reason })
}

/** A piece that was out on approval is on an issued bill: the memo says so by itself. */
export function billMemoPiece(shop: Shop, memoId: string, tagId: string, bill: Saved<Bill>): void {
  const memo = memos(shop).find(memoId)
  const line = memo?.lines.find((one) => one.tagId === tagId && one.status === 'OUT')
  // Does nothing if the memo is gone or the piece is no longer OUT on it, so a line that was
  // settled before keeps its outcome.
  if (!memo || !line) return
  withLine(shop, memo, line.id, {
    status: 'BILLED',
    invoiceId: bill.id,
    invoiceNumber: bill.invoiceNumber,
    settledOn: indiaDay(bill.invoiceDate),
  })
}

/** Its bill is cancelled, or it came back with a credit note: it lies in its tray. */
export function returnMemoPiece(shop: Shop, billId: string, tagId: string): void {
  for (const memo of memos(shop).list()) {
    // Matching the bill as well as the tag leaves alone other memos on which the same piece once
    // was. Clearing invoiceId means that a second call for this bill finds no line.
    const line = memo.lines.find((one) => one.tagId === tagId && one.invoiceId === billId)
    if (!line) continue
    withLine(shop, memo, line.id, {
      status: 'RETURNED',
      invoiceId: null,
      invoiceNumber: null,
      settledOn: indiaDay(shop.db.now()),
    })
  }
}
