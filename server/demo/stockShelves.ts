import { indiaDay } from '#/billing/indiaDay'
import { timesOver } from '#/billing/rounding'
import { openingStock } from '../core/figures/costs'
import { products, services, type Product } from '../core/items/items'
import { contacts } from '../core/parties/parties'
import { questionOf } from '../core/rates/rateBook'
import { moveStock } from '../core/stock/stock'
import type { Shop } from '../frame/shop'
import { SERVICES, SHELVES } from './shelves'
import { PARTIES } from './people'
import type { Trade } from './trades'

/** Round prices with the tax on top: whoever tries the till can check its sums in the head. */
const EASY_SUMS: Partial<Product>[] = [
  { name: 'Soap', hsnCode: '3401', sellingPricePaise: 20_00 },
  { name: 'Biscuits', hsnCode: '1905', sellingPricePaise: 30_00, barcode: barcode(0) },
  { name: 'Sugar, loose', hsnCode: '1701', sellingPricePaise: 60_00, unit: 'KGS' },
]

/** How much there is of an item, and what of its price the shop keeps. */
export type Usual = (
  item: Partial<Product>,
  shelf: string,
) => { millis?: number; marginBps: number }

/** @param usual of a shop that people look at; without it, it is one for tests */
export function stockShelves(shop: Shop, trade: Trade, usual?: Usual): void {
  let made = 0
  for (const [name, shelf] of Object.entries(SHELVES[trade])) {
    const { id: categoryId } = shop
      .records<{ name: string; parentId: null; deletedAt: null }>('itemCategory')
      .add({ name, parentId: null, deletedAt: null })
    for (const [hsnCode, defaultGstRateBps, item, packs] of shelf) {
      for (const pack of packs.split(', ')) {
        const [, size = '', rupees] = /^(.*) (\d+)$/.exec(pack) ?? []
        const loose = size === 'loose'
        const price = Number(rupees) * 100
        const sold = { unit: loose ? 'KGS' : 'PCS', sellingPricePaise: price }
        const { millis, marginBps } = usual?.(sold, name) ?? { marginBps: 1200 }
        const stocked = {
          ...sold,
          name: `${item} ${size}`,
          hsnCode,
          defaultGstRateBps,
          categoryId,
          // Bought without the tax that the price holds.
          purchasePricePaise: timesOver(price, 10_000 - marginBps, 10_000 + defaultGstRateBps),
          priceIncludesTax: true,
          gstVariant: answerFor(hsnCode, defaultGstRateBps),
          ...(!loose && { mrpPaise: price, barcode: barcode(++made) }),
        }
        addItem(shop, stocked, millis)
      }
    }
  }
  // Tests add up 18 %. Before people it is the rate of the law, or their GST page would ask about it.
  const defaultGstRateBps = usual ? 500 : 1800
  for (const item of trade === 'kirana' ? EASY_SUMS : []) {
    addItem(shop, { unit: 'PCS', defaultGstRateBps, priceIncludesTax: false, ...item })
  }
}

/** The day before the first bill of the demo shop: nothing is sold that has not come in. */
export const openedOn = (shop: Shop): string => indiaDay(shop.db.now() - 10 * 86_400_000)

export function addItem(
  shop: Shop,
  item: Partial<Product>,
  millis = item.unit === 'KGS' ? 100_000 : 48_000,
): void {
  const { id } = products(shop).add({ name: '', isActive: true, ...item })
  const movedOn = openedOn(shop)
  const opening = { productId: id, millis, movedOn, notes: 'Opening stock' }
  moveStock(shop, openingStock(shop, opening))
}

/** The answer to the question that the item's code asks, as the rate on its shelf tells it. */
function answerFor(code: string, rateBps: number): string | null {
  const question = questionOf(code, code.startsWith('99') ? 'SAC' : 'HSN')
  return question?.options.find((option) => option.rateBps === rateBps)?.variant ?? null
}

/** An EAN-13 with its check digit. */
function barcode(serial: number): string {
  const digits = `8900000${String(serial + 10_001)}`
  const sum = Array.from(digits, (digit, at) => Number(digit) * (at % 2 ? 3 : 1)).reduce(
    (all, part) => all + part,
  )
  return `${digits}${(10 - (sum % 10)) % 10}`
}

export function addPeople(shop: Shop): void {
  for (const [displayName, type, phone, stateCode, gstin] of PARTIES) {
    contacts(shop).add({
      displayName,
      type,
      phone: phone ? `+91${phone}` : null,
      stateCode: stateCode ?? null,
      gstin: gstin ?? null,
      billingAddress: phone ? { line1: 'Station Road', city: 'Anand', pincode: '388001' } : null,
      isActive: true,
    })
  }
}

export function addServices(shop: Shop, trade: Trade): void {
  for (const [sacCode, defaultGstRateBps, name, rupees] of SERVICES[trade] ?? []) {
    services(shop).add({
      name,
      sku: null,
      sacCode,
      unit: null,
      sellingPricePaise: rupees * 100,
      defaultGstRateBps,
      isGstExempt: defaultGstRateBps === 0,
      isActive: true,
    })
  }
}
