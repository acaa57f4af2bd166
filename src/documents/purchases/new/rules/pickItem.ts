import { millisToQtyString, paiseToInput, qtyToMillis } from '#/billing/units'
import { schemeFree } from './distributorTerms'
import { expiryAsMonthYear, parseGs1 } from '#/devices/scan/rules/gs1'
import type { VariantLine } from '#/sell/bill/pickers/variants/variantGrid'
import { packPrinted } from '#/sell/bill/rules/packPrinted'
import { textIn } from '#/sell/bill/rules/given'
import { standingDiscountText } from '#/sell/counter/rules/discountText'
import type { Product } from '#/store/records/Product'
import { nameWithSize } from '#/store/rules/variants'
import type { BrandDiscount, DistributorTerms } from '#/documents/purchases/suppliers/client'
import type { BillForm } from './billForm'
import { type FromItem, isBlankRow, newRow, type PurchaseRow, type RowChange } from './purchaseRow'
import { type PacksBought, startPack } from './startPack'

/** How the shop buys. */
export interface Customs {
  discounts: readonly BrandDiscount[] | null
  packs: PacksBought
}

/** The row with its item. What was typed stays; what an earlier pick filled in is the new item's now. */
export function withItem(
  row: PurchaseRow,
  item: Product,
  { discounts, packs }: Customs,
): PurchaseRow {
  const isOpen = (box: keyof FromItem) => row[box].trim() === '' || row[box] === row.filled?.[box]
  const { buyUnit, packUnit = '', pack = '' } = isOpen('packUnit') ? startPack(item, packs) : {}
  const filled: FromItem = {
    ...(isOpen('packUnit') && { packUnit, pack }),
    ...(isOpen('item') && { item: item.name }),
    ...(isOpen('hsn') && { hsn: item.hsnCode }),
    ...(isOpen('discountPct') &&
      row.discountRs.trim() === '' && {
        discountPct: standingDiscountText(item.brand, discounts),
      }),
  }
  const { buyUnit: _, ...rest } = row
  // Pieces of the item that was picked before are none of this one.
  const serials = row.product && row.product.id !== item.id ? [] : row.serials
  const [metal, purity] = [textIn(item.tradeFields['metal']), textIn(item.tradeFields['purity'])]
  const tradeFields = metal ? { ...row.tradeFields, metal, purity: purity ?? '' } : row.tradeFields
  return {
    ...rest,
    ...(buyUnit && { buyUnit }),
    ...filled,
    serials,
    tradeFields,
    product: item,
    filled,
  }
}

const rupeesOf = (paise: number | null | undefined): string => (paise ? paiseToInput(paise) : '')
const percentOf = (bps: number | null | undefined): string => (bps ? String(bps / 100) : '')

/** The row and the bill with what the distributor gave the last time. */
export function withTerms(form: BillForm, key: number, terms: DistributorTerms): BillForm {
  const cashDiscount = percentOf(terms.cashDiscountBps) || form.cashDiscount
  const rows = form.rows.map((row) => {
    if (row.key !== key) return row
    const scheme = terms.schemeText ?? ''
    return {
      ...row,
      scheme,
      free: schemeFree(row.qty, scheme) ? '' : row.free,
      discountPct: percentOf(terms.discountBps),
      ptr: rupeesOf(terms.ptrPaise) || row.ptr,
      pts: rupeesOf(terms.ptsPaise) || row.pts,
    }
  })
  return { ...form, cashDiscount, rows }
}

interface ScannedItem {
  item: Product
  /** As a weighing scale prints it. */
  qty?: string | undefined
}

/** One more of the item whose code was read, with the batch, the expiry and the serial number that its pack carries. */
export function withScanned(
  rows: readonly PurchaseRow[],
  { item, qty: weighed }: ScannedItem,
  code: string,
  customs: Customs,
): PurchaseRow[] {
  const read = item.tracksBatches ? parseGs1(code) : null
  const batch = read?.batch
  const isLotOnly = item.tradeFields['lotOnly'] === true
  const carried: RowChange = batch
    ? { batchNo: batch, expiry: read.expiry && !isLotOnly ? expiryAsMonthYear(read.expiry) : '' }
    : {}
  const { serial } = packPrinted(item, code)
  const isThere = (row: PurchaseRow) =>
    serial !== null && row.product?.id === item.id && row.serials.includes(serial)
  if (rows.some(isThere)) return [...rows]
  const numbered = serial === null ? [] : [serial]
  const same = rows.find(
    (row) =>
      row.product?.id === item.id &&
      (!batch || !row.batchNo.trim() || row.batchNo.trim().toUpperCase() === batch),
  )
  if (same) {
    const before = qtyToMillis(same.qty) ?? 0
    const more = qtyToMillis(weighed ?? '1') ?? 1000
    const next = {
      ...same,
      qty: millisToQtyString(before + more),
      serials: [...same.serials, ...numbered],
      ...(!same.batchNo.trim() && carried),
    }
    return rows.map((row) => (row === same ? next : row))
  }
  const free = rows.find((row) => !row.product && row.item.trim() === '')
  // A scale counts in the item's own unit.
  const packs: PacksBought = weighed ? new Map() : customs.packs
  const picked = withItem(free ?? newRow(), item, { ...customs, packs })
  const start = { ...picked, qty: weighed ?? '1', serials: numbered, ...carried }
  return free ? rows.map((row) => (row === free ? start : row)) : [...rows, start]
}

/**
 * A row for each size and colour. The row that they were chosen for gives them its rate, and goes:
 * the words that found them would stay behind as goods, and be bought a second time.
 */
export function withVariants(
  rows: readonly PurchaseRow[],
  lines: readonly VariantLine[],
  forKey: number | null,
): PurchaseRow[] {
  const asked = rows.find(({ key }) => key === forKey)
  const added = lines.map(({ product, qty }) =>
    newRow({
      product,
      item: nameWithSize(product),
      hsn: product.hsnCode,
      qty,
      rate: asked?.rate ?? '',
      gstBps: asked?.gstBps ?? null,
    }),
  )
  const left = rows.filter(
    (row) => !(row === asked ? !row.product && !row.qty.trim() : isBlankRow(row)),
  )
  return [...left, ...added]
}
