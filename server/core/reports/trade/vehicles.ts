/*
 * Builds the reports on vehicles: what stands in the shop and for how long, what was sold, what
 * each vehicle earned and who lent for it. The two stock reports read the serial units, while the
 * other three work from bills, the margin from credit notes as well. Where only counts matter,
 * Groups gathers them by model; the others make a row for each vehicle or bill. All of them end in
 * table, which adds up the columns named in sums.
 */
import { indiaDay } from '#/billing/indiaDay'
import { daysBetween } from '#/billing/lawDays'
import { timesOver } from '#/billing/rounding'
import { rupeesTextToPaise } from '#/sell/issued/detail/rules/oldItem'
import type { Shop } from '#server/frame/shop'
import type { BillLine } from '../../bills/price'
import { vouchersOfTypes } from '../../books/books'
import { type Days, isWithin } from '../../books/voucher'
import { deals } from '../../deals/deals'
import { costsOf } from '../../figures/costs'
import { type CreditLine, creditNotes } from '../../notes/creditNotes'
import { costSecondHand } from '../../registers/paidSecondHand'
import { pieceCosts, serials } from '../../stock/pieces'
import { serialUnits } from '../../stock/serialUnits'
import { signedMillis } from '../../stock/stock'
import {
  beforeGst,
  billsEverSold,
  buyerOf,
  chassisOn,
  fieldOf,
  linesKept,
  piecesSold,
  tradeBills,
} from './billFacts'
import { Groups, type Report, type Row, table } from './table'

/** Vehicles are pieces with a number of their own: that of their chassis. */
const vehicles = (shop: Shop) => serialUnits(shop, serials(shop).list())

export const vehicleStock: Report = (shop, { days }) => {
  const groups = new Groups('model', 'colour')
  for (const { product, colour, status, events } of vehicles(shop)) {
    // The last event is taken for the sale, so a sold unit counts only if the Indian day of that
    // event lies in the asked days. Units in stock count whatever the days are.
    const wasSold = status === 'SOLD' && isWithin(indiaDay(events.at(-1)?.at), days)
    if (status !== 'IN_STOCK' && !wasSold) continue
    // A unit adds one to exactly one of the two columns. Two standing and one sold of the same
    // model and colour give a single row with pieces 2 and soldPieces 1.
    const soldPieces = wasSold ? 1 : 0
    groups.add({ model: product.name, colour, soldPieces, pieces: 1 - soldPieces })
  }
  return table({
    columns: ['model', 'colour', 'pieces', 'soldPieces'],
    rows: groups.rows('pieces'),
    sums: ['pieces', 'soldPieces'],
  })
}

export const dealerStock: Report = (shop) => {
  const today = indiaDay(shop.db.now())
  const rows = vehicles(shop)
    .filter(({ status }) => status === 'IN_STOCK')
    .map(({ serialNo, product, colour, engineNo, keyNo, receivedAt }) => {
      const cameOn = indiaDay(receivedAt)
      return {
        chassisNo: serialNo,
        model: product.name,
        colour,
        engineNo,
        keyNo,
        cameOn,
        days: daysBetween(cameOn, today),
      }
    })
  // The longest standing come first. Where no number of days is known, the unit sorts as 0 days,
  // though its own cell stays empty.
  return table({
    columns: ['chassisNo', 'model', 'colour', 'engineNo', 'keyNo', 'cameOn', 'days'],
    rows: rows.toSorted((a, b) => (b.days ?? 0) - (a.days ?? 0)),
  })
}

export const vehicleSales: Report = (shop, { days }) => {
  const groups = new Groups('model')
  for (const { line, millis } of piecesSold(shop, days)) {
    // A line without a chassis number is no vehicle. Pieces come in thousandths, so 2000 adds 2 to
    // its model.
    if (millis === 0 || chassisOn(line).length === 0) continue
    groups.add({ model: line.sourceName, soldPieces: millis / 1000 })
  }
  return table({
    columns: ['model', 'soldPieces'],
    rows: groups.rows('soldPieces'),
    sums: ['soldPieces'],
  })
}

/**
 * A bill or a credit note in one shape, so that chassisMargin can treat both alike. Price and cost
 * are both multiplied by the sign: a vehicle sold and taken back at the same figures adds up to
 * nothing.
 */
interface Document {
  documentId: string
  day: string
  number: string | null
  lines: readonly (BillLine | CreditLine)[]
  /** Below zero for what came back. */
  sign: 1 | -1
}

/**
 * Bills come first and credit notes after them, and the rows of the margin report keep that order.
 */
