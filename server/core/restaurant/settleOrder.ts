/*
 * Settles an open restaurant order: its dishes are split into bills and priced, the bills are
 * issued, the order is closed, and money that was sent along is taken. settleOrder leads, and puts
 * what can refuse the order itself before the first bill is made. planOf shares out the dishes,
 * makeBill drafts and issues each priced bill, and takeMoney runs only after the order is closed,
 * so that a failed payment leaves the bills standing. Credit is checked last, when the payments
 * are in. Amounts are in paise, and quantities are reckoned in thousandths.
 */
import { z } from 'zod'
import type { BillCharge } from '#/billing/billCharge'
import { billHeader, broughtTo } from '#/desks/restaurant/rules/billHeader'
import { isAppSource } from '#/desks/restaurant/rules/deliveryApps'
import { tokenName } from '#/desks/restaurant/rules/numberNames'
import { SERVICE_CHARGE_SAC, serviceChargeRateBps } from '#/desks/restaurant/rules/priceTable'
import { millisToQty, qtyMillis } from '#/desks/restaurant/rules/quantities'
import {
  splitByItems,
  splitByWeights,
  splitEqually,
  type BillPick,
} from '#/desks/restaurant/rules/split'
import { isBillable, isOpen } from '#/desks/restaurant/rules/statuses'
import { tableBills, wholeBill, type TableBill } from '#/desks/restaurant/rules/tableBill'
import type { SettleResult, TakenNow } from '#/desks/restaurant/types/settle'
import { paise, quantity, text } from '../../frame/input'
import type { Saved } from '../../frame/records'
import { Refusal, refuse } from '../../frame/refusal'
import { MAY_NOT } from '../../frame/rights'
import type { Shop } from '../../frame/shop'
import { tried } from '../../frame/tried'
import { bills, createDraft, issueBill, type Bill } from '../bills/bills'
import { checkCredit } from '../bills/followers'
import { checkAddress } from '../bills/madeHere'
import type { ChargeInput } from '../bills/input'
import { businessOf } from '../business/business'
import type { Product } from '../items/items'
import { payBill } from '../payments/payBill'
import { billedTo } from './billedTo'
import { closeOrder } from './closeOrder'
import { appToBill } from './deliveryApps'
import { tables } from './floorPlan'
import { dishesOf, orders, tellPhones, ticketsOf, type Dish, type Order } from './orders'
import { checkDiscount } from './staffDiscount'
import { itemOfDish, tableShop } from './tableShop'

const mode = z.enum(['CASH', 'UPI', 'CARD', 'OTHER'])
const pick = z.object({ itemId: z.string(), quantity })

/**
 * Which fields count depends on split: parts goes with EQUAL, amountsPaise with AMOUNT, bills with
 * ITEMS. For the money, payments holds at most one mode and wins over payModes, which has one
 * entry for each bill in order, null for a bill that is not paid now.
 */
export const settleInput = z.object({
  split: z.enum(['NONE', 'EQUAL', 'ITEMS', 'AMOUNT']),
  terms: z.string().trim().max(2000).optional(),
  contactId: z.string().optional(),
  parts: z.int().optional(),
  amountsPaise: z.array(paise).optional(),
  bills: z.array(z.object({ lines: z.array(pick) })).optional(),
  deliveryChargePaise: paise.optional(),
  packingChargePaise: paise.optional(),
  tipPaise: paise.optional(),
  couponCode: text(40).optional(),
  loyaltyPointsRedeem: z.int().min(1).optional(),
  payments: z.array(z.object({ mode })).max(1).optional(),
  cashTenderedPaise: paise.optional(),
  payModes: z.array(mode.nullable()).optional(),
  creditOverrideReason: text(240).optional(),
})

type Settle = z.output<typeof settleInput>
type Ordered = Saved<Dish> & { qty: string }

/** The rules of the phone say in a sentence why a table cannot be billed so. */
function byRule<Result>(work: () => Result): Result {
  try {
    return work()
  } catch (error) {
    // A Refusal already has its own code and goes on unchanged, as does a thrown value that is no
    // Error. Other errors become a 422 with their message as the sentence to show.
    if (error instanceof Refusal || !(error instanceof Error)) throw error
    throw new Refusal(422, 'CANNOT_SETTLE', error.message)
  }
}

