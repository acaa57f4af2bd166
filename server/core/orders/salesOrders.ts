/*
 * Takes a sales order from its writing to its bill: goods are priced, a number is given, advances
 * are taken, and a draft bill is made from the order. The record keeps only whether an order was
 * cancelled; that it has become a bill is looked up through orderBills whenever it is asked for,
 * so code that needs the real status goes through listedOrder or openOrder. Whatever depends on
 * the customer or the goods comes out of pricedFor in one piece, both for a new order and for a
 * changed one. When the module loads, its last statement registers how bills find the orders whose
 * money may belong to them.
 */
import { z } from 'zod'
import { formatAddress } from '#/billing/address'
import { indiaDay } from '#/billing/indiaDay'
import { daysBetween } from '#/billing/lawDays'
import { orderStepOf, orderStepProblem } from '#/documents/orders/rules/orderSteps'
import { billGoodsText } from '#/sell/issued/rules/orderReady'
import { withoutSuggested } from '#/settings/business/rules/suggestedTerms'
import { STANDARD_TERMS } from '#/trade/data/common'
import { anyDay } from '../../frame/input'
import type { Records, Saved } from '../../frame/records'
import { refuse } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'
import { type Bill, bills, draftOf } from '../bills/bills'
import { withTexts } from '../bills/edit'
import { fitsOn } from '../bills/fitsOn'
import { type BillInput, goodsInput } from '../bills/input'
import { atOwnPrices, checkPrices, leftToItems, unpricedOf } from '../bills/makeDraft'
import { salesmanOfSource } from '../bills/makerOf'
import type { BillLine } from '../bills/price'
import { haveSameGoods } from '../bills/sameGoods'
import { withLineIds } from '../bills/sameLines'
import { hasPrice } from '../bills/sell'
import { profileOf } from '../business/profileOf'
import { askedBill } from '../deskBills/askedBill'
import { billOnPage } from '../deskBills/billOnPage'
import { DeskBills } from '../deskBills/DeskBills'
import { announce } from '../messages/queue'
import { giveNumber } from '../documents/numbers'
import { contacts } from '../parties/parties'
import type { Payment } from '../payments/payments'
import { listOf } from '../prices/priceLists'
import { tellPaidBefore } from '../purchases/paidBefore'
import { onAccountOf } from '../figures/owedInAll'
import { toPayUnbilled } from '../figures/toPayUnbilled'
import { SERVED } from '../restaurant/dishRates'
import { advanceOn, advancesOf, applyAdvances, takeAdvance, waitingOf } from './advances'
import { keepForBills } from './moneyForBills'
import { takenForLines } from './takenFor'
import { checkUnits } from '../items/units'

const longText = (longest: number) => z.string().trim().max(longest).nullish()

/**
 * In a change, a field that is left out stays as it was kept, while null or blank text clears it;
 * changeOrder relies on that difference.
 */
export const orderChange = z.object({
  contactId: z.string().optional(),
  lines: goodsInput.optional(),
  notes: longText(1000),
  terms: longText(2000),
  deliveryDueDate: anyDay.nullish(),
  deliveryAddress: longText(500),
  tradeFields: z.record(z.string(), z.unknown()).nullish(),
})

export const orderInput = orderChange.extend({
  contactId: z.string(),
  lines: goodsInput,
})

export interface Order {
  orderNumber: string
  orderDate: string
  contactId: string
  customerName: string
  itemName: string
  deliveryDueDate: string | null
  deliveryAddress: string | null
  /** "converted" was kept, too, before the bill itself told it. */
  status: 'draft' | 'converted' | 'cancelled'
  /**
   * Moved by moveOrder alone, apart from status: a new order begins at NEW, and making its bill
   * does not write here.
   */
  workStep: string
  /** As they were sent: what was typed stays, the rest is priced on the day of the bill. */
  lines: BillInput['lines']
  /** What they came to when the order was written. */
  pricedLines: BillLine[]
  taxablePaise: number
  gstPaise: number
  /** Missing on older orders. */
  roundOffPaise?: number
  tcsPaise?: number
  totalPaise: number
  /**
   * Written as null with a new order. What listedOrder sends in its place is the id of the bill it
   * finds.
   */
  invoiceId: string | null
  notes: string | null
  terms: string | null
  tradeFields: Record<string, unknown> | null
  cancelReason: string | null
}

