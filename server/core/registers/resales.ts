import { bareNumber } from '#/billing/bareNumber'
import { indiaDay } from '#/billing/indiaDay'
import { timesOver } from '#/billing/rounding'
import type { Shop } from '../../frame/shop'
import { bills } from '../bills/bills'
import type { BillLine } from '../bills/price'
import { bookedDay } from '../books/closedYears'
import { serials } from '../stock/pieces'
import { beforeGst, billsHaving, fieldOf, linesKept } from '../reports/trade/billFacts'

/** How something that the shop had bought second-hand was sold again. */
export interface Resale {
  invoiceId: string
  invoiceNumber: string | null
  day: string
  beforeGstPaise: number
  productId: string | null
}

/** The bills that sold a piece with one of these numbers, by the movements of the pieces. */
const billsOfPieces = (shop: Shop, numbers: readonly string[]): string[] =>
  shop
    .rows<{ id: string }>(
      `SELECT DISTINCT document_id AS id FROM serial_moves
       WHERE business_id = :business AND pieces < 0
         AND upper(serial_no) IN (SELECT upper(value) FROM json_each(:numbers))`,
      { numbers: JSON.stringify(numbers) },
    )
    .map(({ id }) => id)

/** The numbers of what some lines sell, as they are compared. */
export const vehiclesOn = ({ lines }: { lines: readonly BillLine[] }): ReadonlySet<string> =>
  new Set(
    lines
      .flatMap((line) => [fieldOf(line, 'vChassisNo'), ...(line.serialNumbers ?? [])])
      .map(bareNumber)
      .filter(Boolean),
  )

const ofOnePiece = (line: BillLine): number =>
  timesOver(beforeGst(line), 1, line.serialNumbers?.length || 1)

/**
 * The bills on which something was sold, by its IMEI, chassis or serial number, the first one first. What the
 * buyer brought back is not sold.
 * @param upTo leaves out what came back after that day
 */
export function salesOf(
  { whole: shop }: Shop,
  numbers: readonly string[],
  upTo?: string,
): (number: string | null | undefined) => readonly Resale[] {
  if (numbers.length === 0) return () => []
  const wanted = new Set(numbers.map(bareNumber))
  const ofPieces = billsOfPieces(shop, numbers).flatMap((id) => bills(shop).find(id) ?? [])
  const found = new Map(
    [...ofPieces, ...billsHaving(shop, 'vChassisNo')].map((bill) => [bill.id, bill] as const),
  )
  const sales = new Map<string, Resale[]>()
  for (const bill of found.values()) {
    if (bill.status !== 'ISSUED') continue
    const { id: invoiceId, invoiceNumber } = bill
    const day = bookedDay(bill, bill.invoiceDate)
    for (const line of linesKept(shop, bill, upTo)) {
      for (const number of vehiclesOn({ lines: [line] }).intersection(wanted)) {
        const beforeGstPaise = ofOnePiece(line)
        const { productId } = line
        const sale = { invoiceId, invoiceNumber, day, beforeGstPaise, productId }
        sales.set(number, [...(sales.get(number) ?? []), sale])
      }
    }
  }
  for (const same of sales.values()) same.sort((a, b) => (a.day < b.day ? -1 : 1))
  return (number) => sales.get(bareNumber(number ?? '')) ?? []
}

interface Bought {
  id: string
  /** What it is known by. */
  number: string | null | undefined
  day: string
  createdAt: string
}

/**
 * Whether a sale can be that of what was bought second-hand. One from before that day was that of the new piece. So was
 * one of the same day that had been in stock for longer, if the shop has bought it back after its bill.
 */
export function isOfBought(
  { whole: shop }: Shop,
  { number, day, createdAt }: Omit<Bought, 'id'>,
  sale: Pick<Resale, 'day' | 'invoiceId' | 'productId'>,
): boolean {
  if (sale.day !== day) return sale.day > day
  const { invoiceId, productId } = sale
  const bill = bills(shop).find(invoiceId)
  if (!bill || !productId || bill.createdAt > createdAt) return true
  return !serials(shop)
    .list({ where: { productId } })
    .some(
      (piece) =>
        bareNumber(piece.serialNo) === bareNumber(number ?? '') && indiaDay(piece.createdAt) < day,
    )
}

/**
 * How each thing was sold again, by the id of its entry. What was bought back after that is another entry, and
 * the same bill did not sell it twice.
 * @param bought the newest first
 */
export function resales(
  shop: Shop,
  bought: readonly Bought[],
  upTo?: string,
): ReadonlyMap<string, Resale> {
  const sales = salesOf(
    shop,
    bought.flatMap(({ number }) => number || []),
    upTo,
  )
  const taken = new Set<Resale>()
  const found = new Map<string, Resale>()
  for (const one of bought
    .toReversed()
    .toSorted((a, b) => (a.day < b.day ? -1 : a.day > b.day ? 1 : 0))) {
    const sale = sales(one.number).find((sold) => !taken.has(sold) && isOfBought(shop, one, sold))
    if (!sale) continue
    taken.add(sale)
    found.set(one.id, sale)
  }
  return found
}
