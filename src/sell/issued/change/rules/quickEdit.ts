/*
 * Turns a finished bill into rows of typed text, and those rows back into the lines that are sent.
 * Two checks give a text when the bill may not be changed here, and null otherwise. Each row made
 * from the bill keeps a reference to its source line, and the way back starts from that line, so
 * that details the form does not show go along as they were. From the same rows come the body for
 * the server's pricing and the phrases that tell what is different. Nothing here keeps state, and
 * what is wrong with the rows comes back as a text instead of being thrown.
 */
import { present } from '#/billing/present'
import { rupeesToPaise } from '#/billing/units'
import { tr, trf } from '#/i18n/tr'
import type { ServerInvoice, ServerInvoiceLine } from './issuedBill'
import { type KeptLine, keptLine } from './keptLine'
import { lockReason } from './lockReason'
import { paiseText } from './recordStart'

/** Changes a finished bill from a short form: its customer, and the quantity and price of its lines. */

export interface BillEditRow {
  key: string
  /** The bill's line that the row came from; none on a row that was added. */
  from?: ServerInvoiceLine | null
  /**
   * On a row from a service line this holds the service's id. That does no harm on the way back,
   * because changedLine takes its ids from the source line; only an added row sends this field.
   */
  productId: string | null
  name: string
  /** As typed, both. */
  quantity: string
  price: string
}

interface AddedLine {
  productId: string
  quantity: string
  unitPricePaise?: number | undefined
}

export interface EditBody {
  contactId: string
  lines: (KeptLine | AddedLine)[]
}

/**
 * The two are told apart by the key "problem", so a Value must not have a field of that name.
 */
type Checked<Value> = Value | { problem: string }

/**
 * "2" and "2.125" fit; ".5", "-1", "1,000" and "2.1250" do not. A zero fits too, which is why
 * editBody tests for it separately.
 */
const QUANTITY = /^\d{1,9}(\.\d{1,3})?$/

const CANNOT_CARRY = () => tr('This bill has a line Ask cannot carry. Open it to change it.')

const soldLines = ({ lines }: ServerInvoice) => lines.filter(({ isCharge }) => !isCharge)

export const lineName = ({ sourceName, description }: ServerInvoiceLine): string =>
  sourceName || description || ''

/** The price text that a row starts with. */
export const startPrice = (line: ServerInvoiceLine): string =>
  paiseText(line.inclusivePricePaise ?? line.unitPricePaise)

/**
 * Compares by value where both texts are quantities, so that "2" equals "2.000". Anything else is
 * compared as trimmed text, because Number would make 0 of an empty box.
 */
function isSameQuantity(one: string, other: string): boolean {
  const [a, b] = [one.trim(), other.trim()]
  return QUANTITY.test(a) && QUANTITY.test(b) ? Number(a) === Number(b) : a === b
}

/** Why the bill cannot be changed at all; null when it can. */
export function editBlock(bill: ServerInvoice): string | null {
  // A bill without a status becomes an empty text here and is refused below like any unknown
  // status.
  const status = (bill.status ?? '').toUpperCase()
  if (status === 'CANCELLED') {
    return tr('A cancelled document cannot be changed — make a new one.')
  }
  if (status !== 'DRAFT' && status !== 'ISSUED') {
    return trf(
      'This invoice is {0}. Only a draft can be edited — an issued bill is reversed with a credit note.',
      bill.status ?? '',
    )
  }
  // The lock counts for an issued bill only; a draft passes without a look at it.
  return status === 'ISSUED' ? lockReason(bill) : null
}

/** Why the bill is too involved for the short form; null when it is not. */
export function plainEnough(bill: ServerInvoice): string | null {
  const sold = soldLines(bill)
  // keptLine gives null for a line that names both an item and a service, or neither.
  if (sold.length === 0 || sold.some((line) => !keptLine(line))) return CANNOT_CARRY()
  // EditBody has no place for any of these, so a bill that has one is turned away. A discount of 0
  // or an empty text does not count as having one.
  const isInvolved =
    bill.billDiscountBps ||
    bill.billDiscountPaise ||
    bill.tcsRateBps ||
    bill.tcsPaise ||
    bill.couponCode ||
    bill.loyaltyPointsRedeemed ||
    bill.exchangeCreditNoteId ||
    bill.exportType ||
    ['EXPORT', 'SEZ'].includes(bill.supplyType ?? '') ||
    bill.lines.some((line) => line.isCharge || line.landDeductionPaise)
  return isInvolved
    ? tr('This bill has a bill discount, charges or other details. Open it to change it.')
    : null
}

