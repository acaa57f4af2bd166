import { timesOver } from '#/billing/rounding'
import { localBarcode } from '#/store/rules/localBarcode'
import { editProduct } from '#server/core/items/editProduct'
import { products, type Product } from '#server/core/items/items'
import { levelsOf } from '#server/core/stock/stockLevels'
import type { Saved } from '#server/frame/records'
import type { Shop } from '#server/frame/shop'
import type { ItemChanges } from './input'
import { gstFor } from './gstFor'
import { priceNotes } from './priceNotes'

/** The fields of an ornament, which an item keeps among those of its trade. */
const JEWEL = ['metal', 'purity', 'makingMode', 'making', 'huid'] as const

type Values = Record<string, unknown>

interface EditedRow {
  productId: string
  name: string
  status: 'ok' | 'unchanged' | 'error'
  before: Values | null
  after: Values | null
  notes: string[]
  error: string | null
}

const levelOf = (shop: Shop, id: string) => levelsOf(shop).find(id)?.reorderLevel ?? null

const jewelOf = (item: Product): Values => {
  const fields = item['tradeFields']
  return typeof fields === 'object' && fields ? { ...fields } : {}
}

/** What somebody types for many items does not fit each of them. */
function priceAfter(item: Product, changes: ItemChanges): number | null | undefined {
  const { sellingPricePaise, sellingPriceChangeBps: change } = changes
  if (change === undefined) return sellingPricePaise
  const price = item.sellingPricePaise
  return price ? timesOver(price, 10_000 + change, 10_000) : null
}

/** The barcodes of the shop, read once, when the first item needs a new one. */
export function barcodesOf(shop: Shop): () => string {
  let inUse: Set<string> | null = null
  return () => {
    inUse ??= new Set(
      products(shop)
        .list()
        .flatMap(({ barcode }) => barcode ?? []),
    )
    const barcode = localBarcode(inUse)
    inUse.add(barcode)
    return barcode
  }
}

/** One item before and after; it is changed only when that was confirmed. */
export function editItem(
  shop: Shop,
  id: string,
  changes: ItemChanges,
  { confirm, newBarcode }: { confirm: boolean; newBarcode: () => string },
): EditedRow {
  const item = products(shop).find(id)
  const row = { productId: id, name: item?.name ?? '', before: null, after: null }
  const failed = (error: string): EditedRow => ({ ...row, status: 'error', notes: [], error })
  if (!item?.isActive) return failed('This item was deleted.')

  const { hsnCode, defaultGstRateBps, reorderLevel, generateBarcode } = changes
  const price = priceAfter(item, changes)
  if (price === null) return failed('It has no sale price to change.')
  if (price === 0) return failed('That leaves nothing of its price.')
  const gst = gstFor(shop, item, { hsnCode, defaultGstRateBps })
  if (gst.error) return failed(gst.error)

  const { purchasePricePaise, mrpPaise, categoryId, notForSale } = changes
  const ofItem: Partial<Product> & Values = {
    sellingPricePaise: price,
    purchasePricePaise,
    mrpPaise,
    categoryId,
    notForSale,
    ...gst.changes,
    ...(generateBarcode && !item.barcode && { barcode: confirm ? newBarcode() : NEW_BARCODE }),
  }
  const jewel = jewelOf(item)
  const was: Values = { ...item, ...jewel, reorderLevel: levelOf(shop, id) }
  const asked: Values = {
    ...ofItem,
    ...Object.fromEntries(JEWEL.map((field) => [field, changes[field]])),
    reorderLevel,
  }
  const changed = Object.entries(asked).filter(
    ([field, value]) => value !== undefined && usual(value) !== usual(was[field]),
  )
  const before = Object.fromEntries(changed.map(([field]) => [field, was[field] ?? null]))
  const after = Object.fromEntries(changed)
  if (confirm) save(shop, item, after)
  const hasPrice = 'sellingPricePaise' in after || 'mrpPaise' in after
  return {
    ...row,
    status: changed.length > 0 ? 'ok' : 'unchanged',
    before,
    after,
    error: null,
    notes: [...gst.notes, ...(hasPrice ? priceNotes(shop, { ...item, ...after }) : [])],
  }
}

/** What the check shows: the number itself is made when it is saved. */
const NEW_BARCODE = 'new'

/** A switch that was never touched is off. */
const usual = (value: unknown): unknown => (value === false ? null : (value ?? null))

function save(shop: Shop, item: Saved<Product>, after: Values): void {
  const { reorderLevel, ...fields } = after
  const jewel = JEWEL.filter((field) => field in fields)
  const ofItem = Object.fromEntries(
    Object.entries(fields).filter(([field]) => !JEWEL.some((one) => one === field)),
  )
  const changes: Partial<Product> = {
    ...ofItem,
    ...(jewel.length > 0 && {
      tradeFields: {
        ...jewelOf(item),
        ...Object.fromEntries(jewel.map((field) => [field, fields[field]])),
      },
    }),
  }
  // As an edit by hand: a phone that changes the same item without a connection hears of this one.
  if (Object.keys(changes).length > 0) {
    editProduct(shop, { id: item.id, changes, base: undefined })
  }
  if (typeof reorderLevel === 'string') {
    levelsOf(shop).put(item.id, { reorderLevel }, { reorderLevel: null, overstockLevel: null })
  }
}

/** Among 3,000 rows nobody would find the two that want a look. */
const byNeed = ({ error, notes }: EditedRow): number => (error ? 0 : notes.length > 0 ? 1 : 2)

/** As the application shows it: what was changed, what was so already, and what cannot be. */
export function resultOf(confirmed: boolean, rows: readonly EditedRow[]) {
  const count = (wanted: EditedRow['status']) =>
    rows.filter(({ status }) => status === wanted).length
  return {
    confirmed,
    summary: { ok: count('ok'), unchanged: count('unchanged'), error: count('error') },
    rows: rows.toSorted((a, b) => byNeed(a) - byNeed(b)),
  }
}