export const orders = (shop: Shop): Records<Order> =>
  shop.records<Order>('salesOrder', 'Sales order')

/**
 * Works out every field that follows from the customer and the goods, so that spreading the result
 * over a record replaces them all together and no total stays behind from older lines. Prices are
 * those of the moment in shop.madeAt(). A line without a price counts as 0 paise in pricedLines
 * and in the totals, but the lines that are kept come from what was sent, not from that zero, so
 * the bill can still find a price for it.
 */
function pricedFor(shop: Shop, { contactId, lines }: Pick<BillInput, 'contactId' | 'lines'>) {
  const invoiceDate = new Date(shop.madeAt()).toISOString()
  const priceListId = listOf(shop, contactId)
  // What tomorrow's vegetables cost is known tomorrow.
  const withOpen = lines.map((line) =>
    hasPrice(shop, line, priceListId) ? line : { ...line, unitPricePaise: 0 },
  )
  const draft = draftOf(shop, {
    contactId,
    lines: atOwnPrices(shop, withOpen),
    invoiceDate,
    priceListId,
  })
  return {
    contactId,
    lines: leftToItems(shop, lines),
    pricedLines: draft.lines,
    customerName: contacts(shop).get(contactId).displayName,
    itemName: billGoodsText(draft.lines.map(({ sourceName }) => sourceName)),
    taxablePaise: draft.taxableAmountPaise,
    gstPaise: draft.totalTaxPaise,
    roundOffPaise: draft.roundOffPaise,
    tcsPaise: draft.tcsPaise,
    totalPaise: draft.totalPaise,
  }
}

const orderBills = new DeskBills<Order>({
  origin: 'SALES_ORDER',
  sellsGoods: true,
  records: orders,
  nameOf: ({ orderNumber }) => orderNumber,
  // Reads only the first record, which is enough because billOrder hands over a single id. The
  // bill gets the lines as they were sent, not pricedLines, so prices that nobody typed are found
  // anew; the ids of the order's lines stay behind.
  write: (shop, [{ id, contactId, notes, terms, tradeFields, lines }]) => ({
    contactId,
    salespersonUserId: salesmanOfSource(shop, { kind: 'salesOrder', id }),
    notes,
    terms: withoutSuggested(terms, [profileOf(shop).terms.salesOrder, STANDARD_TERMS.salesOrder]),
    tradeFields,
    priceListId: listOf(shop, contactId),
    lines: lines.map(({ id: _id, ...line }) => line),
  }),
})

/** Where the customer wants their goods, or is at home. */
function whereTo({ whole }: Shop, contactId: string): string | null {
  // The empty object lets a contact that is not found end without an address instead of failing
  // here.
  const { shippingAddress, billingAddress } = contacts(whole).find(contactId) ?? {}
  return formatAddress(shippingAddress) ?? formatAddress(billingAddress)
}

/** What is kept says nothing of its bill: one whose bill was cancelled can be billed again. */
const statusOf = (order: Saved<Order>, bill: Saved<Bill> | null): Order['status'] =>
  bill ? 'converted' : order.status === 'cancelled' ? 'cancelled' : 'draft'

/** Whose customers still wait for them: a bill that nobody has issued changes nothing of that. */
export const waitingOrders = (shop: Shop, where: { contactId?: string } = {}): Saved<Order>[] =>
  orders(shop)
    .list({ where, newestFirst: true })
    .filter((order) => {
      // The bill is asked before the kept status, as in statusOf: with an issued bill an order no
      // longer waits, and with a draft one it does, whatever its own record says.
      const bill = orderBills.billOf(shop, order)
      return bill ? bill.status === 'DRAFT' : order.status !== 'cancelled'
    })

