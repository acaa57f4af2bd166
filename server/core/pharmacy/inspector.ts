/*
 * Finds medicines by name or salt, and gathers for one of them what was bought, sold and brought
 * back within the days. The rows of `boughtOf` and `soldOf` carry raw quantities, `all` and
 * `millis`, which `inspectorPage` adds up for the totals and then strips from the rows it returns.
 * Bought and sold cover the days asked for, while the stock and the batches are read without them,
 * so bought less sold need not equal what is on hand.
 */
import { indiaDay } from '#/billing/indiaDay'
import { found } from '../../frame/pages'
import { type RecordRow, saved } from '../../frame/records'
import type { Shop } from '../../frame/shop'
import { goodsMillis } from '../bills/sell'
import { vouchersOfTypes } from '../books/books'
import { valuesOf, WITH_BILLS } from '../books/heads'
import { type Days, isWithin } from '../books/voucher'
import { products } from '../items/items'
import { bills } from '../bills/bills'
import { creditNotes } from '../notes/creditNotes'
import { batchesOf } from '../stock/pieces'
import { openPurchases } from '../purchases/bills'
import { arrivalsOf } from '../purchases/goodsBack'
import type { TradeBill } from '../reports/trade/billFacts'
import { onHand, onHandOf, signedQuantity } from '../stock/stock'
import { batchesSold } from '../bills/batchesSold'
import { licenceOnBill, supplierLicenceOf } from './licences'
import { makerOf, medicines, saltOf, scheduleOf, textIn } from './medicines'

/** A screen of rows: whoever wants another medicine types its name. */
const MOST_SHOWN = 100

export function medicinesFound(shop: Shop, search: string | undefined) {
  // Read once for all items, and an item that is not in the map has nothing on hand. `total` is
  // taken before the cut: with 250 matches it says 250 beside 100 rows.
  const stock = onHand(shop)
  const all = medicines(shop)
    .filter((item) => found(search, item.name, saltOf(item)))
    .toSorted((a, b) => a.name.localeCompare(b.name))
  return {
    total: all.length,
    items: all.slice(0, MOST_SHOWN).map((item) => ({
      id: item.id,
      name: item.name,
      salt: saltOf(item),
      schedule: scheduleOf(item),
      quantityOnHand: signedQuantity(stock.get(item.id) ?? 0),
    })),
  }
}

/** What came of a medicine, in its own unit. */
function boughtOf(shop: Shop, productId: string, days: Days) {
  // A purchase counts only once it has been received, but the day that is compared is that of the
  // supplier's bill.
  return openPurchases(shop)
    .filter(({ billDate, receivedAt }) => receivedAt && isWithin(billDate, days))
    .toReversed()
    .flatMap((bill) =>
      bill.lines
        .filter((line) => line.productId === productId)
        .map((line) => {
          // The goods are counted twice, with and without the free ones, and the difference is
          // what came free: 10 paid and 2 free give `all` 12, `quantity` 10 and `freeQuantity` 2.
          const all = goodsMillis(line)
          const paid = goodsMillis({ ...line, freeQuantity: null })
          return {
            date: bill.billDate,
            supplier: bill.vendorName,
            billNo: bill.billNumber,
            supplierLicenceNo: supplierLicenceOf(shop, bill),
            batchNo: line.batchNo,
            expiry: line.batchExpDate,
            all,
            quantity: signedQuantity(paid),
            freeQuantity: signedQuantity(all - paid),
          }
        }),
    )
}

