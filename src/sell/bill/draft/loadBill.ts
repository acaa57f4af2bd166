/*
 * Rebuilds the editable draft of a bill from its stored record and lines. loadBill decodes the
 * bill's options, fetches customer, lines and services together, then parts the charges from the
 * sold lines. Sold lines become rows through rowOf, which leaves a field blank where the price is
 * the catalogue's or the gift is a scheme's, and keeps the stored figures beside it. Item taxes
 * are worked out after the rows, because they pair rows with lines by position.
 */
import { decodeOptions, type BillOptions } from '#/billing/billOptions'
import { indiaDay } from '#/billing/indiaDay'
import type { ServiceItem } from '#/billing/serviceItem'
import { cachedServices } from '#/billing/services'
import { TABLE_SERVICE_SAC } from '#/billing/tableService'
import { paiseToInput } from '#/billing/units'
import { eq } from '#/store/clauses'
import { invoiceLines, products } from '#/store/database'
import { goneProduct } from '#/store/records/goneProduct'
import type { Invoice } from '#/store/records/Invoice'
import type { InvoiceLine } from '#/store/records/InvoiceLine'
import type { TradeValues } from '#/trade/rules/tradeField'
import { cataloguePriceOf } from '../estimate/priceOf'
import { findLocalCustomer } from '../localFinders'
import { type BillDraft, type BillRow, type ChargeRow, EMPTY_DRAFT } from './BillDraft'
import { bpsToInput, moneyToInput, newRow, newServiceRow } from './billRow'
import type { ItemTax } from './itemTaxes'
import { shipToFormOf } from './shipTo'
import { vehiclesOn } from './vehicles'

/** A service that the shop no longer offers, as the line remembers it. */
const serviceOfLine = (id: string, line: InvoiceLine): ServiceItem => ({
  id,
  name: line.name,
  sku: null,
  sacCode: line.hsnCode || null,
  unit: line.unit || null,
  sellingPricePaise: line.unitPricePaise,
  defaultGstRateBps: line.gstRateBps,
  isGstExempt: false,
  gstRateChanges: null,
})

type ChargeLine = Pick<
  InvoiceLine,
  'name' | 'unitPricePaise' | 'gstRateBps' | 'hsnCode' | 'lineSubtotalPaise' | 'lineTotalPaise'
> & { tradeFields: Readonly<Record<string, unknown>> }

/** A charge as it was typed. */
export function chargeOf(line: ChargeLine): ChargeRow {
  const { pureAgentReceipt } = line.tradeFields
  const amount = paiseToInput(line.unitPricePaise)
  // A charge with no subtotal but a total above zero comes back as a pure agent's, and its amount
  // stands for the receipt's too. With a subtotal of 0 and a total of 50000 paise it is one; with
  // both at 0 it stays a plain charge. The rate goes from basis points to percent: 1800 becomes
  // 18.
  return {
    name: line.name,
    amount,
    rate: String(line.gstRateBps / 100),
    sac: line.hsnCode,
    ...(line.lineSubtotalPaise === 0 &&
      line.lineTotalPaise > 0 && {
        pureAgent: true,
        receiptNo: typeof pureAgentReceipt === 'string' ? pureAgentReceipt : '',
        receiptAmount: amount,
      }),
  }
}

/** Lines that are older than this flag keep the discount that they came to. */
const flatDiscountOf = (line: InvoiceLine): number =>
  line.raw.price_includes_tax === null ? line.discountPaise : line.flatDiscountPaise