/** The order as it stands, among hundreds: what is on account is read for one by itself. */
export function listedOrder(shop: Shop, order: Saved<Order>, onAccountPaise = 0) {
  const bill = orderBills.billOf(shop, order)
  const status = statusOf(order, bill)
  const taken = advancesOf(shop, order.id)
  const waitingPaise = waitingOf(taken)
  // An issued bill owes what still fits on it, less what is on account there; a draft owes its own
  // total, which may differ from the order's by now; without a bill the order's total counts. From
  // 100000 paise due, 30000 waiting as an advance and 20000 on account leave a balance of 50000,
  // and money beyond the due amount gives 0, not a negative balance.
  const duePaise =
    bill?.status === 'ISSUED' ? fitsOn(bill) - onAccountOf(shop, bill) : (bill ?? order).totalPaise
  // Older orders lack the round-off, so it is derived as what the other parts leave of the total:
  // 10500 in all, less 9999 taxable and 500 GST, without cess or TCS, gives 1 paisa.
  const { taxablePaise, gstPaise, tcsPaise = 0, totalPaise } = order
  // The order keeps no cess of its own, so it is summed from its priced lines.
  const cessPaise = order.pricedLines.reduce((sum, line) => sum + line.cessPaise, 0)
  return {
    ...order,
    lines: atOwnPrices(shop, order.lines),
    cessPaise,
    roundOffPaise:
      order.roundOffPaise ?? totalPaise - taxablePaise - gstPaise - cessPaise - tcsPaise,
    status,
    isDraft: bill?.status === 'DRAFT',
    deliveryAddress: order.deliveryAddress ?? whereTo(shop, order.contactId),
    invoiceId: bill?.id ?? null,
    advances: taken,
    advancePaise: waitingPaise + (bill ? advanceOn(shop, order.id, bill.id) : 0),
    onAccountPaise,
    balancePaise: Math.max(0, duePaise - waitingPaise - onAccountPaise),
  }
}

/** What of an order its customer has paid on account: older orders have that money first. An issued bill knows it. */
function paidOnAccount(shop: Shop, order: Saved<Order>): number {
  const bill = orderBills.billOf(shop, order)
  if (bill?.status === 'DRAFT') return onAccountOf(shop, askedBill(bill))
  if (bill || order.status === 'cancelled') return 0
  // What an order still needs once its waiting advances are taken off, and never less than 0.
  const unbilled = ({ id, totalPaise }: Saved<Order>) => {
    return { id, paise: Math.max(0, totalPaise - waitingOf(advancesOf(shop, id))) }
  }
  // Account money goes to the oldest order first, so the list, which comes newest first, is turned
  // round. It is read from the whole shop, and orders with a draft bill are left out, since the
  // branch above asks for those by their bill.
  const toPay = toPayUnbilled(shop, (contactId) =>
    waitingOrders(shop.whole, { contactId })
      .filter((one) => !orderBills.billOf(shop, one))
      .map(unbilled)
      .toReversed(),
  )
  const own = unbilled(order)
  // The part that no longer has to be paid is what the account covered: 50000 paise open with
  // 20000 still to pay means 30000 paid.
  return own.paise - toPay(order.contactId, own)
}

/** The order as it stands, by itself. */
export function sentOrder(shop: Shop, order: Saved<Order>) {
  const bill = orderBills.billOf(shop, order)
  const invoice = bill && billOnPage(shop, bill)
  return { ...listedOrder(shop, order, paidOnAccount(shop, order)), invoice }
}

