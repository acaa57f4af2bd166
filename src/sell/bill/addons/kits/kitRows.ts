import { computeLine, type LineInput } from '#/billing/computeLine'
import { isIntraStateSupply, placeOfSupplyFor } from '#/billing/placeOfSupply'
import { formatPaise, paiseToInput } from '#/billing/units'
import { tr, trf } from '#/i18n/tr'
import { pricingOf, ratesProblem } from '#/store/writes/priceDraft'
import type { BillDraft, BillRow } from '#/sell/bill/draft/BillDraft'
import { moneyToInput, newRow } from '#/sell/bill/draft/billRow'
import type { Bill } from '#/sell/bill/estimate/Bill'
import { billLine } from '#/sell/bill/estimate/billLine'
import type { BillShop } from '#/sell/bill/estimate/BillShop'
import { NO_OFFER } from '#/sell/bill/estimate/deriveBill'
import { priceOf } from '#/sell/bill/estimate/priceOf'
import { findLocalProduct } from '#/sell/bill/localFinders'
import type { VariantLine } from '#/sell/bill/pickers/variants/variantGrid'
import { hasVariants } from '#/sell/bill/pickers/variants/variantQuery'
import {
  kitDiscounts,
  kitReady,
  type SchoolKit,
  type SchoolKitLine,
} from '#/sell/bill/rules/kitDiscounts'
import type { Product } from '#/store/records/Product'

interface KitSetting {
  draft: BillDraft
  shop: BillShop
  bill: Bill
}

/** Null where it is not here, or not sold. */
async function bookOf(productId: string): Promise<Product | null> {
  const item = await findLocalProduct(productId)
  return item && item.deletedAt === null && !item.notForSale ? item : null
}

/** The kit with the sizes that are chosen in the place of each article; null when one was left without. */
export async function sizedKit(
  kit: SchoolKit,
  choose: (article: Product, pieces: string) => Promise<readonly VariantLine[] | null>,
): Promise<SchoolKit | null> {
  const lines: SchoolKitLine[] = []
  for (const line of kit.lines) {
    const book = line.available ? await bookOf(line.productId) : null
    if (book && (await hasVariants(book))) {
      const sizes = await choose(book, line.quantity)
      if (!sizes) return null
      for (const { product, qty } of sizes) {
        lines.push({ ...line, productId: product.id, name: product.name, quantity: qty })
      }
    } else lines.push(line)
  }
  return { ...kit, lines }
}

/** The rows of the books that are here, and the names of the others. */
async function booksOf(kit: SchoolKit, { shop }: KitSetting) {
  const { ready, missing } = kitReady(kit)
  const inclusive = shop.prefs?.priceIncludesTaxDefault ?? false
  const leftOut = [...missing]
  const rows: BillRow[] = []
  for (const { productId, name, quantity } of ready) {
    const item = await bookOf(productId)
    if (!item) leftOut.push(name ?? '?')
    else {
      const row = newRow(item, quantity, inclusive)
      // What costs nothing in a kit is a part of it.
      rows.push(item.sellingPricePaise === 0 ? { ...row, price: '0' } : row)
    }
  }
  return { rows, leftOut }
}

/** How the books go into the pricing of this bill; null when one of them has no price or no rate. */
function inputsOf(rows: readonly BillRow[], { bill }: KitSetting): LineInput[] | null {
  const lines = rows.map((row) => billLine(row, priceOf(row, null), NO_OFFER))
  const { billOfSupply } = bill.modes
  const canPrice =
    lines.every(({ unitPricePaise }) => unitPricePaise !== null) &&
    ratesProblem(lines, billOfSupply, bill.day) === null
  return canPrice ? lines.map((line) => pricingOf(line, billOfSupply, bill.day)) : null
}

function isInState({ draft, shop, bill }: KitSetting): boolean {
  const { customer, options } = draft
  const state = shop.seller?.stateCode ?? ''
  const place = placeOfSupplyFor(customer?.gstin, state, customer?.stateCode)
  return !bill.modes.billOfSupply && isIntraStateSupply(state, place, options.supplyType)
}

function shareKitPrice(rows: readonly BillRow[], kitPricePaise: number, setting: KitSetting) {
  const inputs = inputsOf(rows, setting)
  if (!inputs) {
    const message = tr(
      'Some books have no price or GST rate, so the kit price could not be shared over them. Set those first.',
    )
    return { rows, message }
  }
  const evenTax = isInState(setting)
  const { discounts, listPaise, payPaise } = kitDiscounts(inputs, kitPricePaise, (line) =>
    computeLine({ ...line, evenTax }),
  )
  const message = discounts.some((paise) => paise > 0)
    ? trf(
        'Kit price {0}: the books are billed at their own prices, less {1} spread over them.',
        formatPaise(payPaise),
        formatPaise(listPaise - payPaise),
      )
    : trf(
        'The books come to {0}, not more than the kit price {1}: no discount given.',
        formatPaise(listPaise),
        formatPaise(kitPricePaise),
      )
  if (payPaise === listPaise) return { rows, message }
  // With the prices of a list, or of the customer's last bill, the kit would come to another sum than its own.
  const own = rows.map((row, at) => ({
    ...row,
    price: paiseToInput(priceOf(row, null) ?? 0),
    discount: moneyToInput(discounts[at]),
    isSettled: true,
  }))
  return { rows: own, message }
}

/** The lines that a kit puts on the bill, and what there is to say about them. */
export async function kitRows(
  kit: SchoolKit,
  setting: KitSetting,
): Promise<{ rows: readonly BillRow[]; note: string }> {
  const { rows, leftOut } = await booksOf(kit, setting)
  const left = leftOut.length > 0 ? trf('Left out (not found): {0}.', leftOut.join(', ')) : ''
  if (!kit.kitPricePaise || rows.length === 0) return { rows, note: left }
  const shared = shareKitPrice(rows, kit.kitPricePaise, setting)
  return { rows: shared.rows, note: [shared.message, left].filter(Boolean).join(' ') }
}
