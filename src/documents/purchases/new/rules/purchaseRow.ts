import { type PackOption, packOptions, pickPack } from '#/billing/packUnits'
import type { Product } from '#/store/records/Product'
import type { TradeValues } from '#/trade/rules/tradeField'
import type { ReviewField } from '#/documents/scan/rules/formLine'

/** A row of a supplier's bill as typed. Quantity, free pieces and rate are in its buying unit. */
export interface PurchaseRow {
  /** Tells it apart for as long as the application runs. */
  key: number
  item: string
  hsn: string
  qty: string
  /** Rupees for one buying unit, without GST. */
  rate: string
  /** Null leaves it to the item. */
  gstBps: number | null
  product: Product | null
  batchNo: string
  /** Month and year. */
  expiry: string
  /** The day of manufacture. */
  mfg: string
  serials: readonly string[]
  buyUnit?: string
  /** A unit that the paper names and the item may not have: "BOX", and how many pieces one holds. */
  packUnit: string
  pack: string
  discountPct: string
  discountRs: string
  free: string
  mrp: string
  ptr: string
  pts: string
  scheme: string
  tradeFields: TradeValues | null
  /** A rate above the selling price that somebody has said is right. */
  rightRate?: string
  /** Boxes that a reader was not sure of, until somebody has changed them. */
  check: readonly ReviewField[]
  /** What the reader wrote beside the row. */
  remarks: readonly string[]
  /** What the picked item put into these boxes: another pick puts its own there instead. */
  filled?: FromItem
}

export type FromItem = Partial<
  Pick<PurchaseRow, 'item' | 'hsn' | 'discountPct' | 'packUnit' | 'pack'>
>
export type RowChange = Partial<Omit<PurchaseRow, 'key'>>

let lastKey = 0

const EMPTY: Omit<PurchaseRow, 'key'> = {
  item: '',
  hsn: '',
  qty: '',
  rate: '',
  gstBps: null,
  product: null,
  batchNo: '',
  expiry: '',
  mfg: '',
  serials: [],
  packUnit: '',
  pack: '',
  discountPct: '',
  discountRs: '',
  free: '',
  mrp: '',
  ptr: '',
  pts: '',
  scheme: '',
  tradeFields: null,
  check: [],
  remarks: [],
}

export const newRow = (start: RowChange = {}): PurchaseRow => ({
  ...EMPTY,
  ...start,
  key: ++lastKey,
})

export const isBlankRow = ({ item, qty, rate, product }: PurchaseRow): boolean =>
  !product && [item, qty, rate].every((text) => text.trim() === '')

/** The code on the paper, else the item's own. */
export const hsnOf = ({ hsn, product }: Pick<PurchaseRow, 'hsn' | 'product'>): string =>
  (hsn.trim() || product?.hsnCode || '').trim()

const CHECKED_BY: Readonly<Partial<Record<keyof PurchaseRow, ReviewField>>> = {
  item: 'description',
  hsn: 'hsnCode',
  qty: 'quantity',
  rate: 'unitCost',
  discountPct: 'discount',
  discountRs: 'discount',
  gstBps: 'gstRate',
  product: 'item',
  pack: 'packQty',
}

/** Whoever changes a box has looked at it. */
export function changedRow(row: PurchaseRow, changes: RowChange): PurchaseRow {
  const seen = Object.keys(changes).map((box) => CHECKED_BY[box as keyof PurchaseRow])
  const check = row.check.filter((field) => !seen.includes(field))
  return { ...row, check: check.length === row.check.length ? row.check : check, ...changes }
}

/** What is still to be looked at; an item knows its own code and rate. */
export const toCheck = ({ check, product }: PurchaseRow): readonly ReviewField[] =>
  product ? check.filter((field) => field !== 'hsnCode' && field !== 'gstRate') : check

type Bought = Pick<PurchaseRow, 'product' | 'buyUnit' | 'packUnit' | 'pack'>

const LONGEST_UNIT = 10

/** The pack as it was typed on the row; null until its number of pieces is one. */
export function typedPack({
  packUnit,
  pack,
}: Pick<Bought, 'packUnit' | 'pack'>): PackOption | null {
  const unit = packUnit.trim().toUpperCase()
  const found = /^(\d{1,6})(\.\d{1,3})?$/.exec(pack.trim())
  if (!unit || unit.length > LONGEST_UNIT || !found || Number(found[0]) === 0) return null
  return { unit, factor: String(Number(found[0])) }
}

/** The units that the row can be bought in, its base unit first. What the paper says of a pack wins. */
export function optionsOf(row: Bought): PackOption[] {
  const options = packOptions(row.product)
  const typed = typedPack(row)
  if (!typed || typed.unit === options[0]?.unit) return options
  return options.some(({ unit }) => unit === typed.unit)
    ? options.map((option) => (option.unit === typed.unit ? typed : option))
    : [...options, typed]
}

export const selectedUnit = (row: Bought): string =>
  row.buyUnit ?? (row.packUnit.trim().toUpperCase() || (optionsOf(row)[0]?.unit ?? 'PCS'))

/** The pack in which the row is bought; null for single units. */
export const packOf = (row: Bought): PackOption | null =>
  pickPack(optionsOf(row), selectedUnit(row))

/** Boxes without a number of pieces: taken for pieces, they would bring too few into stock. */
export const lacksPack = (row: Bought): boolean =>
  !optionsOf(row).some(({ unit }) => unit === selectedUnit(row))
