import { indiaDay } from '#/billing/indiaDay'
import { timesOver } from '#/billing/rounding'
import { qtyToMillis } from '#/billing/units'
import type { Saved } from '../../frame/records'
import type { Shop } from '../../frame/shop'
import type { Bill } from '../bills/bills'
import type { Deed } from '../bills/followers'
import type { BillLine } from '../bills/price'
import { goodsMillis } from '../bills/sell'
import { bookedDay } from '../books/closedYears'
import type { Sold as BookedSale } from '../books/voucher'
import { type CreditNote, creditNotes } from '../notes/creditNotes'
import { placeWhatLeft } from '../stock/godowns'
import { bookStock, type StockMove } from '../stock/stock'
import { type Ingredient, recipeOf, usesRecipes } from './recipes'

/** What was taken for the lines of a bill, whatever the recipes say by now. */
interface Used {
  lines: Record<string, { productId: string; takes: readonly Ingredient[] }>
}

const used = (shop: Shop) => shop.records<Used>('recipeUse')

/** The ingredients of a document move apart from its goods: so it is known what the kitchen used. */
export const RECIPE_MOVES = 'recipe:'
const movesOf = (documentId: string): string => RECIPE_MOVES + documentId

/** What left with a bill as itself, before it had a recipe. */
const leftItself = (shop: Shop, documentId: string): ReadonlySet<string> =>
  new Set(
    shop
      .rows<{ productId: string }>(
        `SELECT product_id AS productId FROM stock_moves
         WHERE business_id = :business AND document_id = :documentId
         GROUP BY +product_id HAVING sum(millis) < 0`,
        { documentId },
      )
      .map(({ productId }) => productId),
  )

type Sold = { id?: string; productId: string | null }

/** Tells what one of a bill's line is made of; nothing for what is sold as it was bought. */
function takenFor(shop: Shop, documentId: string | null): (line: Sold) => readonly Ingredient[] {
  const kept = documentId ? used(shop).find(documentId)?.lines : undefined
  const isOn = usesRecipes(shop)
  if (!isOn && !kept) return () => []
  const itself = documentId ? leftItself(shop, documentId) : new Set<string>()
  return ({ id = '', productId }) => {
    if (!productId) return []
    const before = kept?.[id]
    if (before?.productId === productId) return before.takes
    return isOn && !itself.has(productId) ? recipeOf(shop, productId) : []
  }
}

/** Tells which lines are cooked when they are sold. */
export function isCooked(shop: Shop, documentId: string | null) {
  const takes = takenFor(shop, documentId)
  return (line: Sold): boolean => takes(line).length > 0
}

/** Tells what one of a sold dish was cooked of, whatever its recipe says by now. */
export function cookedOf(shop: Shop) {
  const isUsed = shop.row(
    `SELECT 1 FROM records WHERE business_id = :business AND kind = 'recipeUse' LIMIT 1`,
  )
  if (!isUsed) return () => []
  // The lines of a document follow each other.
  let last: { documentId: string; lines: Used['lines'] } | undefined
  return ({ type, documentId, productId }: BookedSale): readonly Ingredient[] => {
    if (last?.documentId !== documentId) {
      const billId =
        type === 'credit-note' ? creditNotes(shop).get(documentId).originalInvoiceId : documentId
      last = { documentId, lines: used(shop).find(billId)?.lines ?? {} }
    }
    return Object.values(last.lines).find((line) => line.productId === productId)?.takes ?? []
  }
}

const movesFor = (
  takes: readonly Ingredient[],
  soldMillis: number,
  rest: Pick<StockMove, 'type' | 'movedOn' | 'movedAt' | 'godownId'>,
): StockMove[] =>
  takes.map(({ productId, millis }) => ({
    ...rest,
    productId,
    millis: timesOver(soldMillis, millis, 1000) * (rest.type === 'SALE' ? -1 : 1),
  }))

/** The ingredients leave with a bill, follow its changes, and are back when it is cancelled. */
export function takeIngredients(shop: Shop, bill: Saved<Bill>, deed: Deed): void {
  if (deed === 'cancelling') return
  if (deed === 'cancelled') {
    bookStock(shop, movesOf(bill.id), [])
    return
  }
  const takes = takenFor(shop, bill.id)
  const made = bill.lines.flatMap((line) => {
    const { id, productId } = line
    const own = takes(line)
    return productId && own.length > 0 ? [{ line, id, productId, takes: own }] : []
  })
  if (made.length === 0 && !used(shop).find(bill.id)) return
  const lines = Object.fromEntries(
    made.map(({ id, productId, takes: own }) => [id, { productId, takes: own }]),
  )
  used(shop).put(bill.id, { lines }, { lines })
  const { godownId = null, invoiceDate: movedAt } = bill
  const sold = { type: 'SALE', movedOn: bookedDay(bill, movedAt), movedAt, godownId } as const
  const moves = made.flatMap(({ line, takes: own }) => movesFor(own, goodsMillis(line), sold))
  bookStock(shop, movesOf(bill.id), moves)
  if (godownId) {
    const productIds = moves.map(({ productId }) => productId)
    placeWhatLeft(shop, movesOf(bill.id), { godownId, productIds })
  }
}

/** A dish that is taken off a bill did not use anything up: what was thrown away is written down as that. */
export function bringIngredients(shop: Shop, note: Saved<CreditNote>, bill: Saved<Bill>): void {
  const kept = used(shop).find(bill.id)?.lines
  if (!kept) return
  const byId = new Map<string, BillLine>(bill.lines.map((line) => [line.id, line]))
  const movedOn = indiaDay(note.noteDate)
  const moves = (note.status === 'ISSUED' ? note.lines : []).flatMap((back) => {
    const line = byId.get(back.originalInvoiceLineId)
    const takes = kept[back.originalInvoiceLineId]?.takes
    if (!line || !takes || back.amountPaise !== null || !qtyToMillis(back.quantity)) return []
    const { quantity } = back
    const millis = goodsMillis({ quantity, freeQuantity: null, unitFactor: line.unitFactor })
    return movesFor(takes, millis, { type: 'RETURN_IN', movedOn, godownId: bill.godownId ?? null })
  })
  bookStock(shop, movesOf(note.id), moves)
}
