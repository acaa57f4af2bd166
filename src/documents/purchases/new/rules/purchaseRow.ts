import { type PackOption, packOptions, pickPack } from '../../../../billing/packUnits'
import type { Product } from '../../../../store/records/Product'
import type { TradeValues } from '../../../../trade/rules/tradeField'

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
  discountPct: string
  discountRs: string
  free: string
  mrp: string
  ptr: string
  pts: string
  scheme: string
  tradeFields: TradeValues | null
  /** What the picked item put into these boxes: another pick puts its own there instead. */
  filled?: FromItem
}

export type FromItem = Partial<Pick<PurchaseRow, 'item' | 'hsn' | 'discountPct'>>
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
  discountPct: '',
  discountRs: '',
  free: '',
  mrp: '',
  ptr: '',
  pts: '',
  scheme: '',
  tradeFields: null,
}

export const newRow = (start: RowChange = {}): PurchaseRow => ({
  ...EMPTY,
  ...start,
  key: ++lastKey,
})

export const isBlankRow = ({ item, qty, rate, product }: PurchaseRow): boolean =>
  !product && [item, qty, rate].every((text) => text.trim() === '')

/** The units that the row can be bought in, its base unit first. */
export const optionsOf = ({ product }: Pick<PurchaseRow, 'product'>): PackOption[] =>
  packOptions(product)

type Bought = Pick<PurchaseRow, 'product' | 'buyUnit'>

export const selectedUnit = (row: Bought): string => row.buyUnit ?? optionsOf(row)[0]?.unit ?? 'PCS'

/** The pack in which the row is bought; null for single units. */
export const packOf = (row: Bought): PackOption | null =>
  pickPack(optionsOf(row), selectedUnit(row))
