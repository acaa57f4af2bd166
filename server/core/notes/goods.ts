import { indiaDay } from '#/billing/indiaDay'
import { qtyToMillis } from '#/billing/units'
import { noGoodsBackFor } from '#/documents/sales/credit/rules/codes'
import { isMandiBill } from '#/documents/sales/credit/rules/mandi'
import type { Saved } from '../../frame/records'
import { refuse } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'
import type { Bill } from '../bills/bills'
import { backToBatches } from '../bills/fromBatches'
import { piecesApart, tellOfNote } from '../bills/followers'
import { challanOf } from '../bills/goods'
import { madeAs } from '../bills/madeHere'
import { goodsMillis } from '../bills/sell'
import { isYearClosed } from '../books/closedYears'
import { businessOf } from '../business/business'
import { isWithSupplier } from '../purchases/returns'
import { bookReturned, isInStock, type SerialSold } from '../stock/pieces'
import { bookStock, godownOf } from '../stock/stock'
import { asCorrected } from './corrected'
import { type CreditNote, creditNotes, issuedCredits } from './creditNotes'
import { isCredited } from './worth'

/** Whether what comes back lies on a shelf again: a dish, or a farmer's produce, does not. */
export const bringsGoods = (
  shop: Shop,
  bill: Bill,
  { isBilledAnew, freesNothing }: Pick<CreditNote, 'isBilledAnew' | 'freesNothing'>,
): boolean =>
  !isMandiBill(bill.origin) &&
  ((isBilledAnew === true && !freesNothing) ||
    !noGoodsBackFor(businessOf(shop).industryType, bill.lines))

const piecesOf = ({ lines }: Pick<CreditNote, 'lines'>): SerialSold[] =>
  lines.flatMap(({ productId, serialNumbers }) =>
    productId ? (serialNumbers ?? []).map((serialNo) => ({ productId, serialNo })) : [],
  )

/** What is still out of each batch that was picked for a line. */
function pickedOut({ lines }: Bill, notes: readonly CreditNote[]): ReadonlyMap<string, number> {
  const out = new Map<string, number>()
  const back = notes.flatMap((note) => note.lines)
  for (const line of lines) {
    const { id, batchId, batchNo, unitFactor } = line
    if (!batchId || !batchNo) continue
    const cameBack = back
      .filter(({ originalInvoiceLineId }) => originalInvoiceLineId === id)
      .reduce(
        (sum, { quantity }) => sum + goodsMillis({ quantity, freeQuantity: null, unitFactor }),
        0,
      )
    out.set(batchId, (out.get(batchId) ?? 0) + goodsMillis(line) - cameBack)
  }
  return out
}

/** Puts the goods of a note back where they were sold from, or what has changed of them. */
export function bookBack(shop: Shop, note: Saved<CreditNote>, bill: Saved<Bill>): void {
  const isBack = note.status === 'ISSUED' && bringsGoods(shop, bill, note)
  const pieces = isBack ? piecesOf(note) : []
  const gone = pieces.filter((piece) => isWithSupplier(shop, piece))
  bookReturned(
    shop,
    note.id,
    pieces.filter((piece) => !gone.includes(piece)),
  )
  const byId = new Map(bill.lines.map((line) => [line.id, line]))
  const challans = challanOf(shop, bill.id, bill)
  const godownId = godownOf(shop, challans[0] ?? bill.id)
  const others = issuedCredits(shop, bill.id).filter(({ id }) => id !== note.id)
  const apartOf = piecesApart(shop)
  const batchesOfLine = backToBatches(
    shop,
    [bill.id, ...challans, ...others.map(({ id }) => id)],
    pickedOut(bill, others),
  )
  bookStock(
    shop,
    note.id,
    (isBack ? note.lines : []).flatMap(({ originalInvoiceLineId, productId, ...noted }) => {
      const { quantity, serialNumbers } = noted
      const line = byId.get(originalInvoiceLineId)
      if (!line || !productId || !qtyToMillis(quantity)) return []
      const { unitFactor, batchNo, batchId } = line
      const away = gone.filter(
        (piece) => piece.productId === productId && serialNumbers?.includes(piece.serialNo),
      )
      const apart = apartOf({ ...line, serialNumbers }) + away.length
      const all = goodsMillis({ quantity, freeQuantity: null, unitFactor }) - 1000 * apart
      if (all <= 0) return []
      return batchesOfLine({ productId, batchNo, batchId }, all).map((part) => ({
        productId,
        godownId,
        type: 'RETURN_IN',
        movedOn: indiaDay(note.noteDate),
        ...part,
      }))
    }),
  )
  tellOfNote(shop, note, bill)
}

/**
 * Once all of a desk's bill is taken back it is made anew, and what was served leaves the shelf with that one: it has to
 * be back there first, by whichever notes it was taken back.
 */
export function bringServed(shop: Shop, bill: Saved<Bill>): void {
  if (!madeAs(bill)?.isFreed) return
  const notes = issuedCredits(shop, bill.id)
  const isBilledAnew = asCorrected(shop, bill).lines.every((line) => isCredited(line, notes))
  for (const { id, noteDate, isBilledAnew: before = false } of notes) {
    if (before === isBilledAnew || isYearClosed(shop, noteDate)) continue
    bookBack(shop, creditNotes(shop.whole).change(id, { isBilledAnew }), bill)
  }
}

/** A piece that came back, and was sold to somebody else since, did come back. */
export function checkStillBack(shop: Shop, before: CreditNote, after: Pick<CreditNote, 'lines'>) {
  const kept = new Set(piecesOf(after).map(({ productId, serialNo }) => `${productId} ${serialNo}`))
  for (const piece of piecesOf(before)) {
    const isKept = kept.has(`${piece.productId} ${piece.serialNo}`)
    if (!isKept && !isInStock(shop, piece)) {
      refuse(409, 'SERIAL_SOLD', `${piece.serialNo} is sold already.`, { serialNo: piece.serialNo })
    }
  }
}
