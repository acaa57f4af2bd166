/*
 * Checks the shape of a purchase bill as it is sent in, and works out its sums from quantities,
 * prices and rates. The input carries no totals, so those on the bill come from here alone. Each
 * line is priced first; then freight, TCS and round-off join the total, and the GST is split by
 * heads according to the state the goods came from. Nothing is stored here: the caller gets the
 * priced bill and adds where and when it was received, and its status.
 */
import { randomUUID } from 'node:crypto'
import { z } from 'zod'
import { computeLine } from '#/billing/computeLine'
import { addDays } from '#/billing/lawDays'
import { taxWithin } from '#/billing/purchaseLine'
import { estimateTaxPaise, qtyToMillis } from '#/billing/units'
import { anyDay, bps, day, paise, quantity, text } from '../../frame/input'
import { refuse } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'
import { businessOf } from '../business/business'
import { checkTotal } from '../documents/checkTotal'
import { contacts } from '../parties/parties'
import { products } from '../items/items'
import { gramsOfPiece } from '../jewellery/ornamentPrices'
import { taxHeads } from '../rates/taxHeads'
import type { PurchaseBill, PurchaseLine } from './bills'
import { checkCharged } from '../projects/projects'

const tradeFields = z.record(z.string(), z.unknown()).nullish()
/**
 * Left out and null both come out as null, so later code has one kind of "none" to test. An empty
 * string stays empty where the shape lets it through.
 */
const orNull = <Shape extends z.ZodType>(shape: Shape) =>
  shape.nullish().transform((given) => given ?? null)

const line = z.object({
  description: text(300),
  hsnCode: orNull(z.string().max(8)),
  quantity,
  unit: orNull(text(20)),
  unitFactor: orNull(
    z.string().regex(/^\d{1,9}(\.\d{1,6})?$/, 'Type how much one pack holds, like 12.'),
  ),
  unitCostPaise: paise,
  gstRateBps: bps,
  productId: orNull(z.string()),
  batchNo: orNull(z.string().trim().max(60)),
  batchExpDate: orNull(anyDay),
  batchMfgDate: orNull(anyDay),
  discountBps: bps.default(0),
  discountPaise: paise.default(0),
  freeQuantity: orNull(quantity),
  mrpPaise: orNull(paise),
  ptrPaise: orNull(paise),
  ptsPaise: orNull(paise),
  schemeText: orNull(z.string().max(120)),
  tradeFields,
})

/**
 * The round-off stays below one rupee either way. What was paid at once is checked here too, but
 * pricedPurchase leaves it out of the bill, so the caller has to book it.
 */
export const purchaseInput = z.object({
  billDate: anyDay,
  vendorName: text(200),
  contactId: orNull(z.string()),
  vendorGstin: orNull(z.string().trim().max(15)),
  billNumber: orNull(z.string().trim().max(60)),
  lines: z.array(line).min(1, 'Add what was bought.').max(500),
  dueDate: orNull(anyDay),
  purchaseOrderId: orNull(z.string()),
  contractProjectId: orNull(z.string()),
  reverseCharge: z.boolean().default(false),
  rcmCategory: orNull(z.string().max(60)),
  rcmPriceIncludesGst: z.boolean().default(false),
  tcsPaise: paise.default(0),
  itcDecision: orNull(z.enum(['ALLOW', 'BLOCK'])),
  itcClause: orNull(z.string().max(40)),
  freightPaise: paise.default(0),
  freightGstRateBps: bps.default(0),
  roundOffPaise: z.int().min(-99).max(99).default(0),
  cashDiscountBps: bps.default(0),
  tradeFields,
  notes: orNull(z.string().max(2000)),
  paidPaise: paise.default(0),
  paymentMode: z.enum(['CASH', 'UPI', 'BANK', 'CHEQUE', 'CARD', 'OTHER']).default('CASH'),
  paymentBankAccountId: orNull(z.string()),
  /** Older phones send none, and mean today. */
  paidOn: orNull(day),
})

export type PurchaseInput = z.output<typeof purchaseInput>

/**
 * Takes the line by its index, which must lie within input.lines; the line number is that index
 * plus one.
 */
function priced(shop: Shop, input: PurchaseInput, at: number): PurchaseLine {
  const sent = input.lines[at]!
  const qtyMillis = qtyToMillis(sent.quantity)
  if (!qtyMillis) return refuse(422, 'NO_QUANTITY', 'How much was bought must be more than 0.')
  const item = sent.productId ? products(shop).get(sent.productId) : null
  const { unitCostPaise, gstRateBps, discountBps, discountPaise } = sent
  const amounts = computeLine({
    qtyMillis,
    unitPricePaise: unitCostPaise,
    gstRateBps,
    discountBps,
    discountPaise,
  })
  // Where the price already holds the GST, the tax is split out of it instead of being put on top.
  // The total below still uses the amount before that split, as the supplier gets the full price.
  const { taxablePaise, taxPaise } =
    input.reverseCharge && input.rcmPriceIncludesGst
      ? taxWithin(amounts.taxablePaise, gstRateBps)
      : amounts
  return {
    ...sent,
    id: randomUUID(),
    lineNumber: at + 1,
    unitFactor: sent.unitFactor ?? (item && gramsOfPiece(item, sent.tradeFields)),
    tradeFields: sent.tradeFields ?? null,
    taxablePaise,
    taxPaise,
    // Under reverse charge the supplier gets the price alone.
    totalPaise: amounts.taxablePaise + (input.reverseCharge ? 0 : amounts.taxPaise),
  }
}

