import { timesOver } from '#/billing/rounding'
import type { Saved } from '../../frame/records'
import type { Shop } from '../../frame/shop'
import { bills } from '../bills/bills'
import { chargesGst } from '../bills/chargesGst'
import type { LineInput } from '../bills/input'
import type { BillLine } from '../bills/price'
import { gstInPrice } from '../items/gstInPrice'
import { products, services } from '../items/items'
import { jobs } from '../jobs/jobs'
import { plans as feePlans } from '../memberships/plans'
import { plans } from '../orders/plans'
import { orders } from '../orders/salesOrders'
import { type ListedPrice, listedPrices } from '../prices/priceLists'
import { quotations } from '../quotations/quotations'
import { rateOfItem } from '../rates/itemRate'
import { rooms } from '../rooms/rooms'
import { savePreferences } from '../settings/preferences'
import { type Business, businessOf, hasNoGst } from './business'

/** An item's own price is left to the item, which knows by itself what it means. */
const withGstInside = (lines: readonly LineInput[]): LineInput[] =>
  lines.map((line) => (line.unitPricePaise == null ? line : { ...line, priceIncludesTax: true }))

/** Lines that were priced before: phones show them, and send them back with whatever is changed. */
const toldWithGst = (lines: readonly BillLine[]): BillLine[] =>
  lines.map((line) => ({
    ...line,
    priceIncludesTax: true,
    inclusivePricePaise: line.inclusivePricePaise ?? line.unitPricePaise,
  }))

/**
 * For the day on which GST begins, where it comes out of the prices that customers pay: what was agreed on before, such
 * as a monthly rent, is one of them.
 */
export function keepAgreedPrices(shop: Shop): void {
  for (const { id } of feePlans(shop).list()) feePlans(shop).change(id, { priceIncludesTax: true })
  for (const { id, invoiceTemplate } of plans(shop).list()) {
    const lines = withGstInside(invoiceTemplate.lines)
    plans(shop).change(id, { invoiceTemplate: { ...invoiceTemplate, lines } })
  }
  for (const { id, lines } of orders(shop).list({ where: { status: 'draft' } })) {
    orders(shop).change(id, { lines: withGstInside(lines) })
  }
  for (const { id, sent, lines } of quotations(shop).list()) {
    quotations(shop).change(id, {
      sent: { ...sent, lines: withGstInside(sent.lines) },
      lines: toldWithGst(lines),
    })
  }
  for (const { id, invoiceId, lines, pricedLines } of jobs(shop).list()) {
    if (bills(shop).find(invoiceId ?? '')?.status === 'ISSUED') continue
    jobs(shop).change(id, { lines: withGstInside(lines), pricedLines: toldWithGst(pricedLines) })
  }
  // A tariff goes by a switch of its own.
  if (rooms(shop).count() > 0) savePreferences(shop, { tradePrefs: { 'room.inclusive': true } })
}

/** The GST and the cess in a listed price that customers pay, in basis points. */
function taxInside(shop: Shop, { productId, serviceItemId, pricePaise }: ListedPrice): number {
  const item = productId ? products(shop).find(productId) : null
  if (item) {
    return gstInPrice(shop)(item)
      ? rateOfItem(item, pricePaise, 1000, true) + (item.defaultCessBps ?? 0)
      : 0
  }
  const service = serviceItemId ? services(shop).find(serviceItemId) : null
  return service?.isGstExempt || !gstInPrice(shop)(null) ? 0 : (service?.defaultGstRateBps ?? 0)
}

/**
 * Price lists hold prices before GST, which nobody told from others until it began. To be called once for each: the
 * second time it would be too low.
 */
export function keepListedPrices(shop: Shop, prices: readonly Saved<ListedPrice>[]): void {
  for (const price of prices) {
    const rateBps = taxInside(shop, price)
    if (rateBps === 0) continue
    const pricePaise = timesOver(price.pricePaise, 10_000, 10_000 + rateBps)
    const gstTakenOut = { fromPaise: price.pricePaise, toPaise: pricePaise }
    listedPrices(shop).change(price.id, { pricePaise, gstTakenOut })
  }
}

/** Until the day on which GST begins nothing is added to a listed price: lowered before, it would be too low. */
export function listsFollowGst(shop: Shop): void {
  if (!businessOf(shop).listsFollow || !chargesGst(shop)) return
  keepListedPrices(shop, listedPrices(shop).list())
  shop.records<Business>('business').change(shop.id, { listsFollow: false })
}

/** For a shop that gives GST up, or puts its beginning off. What somebody has typed since stays. */
export function listsWithoutGst(shop: Shop): void {
  const lowered = listedPrices(shop)
    .list()
    .flatMap(({ id, pricePaise, gstTakenOut }) =>
      gstTakenOut?.toPaise === pricePaise ? { id, pricePaise: gstTakenOut.fromPaise } : [],
    )
  for (const { id, pricePaise } of lowered) {
    listedPrices(shop).change(id, { pricePaise, gstTakenOut: null })
  }
  const listsFollow = lowered.length > 0 && !hasNoGst(businessOf(shop).registrationType)
  shop.records<Business>('business').change(shop.id, { listsFollow })
}
