/*
 * Turns a shop's lists into CSV files. EXPORTS gives each kind the right it needs, its headings
 * and a function for its rows, and both routes work from that entry. The first route checks, logs
 * and counts the rows; the second checks again and builds the file. The id handed out between them
 * is just the name of the kind, so no state links the two calls.
 */
import { z } from 'zod'
import { formatAddress } from '#/billing/address'
import { indiaDay } from '#/billing/indiaDay'
import type { AccessBox } from '#/settings/team/rules/accessGrid'
import { EXPORT_KINDS, type ExportKind } from '#/settings/data/account/rules/exports'
import { bills } from '#server/core/bills/bills'
import { fitsOn } from '#server/core/bills/fitsOn'
import { counting, expenses } from '#server/core/expenses/entries'
import { leftOnBills } from '#server/core/figures/leftOnBills'
import { gstInPrice } from '#server/core/items/gstInPrice'
import { products, services } from '#server/core/items/items'
import { contacts } from '#server/core/parties/parties'
import { payments } from '#server/core/payments/payments'
import { paidBills } from '#server/core/purchases/answers'
import { purchaseBills } from '#server/core/purchases/bills'
import { paidName, supplierPayments } from '#server/core/purchases/payments'
import { type SheetCell, sheetFile } from '#server/core/sheets/writeSheet'
import { stockWorth, stockWorthRows } from '#server/core/stock/stockWorth'
import { area, type Call } from '#server/frame/area'
import { refuse } from '#server/frame/refusal'
import { may } from '#server/frame/rights'
import type { Shop } from '#server/frame/shop'

/**
 * Cells are matched to headings by position alone, so a column added to one must be added at the
 * same place in the other. `box` is needed on top of the right to export.
 */
interface Export {
  box: AccessBox
  headings: string[]
  rows: (call: Call) => SheetCell[][]
}

/**
 * Hundredths of a percent become percent: 1800 gives 18. A missing rate stays empty, while a rate
 * of 0 is written as 0.
 */
const percent = (bps: number | null | undefined): SheetCell => (bps == null ? null : bps / 100)
/**
 * Wrapped in an object to tell it apart from a plain number such as a quantity. Zero is kept as a
 * sum; only null and undefined leave the cell empty.
 */
const money = (paise: number | null | undefined): SheetCell => (paise == null ? null : { paise })
/**
 * A string passes as it is, even an empty one. Other values are written as JSON, except that null,
 * undefined, 0 and false become null.
 */
const words = (value: unknown): string | null =>
  typeof value === 'string' ? value : value ? JSON.stringify(value) : null
const buyer = ({ buyerSnapshot }: { buyerSnapshot: Record<string, unknown> }) =>
  words(buyerSnapshot['displayName'])

/**
 * The full time stays beside the cells so that money in and money out can be sorted together
 * before it is cut down to a day.
 */
interface MoneyRow {
  at: string
  cells: SheetCell[]
}

/**
 * Gives a row for each payment and one more for each refund that was not earned. A payment of
 * 500.00 with 120.00 given back shows 500.00 under Received and, in its own row, 120.00 under
 * Paid, so neither sum is netted.
 */
function moneyIn(shop: Shop): MoneyRow[] {
  const names = new Map(
    contacts(shop)
      .list()
      .map(({ id, displayName }) => [id, displayName]),
  )
  return payments(shop)
    .list()
    .flatMap(({ receivedAt: at, source, reference, status, refunds, ...payment }) => {
      // A payment without a contact, or with one that is not in the list, falls back on the
      // payer's name it carries itself.
      const party = names.get(payment.contactId ?? '') ?? payment.payerName
      // One payment can settle several bills, whose numbers then share a cell with commas between.
      // The refund rows repeat them.
      const on = payment.allocations.map(({ invoice }) => invoice.invoiceNumber ?? '').join(', ')
      const row = {
        at,
        cells: [party, money(payment.amountPaise), null, source, reference, on, status],
      }
      // What the shop kept of a deposit was not given.
      const given = refunds
        .filter(({ isEarned }) => !isEarned)
        .map((refund) => ({
          at: refund.createdAt,
          cells: [
            party,
            null,
            money(refund.amountPaise),
            refund.source ?? source,
            refund.reference,
            on,
            'REFUND',
          ],
        }))
      return [row, ...given]
    })
}