export function writeOrder(shop: Shop, sent: z.output<typeof orderInput>): Saved<Order> {
  // Made before the record, because the number is given out for this id and the order is then
  // added under it.
  const id = crypto.randomUUID()
  const orderDate = new Date(shop.madeAt()).toISOString()
  const { contactId, lines } = withLineIds({ contactId: sent.contactId, lines: sent.lines })
  const priced = pricedFor(shop, { contactId, lines })
  // Comes before giveNumber, so that goods refused for their unit use up no number.
  checkUnits(shop, priced.pricedLines)
  const order = orders(shop).add(
    {
      ...priced,
      orderNumber: giveNumber(shop, { documentType: 'sales-order', id, date: orderDate }),
      orderDate,
      status: 'draft',
      workStep: 'NEW',
      invoiceId: null,
      cancelReason: null,
      deliveryDueDate: sent.deliveryDueDate ?? null,
      deliveryAddress: sent.deliveryAddress || null,
      notes: sent.notes || null,
      terms: sent.terms || null,
      tradeFields: sent.tradeFields ?? null,
    },
    id,
  )
  // The customer would read ₹0.00 for what has no price yet.
  if (!unpricedOf(shop, lines, priced.pricedLines)) announce(shop, 'order', order)
  return order
}

/**
 * The gate for whatever needs an order that is neither cancelled nor billed. A draft bill counts
 * as billed here, although waitingOrders still lists such an order.
 */
function openOrder(shop: Shop, id: string): Saved<Order> {
  const order = orders(shop).get(id)
  const { status } = listedOrder(shop, order)
  if (status === 'cancelled') refuse(409, 'ORDER_CANCELLED', 'This order is cancelled.')
  if (status !== 'draft') refuse(409, 'ORDER_BILLED', 'This order has become a bill')
  return order
}

export function changeOrder(
  shop: Shop,
  id: string,
  changes: z.output<typeof orderChange>,
): Saved<Order> {
  const before = openOrder(shop, id)
  const { contactId = before.contactId, lines: goods, ...others } = changes
  // One advance is enough to hold the customer, even if it has been applied already, because the
  // payment was taken in that customer's name.
  if (contactId !== before.contactId && advancesOf(shop, id).length > 0) {
    refuse(
      409,
      'ORDER_HAS_ADVANCE',
      'An advance was taken from this customer. Make a new order for the other one.',
    )
  }
  // New goods are matched with the old ones, for their texts against the lines as sent and for
  // their ids against the priced ones. Without goods in the change this stays undefined and the
  // kept lines are priced again.
  const named = goods && withLineIds({ lines: withTexts(goods, before.lines) }, before.pricedLines)
  // Blank text is kept as null, as writeOrder does; for the delivery address that lets listedOrder
  // fall back to the contact's own.
  const emptied = Object.fromEntries(
    Object.entries(others).map(([field, value]) => [field, value === '' ? null : value]),
  )
  // Runs for every change, even one of the notes alone, so lines without a typed price take the
  // prices of now and the totals may move.
  const priced = pricedFor(shop, { contactId, lines: named?.lines ?? before.lines })
  // Only goods that were sent with this change are checked; kept ones do not hold up a change of
  // something else.
  if (named) checkUnits(shop, priced.pricedLines)
  return orders(shop).change(id, { ...emptied, ...priced })
}

export function moveOrder(shop: Shop, id: string, step: string): Saved<Order> {
  const order = orders(shop).get(id)
  const { status } = listedOrder(shop, order)
  // Does not pass through openOrder: a billed order can still have work to do, so the status goes
  // to the step rules, and their answer is the text of the refusal.
  const problem = orderStepProblem(orderStepOf(order.workStep), step, status)
  if (problem) refuse(409, 'ORDER_STEP', problem)
  return orders(shop).change(id, { workStep: step })
}

export function cancelOrder(shop: Shop, id: string, cancelReason: string | null): Saved<Order> {
  const order = orders(shop).get(id)
  // A second cancelling changes nothing and keeps the first reason.
  if (order.status === 'cancelled') return order
  openOrder(shop, id)
  // Called before the change is kept, while the order still counts among those that wait.
  tellPaidBefore(shop, order.contactId)
  return orders(shop).change(id, { status: 'cancelled', cancelReason })
}