async function rowOf(
  line: InvoiceLine,
  options: BillOptions,
  services: readonly ServiceItem[],
): Promise<BillRow> {
  // A line with a product is an item, even if the options note a service for its id. If the lookup
  // of the item fails, goneProduct makes one from the line, so that the bill still opens.
  const serviceId = line.productId ? undefined : options.lineServices?.[line.id]
  const made = serviceId
    ? newServiceRow(
        services.find(({ id }) => id === serviceId) ?? serviceOfLine(serviceId, line),
        line.qty,
        line.priceIncludesTax,
      )
    : newRow(
        await products.find(line.productId).catch(() => goneProduct(line)),
        line.qty,
        line.priceIncludesTax,
      )
  const unit = made.product && line.unitFactor ? line.unit : null
  // The unit has to be on the row before its price is compared below: a box set against the price
  // of one piece would look as if its price had been typed.
  const sold: BillRow = { ...made, unit, unitFactor: line.unitFactor }
  // An offer's gifts come back as the offer's, or it would be lost with the first change.
  const { schemeId } = line
  // With a scheme, freeQty tells free pieces from money off. Where it is '2', the free field stays
  // blank and stored.free holds '2'; where it is null, the discount field stays blank and
  // stored.discountPaise holds the amount.
  const isFreeGiven = schemeId !== null && line.freeQty !== null
  const isOffGiven = schemeId !== null && !isFreeGiven
  const discountPaise = flatDiscountOf(line)
  const free = line.freeQty ?? ''
  const pieces = {
    serials: line.serialNumbers.filter((serial) => typeof serial === 'string'),
    tradeFields:
      Object.keys(line.tradeFields).length > 0 ? (line.tradeFields as TradeValues) : null,
  }
  return {
    ...sold,
    inclusive: line.priceIncludesTax,
    price: line.unitPricePaise === cataloguePriceOf(sold) ? '' : paiseToInput(line.unitPricePaise),
    discount: isOffGiven ? '' : moneyToInput(discountPaise),
    pct: bpsToInput(line.discountBps),
    free: isFreeGiven ? '' : free,
    showFree: free !== '',
    refill: line.refillDays,
    ...pieces,
    vehicles: vehiclesOn(pieces),
    tableService:
      made.product && line.hsnCode === TABLE_SERVICE_SAC && made.product.hsnCode !== line.hsnCode
        ? { gstRateBps: line.gstRateBps }
        : null,
    stored: {
      pricePaise: line.unitPricePaise,
      schemeId,
      free: isFreeGiven ? free : '',
      discountPaise: isOffGiven ? discountPaise : 0,
    },
  }
}

/** What was typed on the bill for items that have no code of their own. */
const itemTaxesOf = (rows: readonly BillRow[], lines: readonly InvoiceLine[]) =>
  Object.fromEntries(
    rows.flatMap(({ product, tableService }, at): [string, ItemTax][] => {
      // Position pairs row and line, so both lists must come from the same sold lines in the same
      // order.
      const line = lines[at]
      if (!product || !line?.hsnCode || product.hsnCode || tableService) return []
      const { hsnCode, gstRateBps } = line
      // The rate that the line was billed at holds, whatever one piece costs.
      return [[product.id, { hsnCode, gstVariant: null, gstRateBps, slabs: 'null' }]]
    }),
  )

/** A bill of this phone as it was typed. */
export async function loadBill(bill: Invoice): Promise<BillDraft> {
  const options = decodeOptions(bill.billOptions)
  const [customer, lines, services] = await Promise.all([
    findLocalCustomer(bill.customerId),
    invoiceLines.query(eq('invoice_id', bill.id)).fetch(),
    cachedServices(),
  ])
  const charges = lines.filter(({ isCharge }) => isCharge)
  const sold = lines.filter(({ isCharge }) => !isCharge)
  // Promise.all keeps the order of the sold lines, which itemTaxesOf relies on. With no cached
  // services, a service row is made from what its line stored.
  const rows = await Promise.all(sold.map((line) => rowOf(line, options, services ?? [])))
  return {
    ...EMPTY_DRAFT,
    bill,
    customer,
    rows,
    options,
    descriptions: options.lineDescriptions ?? {},
    batches: options.lineBatches ?? {},
    itemTaxes: itemTaxesOf(rows, sold),
    billPct: bpsToInput(options.billDiscountBps),
    billOff: moneyToInput(options.billDiscountPaise),
    charges: charges.map(chargeOf),
    shipTo: shipToFormOf(bill.shipTo),
    dueDay: bill.dueDate === null ? '' : indiaDay(bill.dueDate),
    notes: bill.notes ?? '',
    terms: bill.terms ?? '',
    reverseCharge: bill.reverseCharge,
    coupon: options.couponCode ?? '',
    points: options.loyaltyPointsRedeem ? String(options.loyaltyPointsRedeem) : '',
  }
}