/**
 * Lists payments to suppliers in the same cell order as moneyIn, which the shared headings rely
 * on. Entries marked restOf are left out.
 */
const moneyOut = (shop: Shop): MoneyRow[] => {
  const bought = new Map(
    purchaseBills(shop)
      .list()
      .map((bill) => [bill.id, bill]),
  )
  return supplierPayments(shop)
    .list()
    .filter(({ restOf }) => !restOf)
    .map((payment) => {
      const { paidAt: at, billId, amountPaise, mode, reference, voidedAt } = payment
      const bill = billId ? bought.get(billId) : null
      // The name on the bill comes first; paidName is asked when there is no bill or it names no
      // supplier.
      const [name, number] = [bill?.vendorName ?? paidName(shop, payment), bill?.billNumber ?? null]
      // A negative amount is money that came back, so -5000 paise reads 50.00 under Received. The
      // sign is dropped because the column already tells the direction.
      const sums = amountPaise < 0 ? [money(-amountPaise), null] : [null, money(amountPaise)]
      // Voiding is tested first: a cancelled refund says CANCELLED, though its sum stays in the
      // Received column.
      const status = voidedAt ? 'CANCELLED' : amountPaise < 0 ? 'REFUND' : 'PAID'
      return { at, cells: [name, ...sums, mode, reference, number, status] }
    })
}

/** Each list as people read it; whoever may not see a list on a screen does not get it as a file. */
const EXPORTS: Readonly<Record<ExportKind, Export>> = {
  contacts: {
    box: 'contacts.read',
    headings: ['Name', 'Type', 'Phone', 'E-mail', 'GSTIN', 'State', 'Address', 'Active'],
    rows: ({ shop }) =>
      contacts(shop)
        .list()
        .map((party) => [
          party.displayName,
          party.type ?? null,
          party.phone ?? null,
          party.email ?? null,
          party.gstin ?? null,
          party.stateCode ?? null,
          formatAddress(party.billingAddress),
          party.isActive ? 'Yes' : 'No',
        ]),
  },
  products: {
    box: 'catalog.read',
    headings: ['Name', 'HSN', 'Unit', 'Price', 'Price includes GST', 'GST %', 'SKU', 'Barcode'],
    // gstInPrice is called once for the shop, and the function it returns is then asked about each
    // item.
    rows: ({ shop }) => {
      const isInPrice = gstInPrice(shop)
      return products(shop)
        .list({ where: { isActive: true } })
        .map((item) => [
          item.name,
          item.hsnCode ?? null,
          item.unit ?? null,
          money(item.sellingPricePaise),
          isInPrice(item) ? 'Yes' : 'No',
          percent(item.defaultGstRateBps),
          item.sku ?? null,
          item.barcode ?? null,
        ])
    },
  },
  service_items: {
    box: 'catalog.read',
    headings: ['Name', 'SAC', 'Price', 'GST %'],
    rows: ({ shop }) =>
      services(shop)
        .list({ where: { isActive: true } })
        .map(({ name, sacCode, sellingPricePaise, defaultGstRateBps }) => [
          name,
          sacCode,
          money(sellingPricePaise),
          percent(defaultGstRateBps),
        ]),
  },
  invoices: {
    box: 'billing.read',
    headings: [
      'Number',
      'Date',
      'Customer',
      'Taxable',
      'GST',
      'Total',
      'Paid',
      'Still owed',
      'Status',
    ],
    rows: ({ shop }) => {
      const all = bills(shop).list()
      // Needs all the bills at once, so it is set up before the loop and not for each bill.
      const leftOn = leftOnBills(shop, all)
      return all.map((bill) => {
        // Money on account pays bills, too, and may be what was paid on another one beyond what that comes to.
        const leftPaise = leftOn(bill)
        // Paid is worked out backwards from what is left. With 300.00 in paidPaise, 700.00 from
        // fitsOn and 200.00 left, it reads 300 + 700 - 200 = 800.00.
        return [
          bill.invoiceNumber,
          indiaDay(bill.invoiceDate),
          buyer(bill),
          money(bill.taxableAmountPaise),
          money(bill.totalTaxPaise),
          money(bill.totalPaise),
          money(bill.paidPaise + fitsOn(bill) - leftPaise),
          money(leftPaise),
          bill.status,
        ]
      })
    },
  },
  payments: {
    box: 'payments.read',
    headings: ['Date', 'Party', 'Received', 'Paid', 'How', 'Reference', 'Bills', 'Status'],
    // Payments to suppliers need a right of their own; without it they are left out, and the rest
    // of the file is the same. Sorting goes by the full time, before indiaDay drops the hour, and
    // at equal times money in stays ahead of money out.
    rows: ({ shop, can }) =>
      [...moneyIn(shop), ...(can('purchases.read') ? moneyOut(shop) : [])]
        .toSorted((a, b) => a.at.localeCompare(b.at))
        .map(({ at, cells }) => [indiaDay(at), ...cells]),
  },
  invoice_lines: {
    box: 'billing.read',
    headings: ['Number', 'Date', 'Item', 'HSN', 'Quantity', 'Unit', 'Price', 'GST %', 'Total'],
    // A bill with three lines gives three rows that repeat its number and date, and a bill without
    // lines gives none. An empty description counts as missing, so the source name takes its
    // place.
    rows: ({ shop }) =>
      bills(shop)
        .list()
        .flatMap((bill) =>
          bill.lines.map((line) => [
            bill.invoiceNumber,
            indiaDay(bill.invoiceDate),
            line.description || line.sourceName,
            line.hsnCode,
            line.quantity,
            line.unit,
            money(line.unitPricePaise),
            percent(line.gstRateBps),
            money(line.lineTotalPaise),
          ]),
        ),
  },
  purchases: {
    box: 'purchases.read',
    headings: ['Number', 'Date', 'Supplier', 'GSTIN', 'GST', 'Total', 'Still to pay'],
    rows: ({ shop }) =>
      paidBills(shop).map((bill) => [
        bill.billNumber,
        indiaDay(bill.billDate),
        bill.vendorName,
        bill.vendorGstin,
        money(bill.inputGstPaise),
        money(bill.totalPaise),
        money(bill.payablePaise),
      ]),
  },
  expenses: {
    box: 'finance.read',
    headings: ['Date', 'Category', 'Paid to', 'GSTIN', 'Amount', 'GST', 'Total', 'How'],
    // Turns the order of the entries around on a copy, so the list that counting gave is left as
    // it was.
    rows: ({ shop }) =>
      counting(expenses(shop))
        .toReversed()
        .map((spent) => [
          spent.day,
          spent.category,
          spent.partyName,
          spent.vendorGstin,
          money(spent.taxablePaise),
          money(spent.gstPaise),
          money(spent.totalPaise),
          spent.mode,
        ]),
  },
  stock: {
    box: 'inventory.read',
    headings: ['Item', 'Quantity', 'Unit', 'Value'],
    // Quantities are open to whoever sees the stock, but their worth takes the right to reports.
    // Without it the cell is empty and the column stays, so the headings still fit.
    rows: ({ shop, can }) =>
      stockWorthRows(stockWorth(shop, { basis: 'purchase', withGst: false }).valued).map((row) => [
        row.name,
        row.quantity,
        row.unit ?? null,
        can('reports.read') ? money(row.stockValuePaise) : null,
      ]),
  },
}