function planOf(whole: BillPick[], sent: Settle): BillPick[][] {
  // The dishes come as itemId and the split rules want id, so the picks are renamed here. Missing
  // parts or amounts go on as 0 or an empty list, and an error thrown over them reaches the phone
  // through byRule.
  const lines = whole.map(({ itemId: id, qtyMillis: millis }) => ({ id, qtyMillis: millis }))
  switch (sent.split) {
    case 'EQUAL':
      return splitEqually(lines, sent.parts ?? 0)
    case 'AMOUNT':
      return splitByWeights(lines, sent.amountsPaise ?? [])
    case 'ITEMS': {
      const typed = (sent.bills ?? []).map((bill) =>
        bill.lines.map((line) => ({ itemId: line.itemId, qtyMillis: qtyMillis(line.quantity) })),
      )
      return splitByItems(lines, typed)
    }
    case 'NONE':
      return [whole]
  }
}

/** What is brought and packed belongs to the meal, and takes its rate. */
function extrasOf(sent: Settle, { lines }: TableBill<Saved<Product>>): BillCharge[] {
  const gstRateBps = serviceChargeRateBps(lines.map((line) => line.gstRateBps))
  // A charge that is missing or zero gives an empty list, so no line of nothing lands on the bill.
  const charge = (name: string, amountPaise = 0) =>
    amountPaise > 0 ? [{ name, amountPaise, gstRateBps, sacCode: SERVICE_CHARGE_SAC }] : []
  // Delivery and packing are charged only on an undivided bill; otherwise each of the split bills
  // would carry them in full.
  if (sent.split !== 'NONE') return []
  return [
    ...charge('Delivery', sent.deliveryChargePaise),
    ...charge('Packing', sent.packingChargePaise),
  ]
}

const asSent = (charge: BillCharge): ChargeInput => ({
  name: charge.name,
  amountPaise: charge.amountPaise,
  gstRateBps: charge.gstRateBps,
  sacCode: charge.sacCode ?? null,
})

function headerOf(shop: Shop, order: Saved<Order>) {
  const table = order.tableId ? tables(shop).find(order.tableId) : null
  return billHeader(order, table?.name, ticketsOf(shop, order.id))
}

/** A delivery app's statement names its orders by its own numbers. */
function notesOf(order: Order): string | null {
  const { tokenNumber, aggregatorOrderRef: ref } = order
  // The token is compared with null, so a token 0 would still be noted, while an empty app
  // reference is dropped. With neither, the joined text is empty and becomes null.
  const notes = [tokenNumber !== null && `Token ${tokenName(order)}`, ref && `App order ${ref}`]
  return notes.filter(Boolean).join(' · ') || null
}

/**
 * Drafts and issues one bill. The party is the app's own if an app brought the order, else the one
 * that was sent, else what billedTo finds. Coupon and points go in only when this is the sole
 * bill, or each part of a split would claim them again.
 */
function makeBill(
  shop: Shop,
  order: Saved<Order>,
  bill: TableBill<Saved<Product>>,
  sent: Settle,
  isWhole: boolean,
): Saved<Bill> {
  const app = isAppSource(order.source) ? appToBill(shop, order.source) : null
  const charges = [...(bill.serviceCharge ? [bill.serviceCharge] : []), ...extrasOf(sent, bill)]
  const draft = createDraft(shop, {
    ...(app && { ecoGstin: app.gstin }),
    contactId: app?.contactId ?? sent.contactId ?? billedTo(shop, order),
    invoiceDate: new Date(shop.madeAt()).toISOString(),
    placeOfSupplyStateCode: businessOf(shop).stateCode,
    notes: notesOf(order),
    terms: sent.terms || null,
    tradeFields: headerOf(shop, order),
    shipTo: broughtTo(order),
    billDiscountBps: order.discountBps || null,
    billDiscountPaise: bill.discountPaise || null,
    ...(isWhole && {
      couponCode: sent.couponCode,
      loyaltyPointsRedeem: sent.loyaltyPointsRedeem,
    }),
    lines: bill.lines.map((line) => ({
      productId: line.product.id,
      quantity: millisToQty(line.qtyMillis),
      unitPricePaise: line.unitPricePaise,
      gstRateBps: line.gstRateBps,
      cessBps: line.cessRateBps,
      priceIncludesTax: line.priceIncludesTax,
      ...(line.tableService && { tableService: true }),
    })),
    additionalCharges: charges.map(asSent),
  })
  // The address is checked on the draft, while the bill is not yet issued.
  checkAddress(draft)
  const { creditOverrideReason } = sent
  return issueBill(shop, draft.id, { roundOffPaise: bill.roundOffPaise, creditOverrideReason })
}