export const rowsOf = (bill: ServerInvoice): BillEditRow[] =>
  soldLines(bill).map((line) => ({
    key: line.id,
    from: line,
    productId: line.productId ?? line.serviceItemId ?? null,
    name: lineName(line),
    quantity: String(line.quantity),
    price: startPrice(line),
  }))

function changedLine(row: BillEditRow, from: ServerInvoiceLine): Checked<KeptLine> {
  const kept = keptLine(from)
  if (!kept) return { problem: CANNOT_CARRY() }
  const quantity = row.quantity.trim()
  const isSame = isSameQuantity(quantity, kept.quantity)
  // The kept serial numbers are sent with the line and would no longer fit another count. The
  // price of such a line may still change.
  if (!isSame && kept.serialNumbers) {
    return {
      problem: trf('{0} has serial numbers. Open the bill to change its quantity.', row.name),
    }
  }
  const price = row.price.trim()
  // An untouched price goes back as the exact paise of the kept line, without being read from
  // text. Both sides of the comparison start from the price with GST where there is one.
  const unitPricePaise = price === startPrice(from) ? kept.unitPricePaise : rupeesToPaise(price)
  if (unitPricePaise === null) return { problem: trf('Check the price of {0}.', row.name) }
  // A quantity typed differently but equal in value keeps the bill's own writing: "2" typed over
  // "2.000" sends "2.000".
  return { ...kept, ...(!isSame && { quantity }), unitPricePaise }
}

function addedLine({ productId, name, quantity, price }: BillEditRow): Checked<AddedLine> {
  if (!productId) return { problem: trf('Pick "{0}" from your items.', name.trim() || '?') }
  // An empty box gives undefined, which present leaves out; null means a text that could not be
  // read as money.
  const unitPricePaise = price.trim() ? rupeesToPaise(price) : undefined
  if (unitPricePaise === null) return { problem: trf('Check the price of {0}.', name) }
  return present({ productId, quantity: quantity.trim(), unitPricePaise })
}

/** What is sent for the rows, or the first thing that is wrong with them. */
export function editBody(
  contactId: string | null | undefined,
  rows: readonly BillEditRow[],
): { body: EditBody } | { problem: string } {
  if (!contactId) return { problem: tr('Pick the customer.') }
  // A row from the bill stays in even when it was emptied, so that its missing quantity is
  // reported and the line does not vanish unnoticed.
  const used = rows.filter(
    ({ from, productId, name, quantity }) =>
      from || productId || name.trim() !== '' || quantity.trim() !== '',
  )
  if (used.length === 0) return { problem: tr('Keep at least one item on the bill.') }
  const lines: EditBody['lines'] = []
  for (const row of used) {
    const quantity = row.quantity.trim()
    if (!QUANTITY.test(quantity) || Number(quantity) === 0) {
      return { problem: trf('Type the quantity of {0}.', row.name || '?') }
    }
    const line = row.from ? changedLine(row, row.from) : addedLine(row)
    if ('problem' in line) return line
    lines.push(line)
  }
  return { body: { contactId, lines } }
}

/** What the server prices the change by. Another customer may live in another state. */
export const previewBody = (bill: ServerInvoice, body: EditBody) => ({
  ...body,
  ...present({
    invoiceDate: bill.invoiceDate || undefined,
    placeOfSupplyStateCode:
      (body.contactId === bill.contactId && bill.placeOfSupplyStateCode) || undefined,
    reverseCharge: bill.reverseCharge ?? false,
    priceListId: bill.priceListId || undefined,
    ecoGstin: bill.ecoGstin || undefined,
    tradeFields: bill.tradeFields ?? undefined,
  }),
})

function changesOfRow({ from, productId, name, quantity, price }: BillEditRow): string[] {
  if (!from) return productId ? [trf('{0} added', name)] : []
  const before = String(from.quantity)
  const [now, nowPrice] = [quantity.trim(), price.trim()]
  return [
    ...(isSameQuantity(before, now) ? [] : [trf('{0}: {1} → {2}', name, before, now)]),
    ...(nowPrice === startPrice(from) ? [] : [trf('{0}: price {1}', name, nowPrice)]),
  ]
}

/** What is different, in short phrases. */
export function changesOf(
  bill: ServerInvoice,
  customer: { id: string; name: string } | null | undefined,
  rows: readonly BillEditRow[],
): string[] {
  // Added rows put undefined into the set, which matches no line's id. A sold line whose id is
  // missing from it has lost its row and is reported as taken off.
  const kept = new Set(rows.map(({ from }) => from?.id))
  return [
    ...(customer && customer.id !== bill.contactId ? [trf('customer {0}', customer.name)] : []),
    ...rows.flatMap(changesOfRow),
    ...soldLines(bill)
      .filter(({ id }) => !kept.has(id))
      .map((line) => trf('{0} taken off', lineName(line))),
  ]
}
