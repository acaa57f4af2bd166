import { indiaDay } from '../../../src/billing/indiaDay'
import { timesOver } from '../../../src/billing/rounding'
import type { Shop } from '../../frame/shop'
import { bills } from '../bills/bills'
import type { BillLine } from '../bills/price'
import { billsHaving, fieldOf, linesKept } from '../reports/trade/billFacts'

/** How something that the shop had bought second-hand was sold again. */
export interface Resale {
  invoiceId: string
  invoiceNumber: string | null
  day: string
  beforeGstPaise: number
}

const plain = (number: string): string => number.toUpperCase().replace(/[^A-Z0-9]/g, '')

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

const ofOnePiece = ({ lineTotalPaise, serialNumbers, ...line }: BillLine): number => {
  const taxPaise = line.cgstPaise + line.sgstPaise + line.utgstPaise + line.igstPaise
  return timesOver(lineTotalPaise - taxPaise, 1, serialNumbers?.length || 1)
}

/**
 * Finds the bill on which something was sold that had come on a day, by its IMEI, chassis or serial number.
 * One that the buyer brought back is not sold; a sale from before it came was that of the new piece.
 */
export function resales(
  { whole: shop }: Shop,
  numbers: readonly string[],
): (number: string | null | undefined, since: string) => Resale | null {
  if (numbers.length === 0) return () => null
  const wanted = new Set(numbers.map(plain))
  const ofPieces = billsOfPieces(shop, numbers).flatMap((id) => bills(shop).find(id) ?? [])
  const found = new Map(
    [...ofPieces, ...billsHaving(shop, 'vChassisNo')].map((bill) => [bill.id, bill] as const),
  )
  const sales = new Map<string, Resale[]>()
  for (const bill of found.values()) {
    if (bill.status !== 'ISSUED') continue
    const { id: invoiceId, invoiceNumber, invoiceDate } = bill
    for (const line of linesKept(shop, bill)) {
      const sold = new Set([fieldOf(line, 'vChassisNo'), ...(line.serialNumbers ?? [])].map(plain))
      for (const number of sold.intersection(wanted)) {
        const beforeGstPaise = ofOnePiece(line)
        const sale = { invoiceId, invoiceNumber, day: indiaDay(invoiceDate), beforeGstPaise }
        sales.set(number, [...(sales.get(number) ?? []), sale])
      }
    }
  }
  return (number, since) =>
    sales
      .get(plain(number ?? ''))
      ?.filter(({ day }) => day >= since)
      .toSorted((a, b) => (a.day < b.day ? -1 : 1))[0] ?? null
}
