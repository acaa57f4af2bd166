/*
 * Holds four seeders that do not depend on one another, for quotations, challans, a repeating plan
 * and sales orders. They share one pattern: take contacts that have a GSTIN and are not vendors,
 * take a few active products, and stop if the shop already has records of that kind or has no
 * product. That check keeps a shop's own records from being mixed with examples, and with no
 * fitting buyer nothing is written.
 */
import { challans, dispatchChallan, writeChallan } from '../core/challans/challans'
import { indiaDay } from '#/billing/indiaDay'
import { plans, writePlan } from '../core/orders/plans'
import { orders, takeOrderAdvance, writeOrder } from '../core/orders/salesOrders'
import { products } from '../core/items/items'
import { contacts } from '../core/parties/parties'
import { moveQuotation, quotations, writeQuotation } from '../core/quotations/quotations'
import type { Shop } from '../frame/shop'

const DAY_MS = 86_400_000

/** An offer that waits for an answer, one that was accepted, and a draft. */
export function seedQuotations(shop: Shop): void {
  const buyers = contacts(shop)
    .list()
    .filter(({ type, gstin }) => type !== 'VENDOR' && gstin)
  const items = products(shop).list({ where: { isActive: true }, limit: 6 })
  if (quotations(shop).count() > 0 || items.length === 0) return
  const validUntil = new Date(shop.db.now() + 9 * DAY_MS).toISOString()
  // Matched to the buyers by position: the first quotation stays a draft, the second is sent and
  // then accepted, the third is sent. With fewer buyers the later cases drop out.
  const steps = [[], ['SENT', 'ACCEPTED'], ['SENT']] as const
  for (const [at, buyer] of buyers.slice(0, steps.length).entries()) {
    // With six products the first buyer gets items 0 and 1, the second 1 and 2, the third 2 and 3,
    // in quantities of 6, 12 and 18. The remainder keeps the start inside a shorter list, so the
    // lines are not empty even with one product.
    const { id } = writeQuotation(shop, {
      kind: 'QUOTATION',
      contactId: buyer.id,
      validUntil,
      lines: items.slice(at % items.length, at + 2).map(({ id: productId, priceIncludesTax }) => ({
        productId,
        quantity: String(6 * (at + 1)),
        priceIncludesTax,
      })),
    })
    for (const step of steps[at] ?? []) moveQuotation(shop, id, step)
  }
}

/** Goods that are out on approval, and some that are still to go. */
export function seedChallans(shop: Shop): void {
  const buyers = contacts(shop)
    .list()
    .filter(({ type, gstin }) => type !== 'VENDOR' && gstin)
  const items = products(shop).list({ where: { isActive: true }, newestFirst: true, limit: 4 })
  if (challans(shop).count() > 0 || items.length === 0) return
  // The challan lines carry just a product and a quantity, with no serial or batch, so goods
  // tracked in those ways are left out.
  const goods = items.filter((item) => !item.tracksSerials && !item.tracksBatches)
  for (const [at, buyer] of buyers.slice(0, 2).entries()) {
    // The first buyer gets one line and the second up to two.
    const { id } = writeChallan(shop, {
      contactId: buyer.id,
      reason: 'SUPPLY_ON_APPROVAL',
      vehicleNumber: 'GJ23AB4410',
      lines: goods.slice(0, at + 1).map((item) => ({ productId: item.id, quantity: '2' })),
    })
    // The first challan goes out, the second stays undispatched.
    if (at === 0) dispatchChallan(shop, id, null)
  }
}

/** A hotel that gets the same every month. */
export function seedPlans(shop: Shop): void {
  const buyer = contacts(shop)
    .list()
    .find(({ type, gstin }) => type !== 'VENDOR' && gstin)
  const [item] = products(shop).list({ where: { isActive: true }, limit: 1 })
  if (plans(shop).count() > 0 || !buyer || !item) return
  // The first run lies five days ahead, so the plan is waiting when the shop is opened. The lines
  // take over the tax setting of the product, or null where it has none.
  writePlan(shop, {
    contactId: buyer.id,
    name: 'Monthly kitchen supply',
    cycle: 'MONTHLY',
    nextRunAt: indiaDay(shop.db.now() + 5 * DAY_MS),
    invoiceTemplate: {
      lines: [
        { productId: item.id, quantity: '20', priceIncludesTax: item.priceIncludesTax ?? null },
      ],
    },
  })
}

/** One order with an advance for tomorrow, one that is late. */
export function seedOrders(shop: Shop): void {
  const buyers = contacts(shop)
    .list()
    .filter(({ type, gstin }) => type !== 'VENDOR' && gstin)
  const items = products(shop).list({ where: { isActive: true }, limit: 3 })
  if (orders(shop).count() > 0 || items.length === 0) return
  for (const [at, buyer] of buyers.slice(0, 2).entries()) {
    // The first order is due tomorrow and the second was due two days ago, which makes it late.
    const { id } = writeOrder(shop, {
      contactId: buyer.id,
      lines: items.slice(at % items.length, at + 2).map(({ id: productId, priceIncludesTax }) => ({
        productId,
        quantity: '10',
        priceIncludesTax,
      })),
      deliveryDueDate: indiaDay(shop.db.now() + (at === 0 ? 1 : -2) * DAY_MS),
    })
    // The advance of 500 rupees goes to the order for tomorrow; the late one has none.
    if (at === 0) takeOrderAdvance(shop, id, { amountPaise: 500_00, source: 'UPI' })
  }
}
