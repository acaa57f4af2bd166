/*
 * Turns a stored bill and its lines into the body that the server takes, or says why it cannot go
 * yet. The buyer and the goods are looked up first, because the body must name them by server id.
 * A refused or missing record gives blocked and one not yet sent gives waitsFor; otherwise goods,
 * services and charges are mapped and returned with a text of the bill's content.
 */
import { decodeOptions, type BillOptions } from '#/billing/billOptions'
import type { BillCharge } from '#/billing/billCharge'
import { invoiceBody, knowsTradeFields, type InvoiceBody } from '#/billing/invoiceBody'
import { placeOfSupplyFor } from '#/billing/placeOfSupply'
import { storedLinePayload, storedServiceId } from '#/billing/storedLine'
import { textOf } from '#/billing/textOf'
import { trf, tr } from '#/i18n/tr'
import { isRecord } from '#/net/isRecord'
import { HELPER_FIELDS } from '#/trade/rules/helperFields'
import { eq } from '../clauses'
import { invoiceLines } from '../database'
import type { Customer } from '../records/Customer'
import type { Invoice } from '../records/Invoice'
import type { InvoiceLine } from '../records/InvoiceLine'
import type { Product } from '../records/Product'
import { businessStateCode, heldBusiness } from './business'
import { ITEM_REFUSED, PARTY_REFUSED } from './heldWords'
import { itemsNamed, partyNamed } from './lookUp'
import { holdsBillsBack } from './marks'
import { contentOf } from '../content'

/** A bill as it goes out, or why it does not. */
export type BillToSend =
  | { body: InvoiceBody; content: string }
  /** Something that it names was refused. */
  | { blocked: string }
  /** Something that it names is not on the server yet. */
  | { waitsFor: string }

/** What a bill says with all its lines. A rewritten bill has new lines, each with an id of its own. */
export const billContent = (bill: Invoice, lines: readonly InvoiceLine[]): string =>
  JSON.stringify([contentOf('invoices', bill.raw), lines.map(({ id }) => id)])

/**
 * An empty name also becomes the word for unknown.
 */
const quoted = (name: string | null | undefined): string => `"${name || tr('unknown')}"`

/** An expense paid for the buyer: it reaches the total without being taxed. */
const isPureAgent = (line: InvoiceLine): boolean =>
  line.lineSubtotalPaise === 0 && line.lineTotalPaise > 0

/**
 * With a subtotal of 0 and a total of 5000 a charge goes out as pure agent, along with its
 * receipt. With a subtotal of 5000 it is an ordinary taxed charge.
 */
function chargeOf(line: InvoiceLine): BillCharge {
  const charge = {
    name: line.name,
    amountPaise: line.unitPricePaise,
    gstRateBps: line.gstRateBps,
    sacCode: line.hsnCode,
  }
  if (!isPureAgent(line)) return charge
  const receipt = line.tradeFields['pureAgentReceipt']
  return {
    ...charge,
    pureAgent: true,
    receiptNo: textOf(receipt),
    receiptAmountPaise: line.unitPricePaise,
  }
}

/**
 * Order matters: refusals of the buyer and then of the goods come before any waiting, so a bill
 * with one refused and one unsent item is reported as blocked. Null means that the bill can go.
 */
function problemOf(
  party: Customer | null,
  goods: readonly { line: InvoiceLine; item: Product | null }[],
): Exclude<BillToSend, { body: InvoiceBody }> | null {
  const missing = tr('record missing')
  // A record that is not on this phone counts as refused, with "record missing" as the reason.
  if (!party || holdsBillsBack(party)) {
    const reason = party?.syncError ?? missing
    return { blocked: trf(PARTY_REFUSED, quoted(party?.name), reason) }
  }
  const refused = goods.find(({ item }) => !item || holdsBillsBack(item))
  if (refused) {
    const name = quoted(refused.item?.name || refused.line.name)
    const reason = refused.item?.syncError ?? missing
    return { blocked: trf(ITEM_REFUSED, name, reason) }
  }
  if (!party.serverId) return { waitsFor: `customer "${party.name}"` }
  const unsent = goods.find(({ item }) => !item?.serverId)
  return unsent ? { waitsFor: `item "${unsent.item?.name || 'unknown'}"` } : null
}

