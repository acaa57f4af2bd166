/*
 * Finds sales work that can be drafted for the shop, and returns it as Draft values. For bills,
 * dispatched challans and billable online orders are first brought into one shape, Unbilled, so
 * that a single mapping gives both their value, summary and payload. For customers, online orders
 * without a contact are reduced to one draft for each phone number. The functions here only read
 * and calculate.
 */
import { indiaDay } from '#/billing/indiaDay'
import { timesOver } from '#/billing/rounding'
import { qtyToMillis } from '#/billing/units'
import { isBillable } from '#/growth/store/rules/orderSteps'
import { waNumber } from '#/money/rules/waNumber'
import { CHALLAN_REASON_TABLE, CHALLAN_RETURNABLE } from '#/trade/data/reasons'
import type { Shop } from '#server/frame/shop'
import { type Challan, challans } from '../../challans/challans'
import { products } from '../../items/items'
import { storeOrders } from '../../onlineStore/orders'
import { contacts } from '../../parties/parties'
import type { Draft } from './Draft'

/**
 * Challans and online orders meet in this shape. All fields of a line except the quantity end up
 * under match in the payload, so a field added here travels into the draft too.
 */
interface Unbilled {
  about: string
  /** As people know it: "DC-12", "WEB-3". */
  name: string
  customer: string
  /**
   * Null leaves the payload without a match for the customer, who is then known by the spoken name
   * alone.
   */
  contactId: string | null
  lines: readonly {
    productId: string
    name: string
    unit?: string | null | undefined
    hsnCode?: string | null | undefined
    /**
     * Text that qtyToMillis reads as thousandths: 2500 of them at 4000 paise add 4000 × 2500 /
     * 1000 = 10000 paise to the draft's value. If it gives nothing, the line adds 0 but stays in
     * the payload.
     */
    quantity: string
    sellingPricePaise: number
  }[]
}

/** Nobody is billed for these: the goods come back, or are the shop's own. */
const NOT_SOLD: readonly string[] = [...CHALLAN_RETURNABLE, CHALLAN_REASON_TABLE.ownUse[0]]

/** What a site was charged with is used up there: the client pays for the work. */
const isForSite = ({ reason, contractProjectId }: Challan): boolean =>
  reason === CHALLAN_REASON_TABLE.other[0] && Boolean(contractProjectId)

/** Goods that left on an earlier day. */
function challansOut(shop: Shop): Unbilled[] {
  // Days are compared, not hours: what was sent on the 4th is first listed on the 5th, however
  // late it left.
  const today = indiaDay(shop.db.now())
  return challans(shop)
    .list({ where: { invoiceId: null, status: 'DISPATCHED' } })
    .filter(
      (challan) =>
        !challan.receivedBackAt &&
        !NOT_SOLD.includes(challan.reason) &&
        !isForSite(challan) &&
        indiaDay(challan.dispatchedAt ?? challan.createdAt) < today,
    )
    .map(({ id, challanNumber, contactId, buyerSnapshot, lines }) => ({
      about: id,
      name: challanNumber ?? '—',
      customer: buyerSnapshot.displayName,
      contactId,
      lines: lines.map(({ productId, sourceName: name, unit, hsnCode, quantity, valuePaise }) => ({
        productId,
        name,
        unit,
        hsnCode,
        quantity,
        sellingPricePaise: valuePaise,
      })),
    }))
}

/**
 * Orders count as soon as their status is billable, with no wait for the next day. The unit is
 * looked up with the product, and stays undefined when that is not found.
 */
const ordersAgreed = (shop: Shop): Unbilled[] =>
  storeOrders(shop)
    .list({ where: { invoiceId: null } })
    .filter(({ status }) => isBillable(status))
    .map(({ id, reference, customerName, contactId, lines }) => ({
      about: id,
      name: reference,
      customer: customerName,
      contactId,
      lines: lines.map(({ productId, nameSnapshot: name, quantity, unitPricePaise }) => ({
        productId,
        name,
        unit: products(shop).find(productId)?.unit,
        quantity,
        sellingPricePaise: unitPricePaise,
      })),
    }))

/** What was sent or agreed, and is on no bill yet. */
export const bills = (shop: Shop): Draft[] =>
  [...challansOut(shop), ...ordersAgreed(shop)].map(
    ({ about, name, customer, contactId, lines }) => ({
      about,
      valuePaise: lines.reduce(
        (sum, { quantity, sellingPricePaise }) =>
          sum + timesOver(sellingPricePaise, qtyToMillis(quantity) ?? 0, 1000),
        0,
      ),
      summary: `${name} for ${customer} is not billed yet.`,
      payload: {
        customer: {
          match: contactId && { contactId, displayName: customer },
          spokenName: customer,
        },
        lines: lines.map(({ quantity, ...match }) => ({
          match,
          spokenItemName: match.name,
          quantity,
        })),
      },
    }),
  )

/** Who ordered online, and is not among the shop's customers. */
export function customers(shop: Shop): Draft[] {
  // Pending orders count here although they are not billed yet: the person can be kept as a
  // customer before the order is agreed.
  const orders = storeOrders(shop)
    .list({ where: { contactId: null } })
    .filter(({ status }) => status === 'PENDING' || isBillable(status))
  if (orders.length === 0) return []
  // Both sides go through waNumber, so that one number written in two ways still compares as
  // equal. A contact that is not active does not count as known.
  const known = new Set(
    contacts(shop)
      .list({ where: { isActive: true } })
      .map(({ phone }) => waNumber(phone)),
  )
  // A later entry replaces an earlier one with the same phone, so name and address come from the
  // last order in the list.
  const strangers = new Map(orders.map((order) => [order.customerPhone, order]))
  return [...strangers]
    .filter(([phone]) => !known.has(waNumber(phone)))
    .map(([phone, { customerName: name, deliveryAddress: address = null }]) => ({
      about: phone,
      valuePaise: 0,
      summary: `${name} ordered online, and is not among your customers.`,
      payload: { name, phone, address },
    }))
}
