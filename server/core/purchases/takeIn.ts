import type { SerialLine } from '#/documents/purchases/client'
import { broughtBefore, type OnChallan } from '#/documents/purchases/rules/onChallan'
import { indiaDay } from '#/billing/indiaDay'
import { factorMillis, packPieces } from '#/billing/packUnits'
import { timesOver } from '#/billing/rounding'
import { sumOf } from '#/billing/sumOf'
import { estimateTaxPaise } from '#/billing/units'
import { refuse } from '../../frame/refusal'
import type { Saved } from '../../frame/records'
import type { Shop } from '../../frame/shop'
import { checkYearOpen, isYearClosed } from '../books/closedYears'
import { countApart, countedBefore } from '../counts/countedBefore'
import { settleCounts } from '../counts/post'
import { forgetPrices, priceUnpriced } from '../figures/costs'
import { products } from '../items/items'
import type { Held } from '../stock/drawFrom'
import { mainOf, undoArrival } from '../stock/godowns'
import { batchesOf, returnPieces, takeInPieces } from '../stock/pieces'
import { sharedBy } from '../books/sharedBy'
import { bookStock, moveStock, onHandOf, signedMillis, type StockMove } from '../stock/stock'
import { linesToTakeIn, type PurchaseBill, purchaseBills, type PurchaseLine } from './bills'
import { claimOf } from './credit'
import { stockMillis } from './stockMillis'
import { type Chosen, hereAlready } from './supplierChallans'

function checkSerials(line: PurchaseLine, given: SerialLine | undefined): readonly string[] {
  const pieces = packPieces(String(stockMillis(line) / 1000))
  const numbers = (given?.serials ?? []).map((number) => number.trim()).filter(Boolean)
  if (pieces === null || numbers.length !== pieces || new Set(numbers).size !== pieces) {
    refuse(
      422,
      'SERIALS_MISSING',
      `"${line.description}" needs ${pieces ?? 'whole'} serial numbers, each once.`,
    )
  }
  return numbers
}

/**
 * What each line of a bill has cost without the tax that comes back, with its share of the freight by value. Where all
 * of it is free, nothing has a value to go by: then each piece bears as much.
 */
export function costsOfLines(bill: PurchaseBill, isClaimed: boolean): number[] {
  const { lines, reverseCharge, freightPaise, freightGstRateBps } = bill
  const withTax = (paise: number, taxPaise: number) => paise + (isClaimed ? 0 : taxPaise)
  const freight = withTax(freightPaise, estimateTaxPaise(freightPaise, freightGstRateBps))
  const values = lines.map(({ taxablePaise }) => taxablePaise)
  const shares = sharedBy(
    values.some((paise) => paise > 0) ? values : lines.map(stockMillis),
    freight,
  )
  return lines.map(({ taxablePaise, taxPaise, totalPaise }, at) => {
    // Under reverse charge the supplier gets the whole price, also where the tax is on less.
    const pricePaise = reverseCharge ? totalPaise : taxablePaise
    return withTax(pricePaise, taxPaise) + shares[at]!
  })
}

/** The count that may have found goods of this bill already, and which: whoever takes them in is asked. */
export function maybeCounted(shop: Shop, bill: PurchaseBill, challans: readonly OnChallan[]) {
  const goods = linesToTakeIn(bill).flatMap((line) =>
    line.productId ? { productId: line.productId, millis: stockMillis(line) } : [],
  )
  // The books had what came with a challan.
  const known = broughtBefore(challans, ({ isExpected }) => isExpected)
  const ofChallans = challans.map(({ productId }, at) => ({ productId, millis: -known[at]! }))
  const found = countedBefore(shop, { goods: [...goods, ...ofChallans], day: bill.billDate })
  const [first] = found.values()
  return {
    countedOn: first ? indiaDay(first.at) : null,
    names: [...found.keys()].map((productId) => products(shop).get(productId).name),
  }
}

interface Taken {
  godownId: string | null
  serials: readonly SerialLine[]
  onChallans?: Chosen
  /** Whether the goods were there when a count found more than the books had. */
  isCounted?: boolean | undefined
}

