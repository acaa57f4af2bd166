import { billedPieces } from '#/documents/sales/credit/rules/pieces'
import { indiaDay } from '#/billing/indiaDay'
import { timesOver } from '#/billing/rounding'
import { inBaseUnit } from '#/billing/packUnits'
import { isWalkInParty } from '#/masters/parties/rules/isWalkInParty'
import { type RecordRow, type Saved, saved } from '#server/frame/records'
import type { Shop } from '#server/frame/shop'
import { type Bill, bills } from '../../bills/bills'
import type { BillLine } from '../../bills/price'
import { mayBeCredited } from '../../bills/worthOf'
import { billsOfDays, textOf } from '../../books/bills'
import { vouchersOfTypes } from '../../books/books'
import { type Days, LAST_DAY } from '../../books/voucher'
import { type CreditLine, creditNotes, issuedCredits } from '../../notes/creditNotes'
import { salesDebitNotes } from '../../notes/debitNotes'
import { contacts } from '../../parties/parties'
import { signedMillis } from '../../stock/stock'

/** What a trade keeps with a record beside the fields that all trades have. */
export function fieldsOf(record: object): Readonly<Record<string, unknown>> {
  const fields = 'tradeFields' in record ? record.tradeFields : null
  return typeof fields === 'object' && fields ? { ...fields } : {}
}

/** What a trade has written, as a text; the empty one for nothing. */
export function fieldOf(record: object, key: string): string {
  const value = fieldsOf(record)[key]
  return typeof value === 'string' || typeof value === 'number' ? String(value).trim() : ''
}

/** Cars, lorries, buses and motorcycles; their parts have other codes. */
export const VEHICLE_HSN = /^87(0[1-5]|11)/

/** The vehicles of a line: one from a till, or beside another one, is known by its number in the stock alone. */
export function chassisOn(line: Pick<BillLine, 'hsnCode' | 'serialNumbers'>): readonly string[] {
  const own = fieldOf(line, 'vChassisNo')
  if (own) return [own]
  return VEHICLE_HSN.test(line.hsnCode ?? '') ? (line.serialNumbers ?? []) : []
}

/** A bill with what its trade writes at its head. */
export type TradeBill = Saved<Bill> & { doctorName?: unknown; doctorRegNo?: unknown }

export const tradeBills = (shop: Shop, days: Days): Generator<TradeBill> => billsOfDays(shop, days)

interface Sale {
  /** The bill, or the one that a note belongs to. */
  bill: TradeBill
  type: 'invoice' | 'credit-note' | 'sales-debit-note'
  /** Below zero for what came back. */
  paise: number
}

/** Whoever sees only their own may have taken goods back that a colleague had sold. */
const billOf = ({ whole }: Shop, note: { originalInvoiceId: string }): TradeBill =>
  bills(whole).get(note.originalInvoiceId)

/** Every bill and every note on one: together they are the sales of the days. */
export function* salesOf(shop: Shop, days: Days): Generator<Sale> {
  for (const bill of tradeBills(shop, days)) {
    yield { bill, type: 'invoice', paise: bill.totalPaise }
  }
  for (const { id, amountPaise } of vouchersOfTypes(shop, days, ['credit-note'])) {
    const bill = billOf(shop, creditNotes(shop).get(id))
    yield { bill, type: 'credit-note', paise: -amountPaise }
  }
  for (const { id, amountPaise } of vouchersOfTypes(shop, days, ['sales-debit-note'])) {
    const bill = billOf(shop, salesDebitNotes(shop).get(id))
    yield { bill, type: 'sales-debit-note', paise: amountPaise }
  }
}