/** Whoever was picked before he reached the server would earn nothing there under this phone's id. */
async function withHelpers(options: BillOptions): Promise<BillOptions> {
  if (!options.tradeFields) return options
  // A copy, so that the decoded options of the caller stay as they were.
  const tradeFields = { ...options.tradeFields }
  for (const field of HELPER_FIELDS) {
    const id = textOf(tradeFields[field])
    // Someone who is unknown here, or has no server id yet, keeps the id that was picked.
    if (id) tradeFields[field] = (await partyNamed(id))?.serverId ?? id
  }
  return { ...options, tradeFields }
}

export async function billToSend(bill: Invoice): Promise<BillToSend> {
  const lines = await invoiceLines.query(eq('invoice_id', bill.id)).fetchSaved()
  const options = decodeOptions(bill.billOptions)
  const sold = lines.filter((line) => !line.isCharge)
  // Services have no item record to wait for. Counted among the goods, they would block the bill
  // as missing items.
  const isService = (line: InvoiceLine) => storedServiceId(line, options) !== null
  // Lines without a product id add nothing to the lookup.
  const [party, itemOf] = await Promise.all([
    partyNamed(bill.customerId),
    itemsNamed(sold.flatMap(({ productId }) => productId || [])),
  ])
  const goods = sold
    .filter((line) => !isService(line))
    .map((line) => ({ line, item: itemOf(line.productId) }))
  const problem = problemOf(party, goods)
  // A buyer without a server id has already been caught by problemOf; the second test lets the
  // type checker rely on it below.
  if (problem || !party?.serverId) return problem ?? { waitsFor: 'customer' }

  // For a shop that does not know trade fields they are left out of both the options and the
  // lines.
  const sendsTradeFields = knowsTradeFields(heldBusiness())
  const { tradeFields: _, ...plainOptions } = options
  const sentOptions = sendsTradeFields ? await withHelpers(options) : plainOptions
  // A place of supply stored on the bill wins. An empty one is worked out from the buyer's GSTIN
  // and state and the shop's state.
  const body = invoiceBody({
    contactId: party.serverId,
    invoiceDate: bill.invoiceDate,
    dueDate: bill.dueDate,
    placeOfSupplyStateCode:
      bill.placeOfSupply ||
      placeOfSupplyFor(party.gstin, businessStateCode() ?? '', party.stateCode),
    notes: bill.notes,
    terms: bill.terms,
    reverseCharge: bill.reverseCharge,
    shipTo: isRecord(bill.shipTo) ? bill.shipTo : null,
    lines: sold.flatMap((line) => {
      // A line for which no payload can be made is left out of the body.
      const payload = storedLinePayload(asStored(line), itemOf(line.productId), options)
      if (!payload) return []
      return [{ ...payload, ...(sendsTradeFields ? { tradeFields: line.tradeFields } : {}) }]
    }),
    options: sentOptions,
    charges: lines.filter((line) => line.isCharge).map(chargeOf),
  })
  // The coupon may have been changed or ended since: its customer has the paper.
  if (options.offline && options.offersPaise) body.offersPaise = options.offersPaise
  // Its goods may lack what the shop has to name on a bill by now.
  if (options.soldBy) body.soldBy = options.soldBy
  // Uses the same fetched lines as the body, charges included, so both describe one state of the
  // bill.
  return { body, content: billContent(bill, lines) }
}

/**
 * The getter priceIncludesTax reads an unset value as false, so inclusiveUnknown looks at the raw
 * column to tell "not known" from "not included".
 */
const asStored = (line: InvoiceLine) => ({
  id: line.id,
  productId: line.productId,
  hsnCode: line.hsnCode,
  qty: line.qty,
  unitPricePaise: line.unitPricePaise,
  gstRateBps: line.gstRateBps,
  cessRateBps: line.cessRateBps,
  discountBps: line.discountBps,
  discountPaise: line.discountPaise,
  flatDiscountPaise: line.flatDiscountPaise,
  priceIncludesTax: line.priceIncludesTax,
  inclusiveUnknown: line.raw.price_includes_tax === null,
  freeQty: line.freeQty,
  unit: line.unit,
  unitFactor: line.unitFactor,
  serialNumbers: line.serialNumbers,
  refillDays: line.refillDays,
  schemeId: line.schemeId,
})