/** The draft bill of an order. */
export function billOrder(shop: Shop, id: string): { invoiceId: string } {
  const order = orders(shop).get(id)
  // Here openOrder serves for its refusal: an order kept as cancelled passes neither of its
  // checks.
  if (order.status === 'cancelled') openOrder(shop, id)
  // Prices are checked only ahead of a first bill, with the prices of now and not those kept in
  // the order.
  if (!orderBills.billOf(shop, order)) {
    checkPrices(shop, order.lines, pricedFor(shop, order).pricedLines)
  }
  return { invoiceId: orderBills.make(shop, [id]).id }
}

export function takeOrderAdvance(
  shop: Shop,
  id: string,
  money: { amountPaise: number; source: Payment['source'] },
): Saved<Payment> {
  const order = openOrder(shop, id)
  const { contactId, orderNumber: reference } = order
  const taken = { ...money, kind: 'sales-order', sourceId: id, reference, contactId } as const
  // The priced lines decide whether the advance counts as one for goods or for services, and at
  // which GST rate.
  return takeAdvance(shop, taken, takenForLines(shop, contactId, order.pricedLines))
}

/** @param otherBillId where the goods were billed without the order, such as by the challans on which they went out */
export function applyOrderAdvance(shop: Shop, id: string, otherBillId?: string): Saved<Order> {
  const order = orders(shop).get(id)
  const ownBillId = listedOrder(shop, order).invoiceId
  const invoiceId = otherBillId ?? ownBillId
  if (!invoiceId) return refuse(409, 'ORDER_NOT_BILLED', 'This order has no bill yet.')
  // The customers are compared only for a bill named by the caller. The order's own bill is found
  // through the order itself.
  if (invoiceId !== ownBillId && bills(shop).get(invoiceId).contactId !== order.contactId) {
    refuse(409, 'OTHER_CUSTOMER', 'This bill is for another customer.')
  }
  applyAdvances(shop, id, invoiceId)
  return order
}

/** Some write the bill of a party days before it; what its guests eat here earlier than that is another one. */
const PARTY_DAYS = 7

/**
 * Billed on 1 March, food to be served on 9 March is 8 days away and belongs to another bill; on 8
 * March it is 7 days, which is not more than PARTY_DAYS. Without a delivery day an order is no
 * party to come.
 */
const isPartyToCome = ({ pricedLines, deliveryDueDate }: Order, { invoiceDate }: Bill): boolean =>
  (daysBetween(indiaDay(invoiceDate), deliveryDueDate ?? '') ?? 0) > PARTY_DAYS &&
  pricedLines.some(({ hsnCode }) => SERVED.test(hsnCode))

/**
 * Orders whose goods are on a bill that was made without any order. Who orders the same each week has paid ahead for the
 * next one, and not for this; nor for what they owe since a day before it. Some type the bill first, and then its order.
 */
function ordersOfGoodsOn(shop: Shop, bill: Saved<Bill>): Saved<Order>[] {
  if (orderBills.recordsOn(shop, bill).length > 0) return []
  // Days are compared, not moments, so an order typed later on the same day as the bill still
  // counts. One that is cancelled or has its own bill is passed over.
  return orders(shop)
    .list({ where: { contactId: bill.contactId } })
    .filter((order) => order.status !== 'cancelled' && !orderBills.billOf(shop, order))
    .filter((order) => indiaDay(order.createdAt) <= indiaDay(bill.createdAt))
    .filter((order) => haveSameGoods(order.lines, bill.lines) && !isPartyToCome(order, bill))
}

const sourceOf = ({ id, orderNumber }: Saved<Order>) => ({
  sourceId: id,
  sourceNumber: orderNumber,
})

// The orders a bill was made from come through sourcesOf; othersFor finds them by customer and
// goods, and gives none as soon as the first has any.
keepForBills({
  kind: 'sales-order',
  sourcesOf: (shop, bill) => orderBills.recordsOn(shop, bill).map(sourceOf),
  othersFor: (shop, bill) => ordersOfGoodsOn(shop, bill).map(sourceOf),
})