/** Takes the goods of a bill into stock, once. */
export function takeIn(
  shop: Shop,
  bill: Saved<PurchaseBill>,
  { godownId, serials, onChallans, isCounted = false }: Taken,
): Saved<PurchaseBill> {
  if (bill.status !== 'OPEN') refuse(409, 'BILL_WITHDRAWN', 'This bill was taken back.')
  const goods = linesToTakeIn(bill)
  if (bill.receivedAt && goods.length === 0) {
    refuse(409, 'TAKEN_IN', 'The goods of this bill are in stock already.')
  }
  const today = indiaDay(shop.madeAt())
  checkYearOpen(shop, today)
  // In the books the goods are there once they are owed for: else the month of a late van shows a loss.
  const movedOn = isYearClosed(shop, bill.billDate) ? today : bill.billDate
  const costs = costsOfLines(bill, claimOf(shop, bill) === null)
  const moves: StockMove[] = []
  const pieces: Parameters<typeof takeInPieces>[2][number][] = []
  for (const line of goods) {
    const { productId } = line
    if (!productId) continue
    const at = bill.lines.findIndex(({ id }) => id === line.id)
    const { tracksSerials } = products(shop).get(productId)
    if (tracksSerials) {
      const given = serials.find(({ lineNumber }) => lineNumber === line.lineNumber)
      const costPaise = timesOver(costs[at]!, 1000, stockMillis(line))
      for (const serialNo of checkSerials(line, given)) {
        // Only pieces that carry more than their number have details.
        const details = given?.details?.find((one) => one.serialNo === serialNo) ?? {}
        pieces.push({ productId, serialNo, details, cost: { day: movedOn, costPaise } })
      }
    }
    moves.push({
      productId,
      type: 'PURCHASE',
      millis: stockMillis(line),
      movedOn,
      godownId,
      batchNo: line.batchNo,
      mfgDate: line.batchMfgDate,
      expDate: line.batchExpDate,
      mrpPaise: line.mrpPaise,
      ptrPaise: line.ptrPaise,
      ptsPaise: line.ptsPaise,
      packMillis: line.unitFactor ? factorMillis(line.unitFactor) : null,
      costPaise: costs[at]!,
    })
  }
  if (moves.length === 0) {
    refuse(422, 'NOTHING_TO_TAKE_IN', 'No item on this bill is one of the shop’s own.')
  }
  const here = { movedOn, godownId, chosen: onChallans }
  const known = hereAlready(shop, { ...bill, lines: goods }, here)
  // What came with a challan was in the books by the count, and only the rest is to be found.
  const all = [...moves, ...known]
  const found = countedBefore(shop, {
    goods: isCounted ? all : [],
    day: bill.billDate,
    // A phone that knows of one godown names none: what was counted in another has not seen these.
    godownId: godownId ?? mainOf(shop)?.id,
  })
  for (const [productId, { countId }] of found) {
    const goods = moves.filter((move) => move.productId === productId)
    const ofBatches = goods.map(({ millis, batchNo, expDate: batchExpDate }) => ({
      millis,
      own: packsOf(shop, productId, { batchNo, batchExpDate }).map(({ batchId }) => batchId),
    }))
    countApart(shop, countId, productId, ofBatches)
  }
  // Counted in one godown and taken in to another, they would be there twice.
  const came = all.map((move): StockMove => {
    const counted = found.get(move.productId)
    return { ...move, movedAt: counted?.at, godownId: counted?.godownId ?? godownId }
  })
  // What came in before stays as it is.
  if (bill.receivedAt) for (const move of came) moveStock(shop, move, bill.id)
  else bookStock(shop, bill.id, came)
  if (found.size > 0) settleCounts(shop)
  takeInPieces(shop, bill.id, pieces)
  for (const { productId, millis, costPaise } of moves) {
    if (costPaise) priceUnpriced(shop, productId, { paise: costPaise, millis })
  }
  return purchaseBills(shop).change(bill.id, {
    receivedAt: bill.receivedAt ?? new Date(shop.madeAt()).toISOString(),
    godownId,
    lines: bill.lines.map(({ laterProductId, ...line }) => ({
      ...line,
      productId: laterProductId ?? line.productId,
    })),
  })
}

/** What stands on a pack. Two packs with one number and two dates are two batches. */
export interface PackMarks {
  batchNo?: string | null
  batchExpDate?: string | null
}

/** Whether a pack can be of a batch: a date that nobody typed says nothing. */
export const isOfBatch = (pack: PackMarks, batch: PackMarks): boolean =>
  !batch.batchNo ||
  (pack.batchNo === batch.batchNo &&
    (!pack.batchExpDate ||
      !batch.batchExpDate ||
      pack.batchExpDate.slice(0, 10) === batch.batchExpDate.slice(0, 10)))

/** What there is of a pack: where its number is there with and without a date, first the one that is written alike. */
export function packsOf(shop: Shop, productId: string, pack: PackMarks): Held[] {
  if (!pack.batchNo) return []
  const day = pack.batchExpDate?.slice(0, 10) ?? null
  return batchesOf(shop, productId)
    .filter(({ batchNo, expDate }) => isOfBatch({ batchNo, batchExpDate: expDate }, pack))
    .toSorted((a, b) => Number(b.expDate === day) - Number(a.expDate === day))
    .map(({ batchId, quantityInStock }) => ({
      batchId,
      millis: signedMillis(quantityInStock) ?? 0,
    }))
}

/** What the shop still has of an item, or of one batch of it, in thousandths. */
export function leftOf(shop: Shop, productId: string, pack: PackMarks): number {
  const packs = packsOf(shop, productId, pack)
  return packs.length > 0 ? sumOf(packs, ({ millis }) => millis) : onHandOf(shop, productId)
}

const broughtBy = (shop: Shop, documentId: string) =>
  shop.rows<Held & { productId: string }>(
    `SELECT product_id AS productId, batch_id AS batchId, sum(millis) AS millis FROM stock_moves
     WHERE business_id = :business AND document_id = :documentId
     GROUP BY +product_id, batch_id HAVING sum(millis) > 0`,
    { documentId },
  )

/** Takes the goods out again, if they are all still there: what was sold cannot go back. */
export function takeOut(shop: Shop, bill: Saved<PurchaseBill>): void {
  if (!bill.receivedAt) return
  for (const { productId, batchId, millis } of broughtBy(shop, bill.id)) {
    // Goods that had come with a challan stay: they were here before the bill.
    const brought = onHandOf(shop, productId) - onHandOf(shop, productId, { besides: bill.id })
    const batch = batchesOf(shop, productId).find((one) => one.batchId === batchId)
    const there = batch ? (signedMillis(batch.quantityInStock) ?? 0) : onHandOf(shop, productId)
    if (there >= Math.min(millis, brought)) continue
    const left = `${Math.max(there, 0) / 1000}`
    refuse(
      409,
      'GOODS_SOLD',
      batch
        ? `Batch ${batch.batchNo} has only ${left} in stock`
        : `"${products(shop).get(productId).name}" has only ${left} still in stock, so this bill cannot be withdrawn`,
    )
  }
  returnPieces(shop, bill.id)
  undoArrival(shop, bill.id)
  forgetPrices(shop, bill.id)
}