/** Who made the sale of a bill: the member who is named on it, who sold it at the till by a PIN, or else who wrote it. */
export const salesmanOf = (shop: Shop, billId: string): string =>
  shop.row<{ name: string | null }>(
    `SELECT coalesce(chosen.name, json_extract(person.data, '$.name'), writer.name) AS name
     FROM records AS bill
     LEFT JOIN users AS chosen ON chosen.id = json_extract(bill.data, '$.salespersonUserId')
     LEFT JOIN records AS person ON person.business_id = bill.business_id
       AND person.kind = 'posStaff' AND person.id = json_extract(bill.data, '$.counterStaffId')
     LEFT JOIN users AS writer ON writer.id = bill.made_by
     WHERE bill.business_id = :business AND bill.kind = 'invoice' AND bill.id = :billId`,
    { billId },
  )?.name ?? ''

type Taxes = 'cgstPaise' | 'sgstPaise' | 'utgstPaise' | 'igstPaise'

/** What goods were sold for: of second-hand ones a part of that alone is taxable. */
export const beforeGst = (line: Pick<BillLine, Taxes | 'lineTotalPaise'>): number =>
  line.lineTotalPaise - line.cgstPaise - line.sgstPaise - line.utgstPaise - line.igstPaise

interface Piece {
  /** Thousandths as they were billed, with what was free; below zero for what came back. */
  millis: number
  /** As it was billed. */
  line: BillLine
  /** Below zero for what came back. */
  beforeGstPaise: number
  discountPaise: number
}

export const billedMillis = (line: BillLine): number => signedMillis(billedPieces(line)) ?? 0

/** A box of twelve is twelve pieces, wherever it is added up with others. What an ornament weighs is no such box. */
export const inOwnUnit = ({ unitFactor }: Pick<BillLine, 'unitFactor'>, millis: number): number =>
  inBaseUnit(millis, unitFactor)

/** Money back for a scratch brings no piece. */
export const millisBack = ({ amountPaise, quantity }: CreditLine): number =>
  amountPaise === null ? (signedMillis(quantity) ?? 0) : 0

/** What was sold, and what came back or was paid back, with what was written on the lines. */
export function* piecesSold(shop: Shop, days: Days): Generator<Piece> {
  for (const { lines } of tradeBills(shop, days)) {
    for (const line of lines) {
      const { discountPaise } = line
      yield { line, millis: billedMillis(line), beforeGstPaise: beforeGst(line), discountPaise }
    }
  }
  for (const { id } of vouchersOfTypes(shop, days, ['credit-note'])) {
    const note = creditNotes(shop).get(id)
    const billed = new Map(billOf(shop, note).lines.map((line) => [line.id, line] as const))
    for (const back of note.lines) {
      const line = billed.get(back.originalInvoiceLineId)
      if (!line) continue
      const millis = 0 - millisBack(back)
      yield {
        line,
        millis,
        beforeGstPaise: 0 - beforeGst(back),
        discountPaise: timesOver(line.discountPaise, millis, billedMillis(line)),
      }
    }
  }
}

/** What the customer of a bill still has of it, without the pieces that came back; at the end of a day, if it is named. */
export function linesKept(shop: Shop, bill: TradeBill, upTo: string = LAST_DAY): BillLine[] {
  const { id, lines } = bill
  if (!mayBeCredited(bill)) return lines
  const credited = issuedCredits(shop, id)
    .filter(({ noteDate }) => indiaDay(noteDate) <= upTo)
    .flatMap((note) => note.lines)
  return lines.flatMap((line) => {
    const back = credited.filter(({ originalInvoiceLineId }) => originalInvoiceLineId === line.id)
    const millis = back.reduce((sum, one) => sum + millisBack(one), 0)
    if (millis >= billedMillis(line)) return []
    const gone = new Set(back.flatMap(({ serialNumbers }) => serialNumbers ?? []))
    const serialNumbers = line.serialNumbers?.filter((one) => !gone.has(one.trim())) ?? null
    return { ...line, serialNumbers }
  })
}

/** Those that came back from a backup are still what customers have bought, owe and come back with. */
export const EVER_SOLD = ['ISSUED', 'OLD'] as const

const CAME_BACK = `kind = 'invoice' AND json_extract(data, '$.status') = 'OLD'`