function* documentsOf(shop: Shop, days: Days): Generator<Document> {
  for (const { id, invoiceDate, invoiceNumber: number, lines } of tradeBills(shop, days)) {
    yield { documentId: id, day: indiaDay(invoiceDate), number, lines, sign: 1 }
  }
  for (const { id, day, number } of vouchersOfTypes(shop, days, ['credit-note'])) {
    yield { documentId: id, day, number, lines: creditNotes(shop).get(id).lines, sign: -1 }
  }
}

/**
 * What each vehicle brought: by the price that was paid for it, which its bill or the register of used ones may name,
 * and else by the purchase that brought it. The average of its kind says little of one vehicle. One that came back
 * is taken off again: it may be sold a second time.
 */
export const chassisMargin: Report = (shop, { days }) => {
  // Each of these is prepared once for the shop and gives back a function, which the loops below
  // call for single vehicles.
  const [costOf, pieceCost, usedCost] = [costsOf(shop), pieceCosts(shop), costSecondHand(shop)]
  const rows: Row[] = []
  for (const { documentId, day, number, lines, sign } of documentsOf(shop, days)) {
    for (const line of lines) {
      // A note that corrects the rate of GST brings nothing back.
      if (signedMillis(line.quantity) === 0) continue
      const own = rupeesTextToPaise(fieldOf(line, 'vMarginCostRs'))
      const { productId } = line
      const numbers = chassisOn(line)
      // The price before GST of the first so many vehicles on the line. Subtracting neighbouring
      // shares makes the parts add up to the line exactly: 100 paise over 3 vehicles, rounded to
      // the nearest, run 33, 67, 100 and give 33, 34 and 33. Without numbers the loop does not
      // run, so nothing is divided by zero.
      const upTo = (count: number) => timesOver(beforeGst(line), count, numbers.length)
      for (const [at, chassisNo] of numbers.entries()) {
        // The order matters, from what is known of this one vehicle to what is known of its item.
        // Only null or undefined moves on to the next source; a cost of 0 ends the search.
        const paid =
          own ??
          usedCost({ documentId, productId, numbers: [chassisNo], day, millis: 1000 }) ??
          (productId
            ? (pieceCost({ productId, serialNo: chassisNo }, day) ?? costOf(productId, day, 1000))
            : null)
        // An unknown cost stays null, and the profit with it. The totals count null as 0, so such
        // a sale raises the total of beforeGstPaise but not that of profitPaise.
        const costPaise = paid === null ? null : sign * paid
        const beforeGstPaise = sign * (upTo(at + 1) - upTo(at))
        rows.push({
          chassisNo,
          model: line.sourceName,
          day,
          number,
          beforeGstPaise,
          costPaise,
          profitPaise: costPaise === null ? null : beforeGstPaise - costPaise,
        })
      }
    }
  }
  return table({
    columns: [
      ...(['chassisNo', 'model', 'day', 'number'] as const),
      ...(['beforeGstPaise', 'costPaise', 'profitPaise'] as const),
    ],
    rows,
    sums: ['beforeGstPaise', 'costPaise', 'profitPaise'],
  })
}

/** Who lends for a vehicle stands on its booking, if not on the bill. */
export const hypothecationRegister: Report = (shop, { days }) => {
  // Keyed by the id of the bill. A booking that has a loan but no financer gives an empty name,
  // which counts as no lender below.
  const lenders = new Map(
    deals(shop.whole)
      .list()
      .flatMap(({ stage, invoiceId, loanPaise, financer }) =>
        invoiceId && loanPaise > 0 && stage !== 'CANCELLED' ? [[invoiceId, financer ?? '']] : [],
      ),
  )
  const rows: Row[] = []
  for (const bill of billsEverSold(shop, days)) {
    const financer = fieldOf(bill, 'hypothecation') || lenders.get(bill.id)
    // Without a financer the kept lines are not even looked up, and the empty list makes the next
    // check skip the bill.
    const kept = financer ? linesKept(shop, bill) : []
    // What was credited comes off: a bill of 100000 paise with 40000 credited shows 60000.
    const amountPaise = bill.totalPaise - bill.creditedPaise
    // A lender has no hold on a vehicle that the shop has back.
    if (kept.length === 0 || amountPaise <= 0) continue
    const chassis = kept.flatMap(chassisOn)
    rows.push({
      ...buyerOf(bill),
      financer,
      chassisNo: chassis.join(', '),
      day: indiaDay(bill.invoiceDate),
      number: bill.invoiceNumber,
      amountPaise,
    })
  }
  return table({
    columns: ['financer', 'customer', 'phone', 'day', 'number', 'chassisNo', 'amountPaise'],
    rows,
  })
}