/**
 * The download takes its id straight from the path. Looking only at own keys makes a word like
 * "constructor" a 404, where a plain lookup would find something inherited.
 */
const exportOf = (id: string): Export =>
  Object.hasOwn(EXPORTS, id)
    ? EXPORTS[id as ExportKind]
    : refuse(404, 'NOT_FOUND', 'Export not found')

export const answers = area({
  answers: {
    'POST /data/exports': may('data.export', (call) => {
      const { entity } = call.body(
        z.object({ entity: z.enum(EXPORT_KINDS), format: z.literal('csv') }),
      )
      const { box, rows } = exportOf(entity)
      // The right to export does not open a list by itself; the right to see that list is asked
      // for as well.
      call.may(box)
      call.log({ type: 'DATA_EXPORTED', summary: 'took a copy of the shop’s data' })
      // Nothing is kept: the file is made when it is fetched.
      return { id: entity, rowCount: rows({ ...call, shop: call.shop.seen }).length }
    }),
    'GET /data/exports/{id}/download': may('data.export', (call) => {
      // Checked again because a download can be asked for directly, with no export made first.
      const { box, headings, rows } = exportOf(call.params.id)
      call.may(box)
      return sheetFile(call.params.id, [headings, ...rows(call)], 'csv')
    }),
  },

  deeds: {
    'took a copy of the shop’s data': ['POST /data/exports'],
  },
})
