import { bareNumber } from '#/billing/bareNumber'
import type { Saved } from '../../frame/records'
import { refuse } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'
import type { Bill } from '../bills/bills'
import { bookedDay } from '../books/closedYears'
import { issuedCredits } from '../notes/creditNotes'
import { linesKept } from '../reports/trade/billFacts'
import { pieceName } from '../stock/pieces'
import { oldItems } from './oldItems'
import { resales, vehiclesOn } from './resales'
import { asBought, usedVehicles } from './usedVehicles'

interface Move {
  productId: string
  serialNo: string
  documentId: string | null
  pieces: number
}

/** A piece of this bill that would have been in stock already when a later purchase brought it. */
function pieceBoughtBack(shop: Shop, billId: string): string | undefined {
  const moves = shop.rows<Move>(
    `SELECT product_id AS productId, serial_no AS serialNo, document_id AS documentId, sum(pieces) AS pieces
     FROM serial_moves WHERE business_id = :business AND (product_id, serial_no) IN (
       SELECT product_id, serial_no FROM serial_moves
       WHERE business_id = :business AND document_id = :billId)
     GROUP BY product_id, serial_no, document_id ORDER BY max(moved_at), max(rowid)`,
    { billId },
  )
  // They are withdrawn with the bill.
  const own = new Set([billId, ...issuedCredits(shop, billId).map(({ id }) => id)])
  const isOwn = ({ documentId }: Move) => documentId !== null && own.has(documentId)
  const sumOf = (some: readonly Move[]) => some.reduce((sum, { pieces }) => sum + pieces, 0)
  for (const ofPiece of Map.groupBy(moves, pieceName).values()) {
    if (sumOf(ofPiece.filter(isOwn)) >= 0) continue
    const others = ofPiece.filter((move) => !isOwn(move))
    const twice = others.find((_, at) => sumOf(others.slice(0, at + 1)) > 0)
    if (twice) return twice.serialNo
  }
  return undefined
}

/** The same of used cars and old phones, which lie in registers of their own. */
function registeredAgain(shop: Shop, bill: Saved<Bill>): string | undefined {
  const numbers = vehiclesOn({ lines: linesKept(shop, bill) })
  if (numbers.size === 0) return undefined
  const day = bookedDay(bill, bill.invoiceDate)
  const vehicles = usedVehicles(shop).list({ newestFirst: true })
  // One that was handed in for a new one is in both, and came once.
  const twice = new Set(vehicles.map(({ exchanged }) => exchanged?.oldItemId))
  const entries = [
    ...vehicles.map(asBought),
    ...oldItems(shop)
      .list({ newestFirst: true })
      .flatMap(({ id, identifier: number, entryDate: on, createdAt, status }) =>
        number && status !== 'VOID' && !twice.has(id) ? { id, number, day: on, createdAt } : [],
      ),
  ].filter(({ number }) => numbers.has(bareNumber(number)))
  const sales = resales(shop, entries)
  for (const same of Map.groupBy(entries, ({ number }) => bareNumber(number)).values()) {
    const inOrder = same.toReversed().toSorted((a, b) => (a.day < b.day ? -1 : +(a.day > b.day)))
    const sold = inOrder.findIndex(({ id }) => sales.get(id)?.invoiceId === bill.id)
    const back = sold < 0 ? inOrder.find((one) => one.day >= day) : inOrder[sold + 1]
    if (back) return back.number
  }
  return undefined
}

/** What was sold and bought back would be in stock twice, once its sale had never been. */
export function checkNotBoughtBack({ whole: shop }: Shop, bill: Saved<Bill>): void {
  const number = pieceBoughtBack(shop, bill.id) ?? registeredAgain(shop, bill)
  if (!number) return
  refuse(
    409,
    'BOUGHT_BACK',
    `${number} was bought back after this bill. Delete that purchase first, then cancel the bill.`,
  )
}