/** The bills stand also when the money cannot be taken as it was said: then it is taken on the bill. */
function takeMoney(shop: Shop, made: readonly Saved<Bill>[], sent: Settle): Partial<SettleResult> {
  const { payments = [], payModes = [], cashTenderedPaise: cash, tipPaise = 0 } = sent
  const [whole] = payments
  const modes = whole ? [whole.mode] : payModes
  if (modes.length === 0) return {}
  // Lacking the right to take money is reported and not refused: by now the bills are issued and
  // the order is closed.
  if (!shop.can('payments.write')) return { paymentError: MAY_NOT }
  const total = made.reduce((sum, { totalPaise }) => sum + totalPaise, 0)
  const paid: TakenNow[] = []
  const paymentError = tried(shop, () => {
    for (const [at, bill] of made.entries()) {
      // One bill takes one mode. A bill beyond the end of the list counts as OTHER; only a null in
      // its place leaves it unpaid.
      const source = modes[at] ?? 'OTHER'
      // Cash below the total pays only that much.
      const amountPaise = Math.min(bill.totalPaise, cash ?? Infinity)
      if (modes[at] === null || amountPaise <= 0) continue
      payBill(shop, bill, { source, amountPaise })
      paid.push({ mode: source, amountPaise })
    }
  })
  // On an error the entries gathered in paid are not returned, so the phone is not told of
  // payments from a run that failed.
  if (paymentError) return { paymentError }
  // A tip may lie beside that money: only what is handed over beyond the bill can be one, or change.
  const changePaise = cash === undefined ? 0 : cash - total - tipPaise
  // With a total of 48000, cash of 50000 and a tip of 1000, the change is 1000. With cash of 48500
  // it comes to -500, and no change is named.
  return { paid, ...(changePaise > 0 && { changePaise }) }
}

const asOrdered = (dish: Saved<Dish>): Ordered => ({ ...dish, qty: dish.quantity })

/** Closes an order with all its bills, priced by the rules of the phone: what the table was told is what it pays. */
export function settleOrder(shop: Shop, id: string, sent: Settle, role: string): SettleResult {
  const order = orders(shop).get(id)
  if (!isOpen(order.status)) refuse(409, 'ORDER_CLOSED', 'This order is already closed.')
  const dishes = dishesOf(shop, id).map(asOrdered)
  // This stands before the test for an empty bill, so that an order with a guest's dishes still
  // waiting is not closed as cancelled.
  if (dishes.some(({ status }) => status === 'PENDING')) {
    refuse(409, 'GUEST_WAITS', 'A guest QR order is waiting. Accept or decline it first.')
  }
  const whole = wholeBill(dishes)
  // With nothing left to bill, the order ends as cancelled, without an invoice and without a look
  // at its discount.
  if (whole.length === 0) {
    closeOrder(shop, id, { status: 'CANCELLED', mergedIntoId: null })
    tellPhones(shop, [id])
    return { invoices: [] }
  }
  checkDiscount(shop, order, role)
  // The split and the prices are worked out for all bills before the first is made, so a split
  // that does not add up leaves no bill behind. planOf runs inside byRule too, for its errors to
  // become refusals.
  const priced = byRule(() =>
    tableBills(
      order,
      dishes,
      planOf(whole, sent),
      (productId) => itemOfDish(shop, productId),
      tableShop(shop),
    ),
  )
  const made = priced.map((bill) => makeBill(shop, order, bill, sent, priced.length === 1))
  // The order keeps the quantity billed for each dish id. This is the record of what the bills
  // cover, should a phone later send another quantity for the same dish.
  const charged = dishes.filter(({ status }) => isBillable(status))
  closeOrder(shop, id, {
    status: 'BILLED',
    billedAt: new Date(shop.madeAt()).toISOString(),
    billedDishes: Object.fromEntries(charged.map((dish) => [dish.id, dish.quantity])),
  })
  if (sent.tipPaise) orders(shop).change(id, { tipPaise: sent.tipPaise })
  tellPhones(shop, [id])
  const taken = takeMoney(shop, made, sent)
  // An app pays with its next payout.
  if (!isAppSource(order.source) && !sent.creditOverrideReason) {
    // Each bill is read anew, since made holds them as they were before takeMoney. With a reason
    // for the override this check is skipped; makeBill has already passed that reason to
    // issueBill.
    for (const { id: billId } of made) checkCredit(shop, bills(shop).get(billId))
  }
  return { invoices: made.map((bill) => ({ id: bill.id })), ...taken }
}