export const OLD_BILL_INDEX = `CREATE INDEX IF NOT EXISTS bills_that_came_back
  ON records (business_id, created_at) WHERE ${CAME_BACK};`

/** Their goods left the shelves of the shop that was. */
const OLD_BILLS_OF_ITEMS = `
  SELECT records.id FROM records, json_each(data, '$.lines') AS line
  WHERE business_id = :business AND ${CAME_BACK}
    AND json_extract(line.value, '$.productId') IN (SELECT value FROM json_each(:productIds))`

/** Those of some days, the oldest first: for registers of what was sold, which have to be kept for years. */
export const oldBillsOfDays = (shop: Shop, { from, to }: Days): TradeBill[] =>
  shop
    .rows<RecordRow>(
      `SELECT * FROM records WHERE business_id = :business AND ${CAME_BACK}
         AND date(json_extract(data, '$.invoiceDate'), '+330 minutes') BETWEEN :from AND :to
       ORDER BY json_extract(data, '$.invoiceDate'), rowid`,
      { from, to },
    )
    .map((row) => saved<TradeBill>(row))

/** For what the law asks for, or a lender, whether the shop came back from a backup since or not. */
export function* billsEverSold(shop: Shop, days: Days): Generator<TradeBill> {
  yield* oldBillsOfDays(shop, days)
  yield* tradeBills(shop, days)
}

interface Bought {
  lastOn: string
  bills: number
  paise: number
}

/** What each customer bought before the shop came back from a backup. */
export const boughtBefore = (shop: Shop): Map<string, Bought> =>
  new Map(
    shop
      .rows<Bought & { contactId: string }>(
        `SELECT json_extract(data, '$.contactId') AS contactId,
           max(date(json_extract(data, '$.invoiceDate'), '+330 minutes')) AS lastOn,
           count(*) AS bills,
           sum(json_extract(data, '$.totalPaise') - coalesce(json_extract(data, '$.creditedPaise'), 0)) AS paise
         FROM records WHERE business_id = :business AND ${CAME_BACK} GROUP BY contactId`,
      )
      .map(({ contactId, ...bought }) => [contactId, bought]),
  )

/**
 * All issued bills on which something stands, or which sold some items. Of the others, which are nearly
 * all, none is read: that would hold up every till for a second.
 * @param field the name of a trade field
 */
export const billsHaving = (
  shop: Shop,
  field: string,
  productIds: readonly string[] = [],
  statuses: readonly string[] = ['ISSUED'],
): TradeBill[] =>
  shop
    .rows<RecordRow>(
      `SELECT * FROM records WHERE business_id = :business AND kind = 'invoice'
         AND (instr(data, :field) OR id IN (
           SELECT document_id FROM stock_moves WHERE business_id = :business AND type = 'SALE'
             AND product_id IN (SELECT value FROM json_each(:productIds)))
           OR id IN (${OLD_BILLS_OF_ITEMS}))
       ORDER BY created_at DESC, rowid DESC`,
      { field: `"${field}":`, productIds: JSON.stringify(productIds) },
    )
    .map((row) => saved<TradeBill>(row))
    .filter(({ status }) => statuses.includes(status))

/** Whose bill it is, as it was written. */
export const buyerOf = ({ buyerSnapshot }: TradeBill) => ({
  customer: textOf(buyerSnapshot['displayName']),
  phone: textOf(buyerSnapshot['phone']),
})

/**
 * Whom to call by now: a customer who has changed the number since would not be reached by what the bill says. A
 * stranger is known by that alone.
 */
export function buyerToday({ whole }: Shop, bill: TradeBill): ReturnType<typeof buyerOf> {
  const party = contacts(whole).find(bill.contactId)
  const isKnown = party && !isWalkInParty({ name: party.displayName, gstin: party.gstin ?? null })
  return isKnown ? { customer: party.displayName, phone: party.phone ?? null } : buyerOf(bill)
}