/** Whose hands a medicine went into, in its own unit; what came back stands below zero on its own day. */
function soldOf(shop: Shop, productId: string, days: Days) {
  // Sales and returns share this row. For a return the patient, the doctor and the invoice number
  // are those of the original bill; only the date is that of the credit note.
  const rowOf = (bill: TradeBill, date: string, batchNo: string | null, millis: number) => ({
    date,
    invoiceNumber: bill.invoiceNumber,
    batchNo,
    millis,
    patient: textIn((bill as { patientName?: unknown }).patientName),
    buyer: textIn(bill.buyerSnapshot['displayName']),
    doctor: textIn(bill.doctorName),
    buyerLicenceNo: licenceOnBill(shop, bill),
    quantity: signedQuantity(millis),
  })
  // `instr` looks for the id anywhere in the stored text, which only narrows down the bills. The
  // filter on `line.productId` below decides which lines count.
  const rows = shop.rows<RecordRow>(
    `${WITH_BILLS} SELECT records.* FROM bill JOIN records ON records.business_id = :business
       AND kind = 'invoice' AND records.id = bill.id
     WHERE instr(data, :productId) ORDER BY day, created_at`,
    { ...valuesOf(days), productId },
  )
  const sold = rows.flatMap((row) => {
    const bill = saved<TradeBill>(row)
    return bill.lines
      .filter((line) => line.productId === productId)
      .map((line) => {
        const batchNo = batchesSold(shop, bill, line)
        return rowOf(bill, indiaDay(bill.invoiceDate), batchNo, goodsMillis(line))
      })
  })
  // Credit notes are picked by their own day, so the bill they belong to may be older than the
  // days asked for and is fetched by its id.
  const back = vouchersOfTypes(shop, days, ['credit-note']).flatMap(({ id, day }) => {
    const note = creditNotes(shop).get(id)
    // Only lines without an amount of their own count as goods that came back.
    const lines = note.lines.filter(
      (line) => line.productId === productId && line.amountPaise === null,
    )
    if (lines.length === 0) return []
    const bill: TradeBill = bills(shop.whole).get(note.originalInvoiceId)
    return lines.map(({ originalInvoiceLineId, quantity }) => {
      const line = bill.lines.find((one) => one.id === originalInvoiceLineId)
      // The quantity comes from the note, the unit factor from the line that was sold, so that
      // both are counted in the same unit.
      const millis = goodsMillis({
        quantity,
        freeQuantity: null,
        unitFactor: line?.unitFactor ?? null,
      })
      // Below zero, so that the total nets out: 10 sold and 3 brought back come to 7.
      return rowOf(bill, day, line?.batchNo ?? null, -millis)
    })
  })
  // The sort keeps equal dates in the order they had, so on one day the sales stand before the
  // returns.
  return [...sold, ...back].toSorted((a, b) => a.date.localeCompare(b.date))
}

/** All that a drug inspector asks of one medicine. */
export function inspectorPage(shop: Shop, productId: string, days: Days) {
  const item = products(shop).get(productId)
  const purchases = boughtOf(shop, item.id, days)
  const sales = soldOf(shop, item.id, days)
  const cameOn = arrivalsOf(shop)
  // Adds the raw numbers and turns only the sum into a quantity; without rows it starts from and
  // stays at 0.
  const sumOf = (millis: readonly number[]) =>
    signedQuantity(millis.reduce((sum, one) => sum + one, 0))
  return {
    name: item.name,
    salt: saltOf(item),
    maker: makerOf(item),
    schedule: scheduleOf(item),
    hsnCode: item.hsnCode || null,
    totals: {
      bought: sumOf(purchases.map(({ all }) => all)),
      sold: sumOf(sales.map(({ millis }) => millis)),
      onHand: signedQuantity(onHandOf(shop, item.id)),
    },
    batches: batchesOf(shop, item.id).map(({ batchNo, expDate: expiry, quantityInStock }) => {
      // Item, batch number and expiry are all given to find the arrival, and the first one found
      // names the supplier. The days are not asked for here, so a batch bought before them still
      // shows where it came from; without an arrival the three fields are null.
      const bill = cameOn({ productId: item.id, batchNo, batchExpDate: expiry })[0]?.bill
      return {
        batchNo,
        expiry,
        quantityInStock,
        supplier: bill?.vendorName ?? null,
        billNo: bill?.billNumber ?? null,
        boughtOn: bill?.billDate ?? null,
      }
    }),
    purchases: purchases.map(({ all: _all, ...row }) => row),
    sales: sales.map(({ millis: _millis, ...row }) => row),
  }
}
