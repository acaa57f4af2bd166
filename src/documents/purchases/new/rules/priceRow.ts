import type { LineAmounts } from '#/billing/computeLine'
import { factorMillis, type PackOption, packOk, packStockQuantity } from '#/billing/packUnits'
import { purchaseLineAmounts, purchaseLineRateBps } from '#/billing/purchaseLine'
import { timesOver } from '#/billing/rounding'
import { millisToQtyString, qtyToMillis, rupeesToPaise } from '#/billing/units'
import { isJewelItem } from '#/trade/rules/jewels/jewelLine'
import { tr, trf, trk } from '#/i18n/tr'
import { parseExpiry } from '#/sell/bill/rules/batchExpiry'
import type { Product } from '#/store/records/Product'
import { scrapRcmCode } from '#/documents/purchases/rules/reverseCharge'
import { schemeFree } from './distributorTerms'
import { hsnOf, lacksPack, packOf, type PurchaseRow } from './purchaseRow'

export interface RowRules {
  billDate: string
  /** Whether the server takes discounts, free pieces and the like. */
  knowsTrade: boolean
  /** The shop writes free pieces on its bills. */
  countsFree: boolean
  /** Who has no GSTIN charges no GST: a row begins without, whatever its item says. */
  isUntaxed?: boolean
  /** Scrap alone put the bill under reverse charge: what lies beside it, such as newspapers, begins without GST. */
  taxesScrapOnly?: boolean
}

/** What keeps a row from being saved: the box to look at, and why in English. */
export interface RowProblem {
  box: keyof PurchaseRow
  text: string
  /** What the server said; it stands in the place of the text. */
  reason?: string
}

export const problemText = ({ text, reason }: RowProblem): string =>
  reason === undefined ? tr(text) : trf(text, reason)

export interface PricedPurchaseRow {
  row: PurchaseRow
  pack: PackOption | null
  qtyMillis: number | null
  unitCostPaise: number | null
  needsBatch: boolean
  /** The last moment of the batch's month. */
  expiryMs: number | null
  /** Its batches do not expire. */
  lotOnly: boolean
  /** Null for an item that has no rate, until one is chosen. */
  gstBps: number | null
  amounts: LineAmounts | null
  mrp: number | null
  ptr: number | null
  pts: number | null
  /** As far as they count on this bill. */
  discountPct: string
  discountRs: string
  free: string
  problem: RowProblem | null
}

const isBlank = (text: string): boolean => text.trim() === ''
const paiseOrNull = (text: string): number | null => (isBlank(text) ? null : rupeesToPaise(text))

export function priceRow(row: PurchaseRow, rules: RowRules): PricedPurchaseRow {
  const { product } = row
  const pack = packOf(row)
  const qtyMillis = qtyToMillis(row.qty)
  const unitCostPaise = rupeesToPaise(row.rate)
  const needsBatch = product?.tracksBatches ?? false
  const typed = {
    discountPct: rules.knowsTrade ? row.discountPct : '',
    discountRs: rules.knowsTrade ? row.discountRs : '',
    // The supplier's scheme holds whatever the shop writes on its own bills, and for the quantity as it is now.
    free: rules.knowsTrade
      ? (rules.countsFree && row.free.trim()) || schemeFree(row.qty, row.scheme)
      : '',
  }
  const beginsUntaxed =
    rules.isUntaxed || (rules.taxesScrapOnly && scrapRcmCode(hsnOf(row), rules.billDate) === null)
  const gstBps = purchaseLineRateBps(
    row.gstBps ?? (beginsUntaxed ? 0 : null),
    product,
    qtyMillis,
    unitCostPaise,
    rules.billDate,
    // Price slabs go by what one piece costs, not by what a pack does.
    pack ? (factorMillis(pack.factor) ?? undefined) : undefined,
  )
  const priced = {
    row,
    pack,
    qtyMillis,
    unitCostPaise,
    needsBatch,
    expiryMs: needsBatch ? parseExpiry(row.expiry) : null,
    lotOnly: needsBatch && product?.tradeFields['lotOnly'] === true,
    gstBps,
    amounts:
      gstBps === null
        ? null
        : purchaseLineAmounts({ qty: row.qty, rate: row.rate, ...typed }, gstBps),
    mrp: paiseOrNull(row.mrp),
    ptr: paiseOrNull(row.ptr),
    pts: paiseOrNull(row.pts),
    ...typed,
  }
  return { ...priced, problem: problemOf(priced) }
}