/** As the tax office writes whatever is no part of India: what comes from there bears IGST alone. */
const ABROAD = '96'

/** The state that goods came from: by the supplier's GSTIN, else by their address, else this one. */
export function supplierState(
  shop: Shop,
  {
    vendorGstin,
    contactId,
    rcmCategory,
  }: Pick<PurchaseBill, 'vendorGstin' | 'contactId' | 'rcmCategory'>,
): string {
  // Comes before GSTIN and address, so neither can turn an imported service into a supply from
  // within India.
  if (rcmCategory === 'IMPORT_SERVICE') return ABROAD
  const own = businessOf(shop).stateCode
  const ofParty = contactId ? contacts(shop).get(contactId).stateCode : null
  // The first two characters of a GSTIN are its state code. An empty result has to fall through to
  // the address, which ?? would not do.
  return (vendorGstin ?? '').slice(0, 2) || ofParty || own
}

/** The GST on a bill by its heads, which go by where it came from. */
export const taxesOn = (
  shop: Shop,
  bill: Pick<
    PurchaseBill,
    'lines' | 'freightPaise' | 'freightGstRateBps' | 'vendorGstin' | 'contactId' | 'rcmCategory'
  >,
): PurchaseBill['taxes'] =>
  taxHeads(shop, supplierState(shop, bill), [
    ...bill.lines.map(({ taxPaise }) => taxPaise),
    estimateTaxPaise(bill.freightPaise, bill.freightGstRateBps),
  ])

/** The day until which a supplier gives credit on a bill, as it was agreed; null where nothing was. */
export function agreedDay(
  shop: Shop,
  { contactId, billDate }: Pick<PurchaseBill, 'contactId' | 'billDate'>,
): string | null {
  // Terms of 0 days are an agreement too, and make the bill due on its own day; only a missing
  // value means none.
  const days = contactId ? contacts(shop).get(contactId).paymentTermsDays : null
  return days == null ? null : addDays(billDate, days)
}

/** A bill as its paper has it: worked out here from its lines, by the arithmetic of the form. */
export function pricedPurchase(
  shop: Shop,
  input: PurchaseInput,
): Omit<PurchaseBill, 'receivedAt' | 'godownId' | 'status' | 'withdrawReason'> {
  checkCharged(shop, input.contractProjectId)
  const lines = input.lines.map((_, at) => priced(shop, input, at))
  const { freightPaise, freightGstRateBps, tcsPaise, roundOffPaise, reverseCharge } = input
  const freightGstPaise = estimateTaxPaise(freightPaise, freightGstRateBps)
  // The sum starts from the GST on freight, so that is counted even under reverse charge, where it
  // is owed but not paid to the supplier.
  const taxPaise = lines.reduce((sum, line) => sum + line.taxPaise, freightGstPaise)
  // A line of 10000 paise at 18% with freight of 1000 at 18% comes to 11800 + 1000 + 180 = 12980.
  // Under reverse charge it is 10000 + 1000 = 11000, and the 1980 of GST stands apart.
  const totalPaise =
    lines.reduce((sum, one) => sum + one.totalPaise, freightPaise + tcsPaise + roundOffPaise) +
    (reverseCharge ? 0 : freightGstPaise)
  checkTotal(totalPaise)
  const { vendorName, contactId, billNumber, billDate } = input
  // Whoever names a known supplier need not copy the number.
  const known = contactId ? contacts(shop).get(contactId).gstin : null
  // A typed GSTIN goes before the one on record, and an empty one counts as none. The tax heads
  // below are given this result, not the raw input, so they match the GSTIN kept on the bill.
  const vendorGstin = input.vendorGstin || known || null
  const { rcmCategory, cashDiscountBps, itcDecision, itcClause, purchaseOrderId } = input
  // Subtotal, input GST, TCS and round-off add up to the total. In the example above the subtotal
  // is 11000 either way: line tax is taken off only where the line totals hold it. A blocked
  // credit without a clause is marked 'owner'.
  return {
    vendorName,
    contactId,
    vendorGstin,
    billNumber,
    billDate,
    dueDate: input.dueDate ?? agreedDay(shop, input),
    lines,
    subtotalPaise: lines.reduce(
      (sum, one) => sum + one.totalPaise - (reverseCharge ? 0 : one.taxPaise),
      freightPaise,
    ),
    inputGstPaise: reverseCharge ? 0 : taxPaise,
    reverseChargeGstPaise: reverseCharge ? taxPaise : 0,
    taxes: taxesOn(shop, { ...input, vendorGstin, lines }),
    freightPaise,
    freightGstRateBps,
    tcsPaise,
    roundOffPaise,
    totalPaise,
    reverseCharge,
    rcmCategory,
    cashDiscountBps,
    itcDecision,
    purchaseOrderId,
    itcBlockedClause: itcDecision === 'BLOCK' ? (itcClause ?? 'owner') : null,
    contractProjectId: input.contractProjectId,
    tradeFields: input.tradeFields ?? null,
    notes: input.notes,
  }
}