/** What one of the item's own units costs where it sells for less, both without GST; null where all is well. */
export function aboveSellingPrice(
  priced: PricedPurchaseRow,
): { costPaise: number; pricePaise: number } | null {
  const { row, pack, qtyMillis, amounts, gstBps } = priced
  const { sellingPricePaise = 0, priceIncludesTax = false } = row.product ?? {}
  // An ornament sells at the day's rate.
  if (isJewelItem(row.product?.tradeFields)) return null
  const millis = qtyMillis && packStockQuantity(millisToQtyString(qtyMillis), pack?.factor ?? '1')
  const inStock = millis ? qtyToMillis(millis) : null
  if (!sellingPricePaise || !inStock || !amounts || row.rightRate === row.rate) return null
  const costPaise = timesOver(amounts.taxablePaise, 1000, inStock)
  const pricePaise = priceIncludesTax
    ? timesOver(sellingPricePaise, 10_000, 10_000 + (gstBps ?? 0))
    : sellingPricePaise
  return costPaise > pricePaise ? { costPaise, pricePaise } : null
}

/** Prices a row once for as long as it stays as it is: a key costs one row, not thirty. */
export function rowPricer(rules: RowRules): (row: PurchaseRow) => PricedPurchaseRow {
  const known = new WeakMap<PurchaseRow, PricedPurchaseRow>()
  return (row) => {
    const priced = known.get(row) ?? priceRow(row, rules)
    known.set(row, priced)
    return priced
  }
}

/** The server has not taken the new item, and will not. */
export const isRefused = ({ serverId, syncState }: Pick<Product, 'serverId' | 'syncState'>) =>
  !serverId && syncState === 'error'

/** The first thing to mend, in the order in which the boxes stand. */
function problemOf(priced: Omit<PricedPurchaseRow, 'problem'>): RowProblem | null {
  const { row, pack, needsBatch, expiryMs, lotOnly } = priced
  const { product } = row
  const madeAfterExpiry =
    row.mfg !== '' && expiryMs !== null && Date.parse(`${row.mfg}T00:00:00Z`) > expiryMs
  const checks: [isBad: boolean, box: keyof PurchaseRow, text: string][] = [
    [isBlank(row.item), 'item', trk('Say what was bought.')],
    [priced.qtyMillis === null, 'qty', trk('Type how many, such as 12 or 2.5.')],
    [
      !priced.unitCostPaise,
      'rate',
      trk(
        'Type the rate from the bill, above 0. If it came free, type the usual rate, and 100% off.',
      ),
    ],
    [
      lacksPack(row) || !packOk(pack),
      'pack',
      trk('Type how many pieces one of these holds, or choose single pieces.'),
    ],
    [
      priced.gstBps === null,
      'gstBps',
      trk('This item has no GST rate. Choose the one on the bill.'),
    ],
    [!/^(\d{4,8})?$/.test(row.hsn.trim()), 'hsn', trk('An HSN or SAC code has 4 to 8 digits.')],
    [
      priced.gstBps !== null && priced.amounts === null,
      'discountPct',
      trk('Check the discount and the free pieces.'),
    ],
    [!isBlank(row.mrp) && priced.mrp === null, 'mrp', trk('This is not an amount in rupees.')],
    [!isBlank(row.ptr) && priced.ptr === null, 'ptr', trk('This is not an amount in rupees.')],
    [!isBlank(row.pts) && priced.pts === null, 'pts', trk('This is not an amount in rupees.')],
    [needsBatch && isBlank(row.batchNo), 'batchNo', trk('Type the batch number from the pack.')],
    [
      needsBatch && !lotOnly && expiryMs === null,
      'expiry',
      trk('Type the expiry as month and year, such as 03/2028.'),
    ],
    [madeAfterExpiry, 'mfg', trk('It cannot be made after it expires.')],
    [
      product !== null && isRefused(product),
      'product',
      trk('The server did not take this new item: {0}'),
    ],
    [
      product !== null && !product.serverId,
      'product',
      trk('This new item is still on its way to the server. It takes a moment.'),
    ],
  ]
  const found = checks.find(([isBad]) => isBad)
  if (!found) return null
  const [, box, text] = found
  const isNotTaken = box === 'product' && product !== null && isRefused(product)
  return { box, text, ...(isNotTaken && { reason: product.syncError ?? '' }) }
}
