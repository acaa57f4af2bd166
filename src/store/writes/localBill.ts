import type { BillCharge } from '#/billing/billCharge'
import type { BillOptions } from '#/billing/billOptions'
import type { ServiceItem } from '#/billing/serviceItem'
import { TABLE_SERVICE_SAC } from '#/billing/tableService'
import type { Invoice } from '../records/Invoice'
import type { Product } from '../records/Product'
import type { Address, TradeFieldValues } from './values'

/** One line of a bill as the screens give it: an item or a service. */
export interface LocalLine {
  product?: Product | null
  service?: ServiceItem | null
  qty: string
  /** Null for the price in the catalogue. */
  unitPricePaise?: number | null
  discountBps?: number | null
  discountPaise?: number | null
  priceIncludesTax?: boolean
  freeQty?: string | null
  /** The pack that was sold, and how many units it holds. */
  saleUnit?: string | null
  unitFactor?: string | null
  serials?: readonly string[]
  /** The batch that the cashier took it from, which the server may correct. */
  batch?: { batchNo: string; expiry: number | null } | null
  refillDays?: number | null
  schemeId?: string | null
  tradeFields?: TradeFieldValues | null
  /** Set on a dish served at a table: it is billed as a service, at the rate of the restaurant. */
  tableService?: { gstRateBps: number } | null
}

export interface LocalBillInput {
  /** A new bill's own id, for whoever keeps it before the bill is written. */
  id?: string
  invoiceDate?: number
  dueDate?: number | null
  placeOfSupply?: string | null
  notes?: string | null
  terms?: string | null
  reverseCharge?: boolean
  shipTo?: Address | null
  options?: BillOptions
  charges?: readonly BillCharge[]
  /** What a new bill is written with, such as its payments: all of it is saved, or nothing. */
  alongside?: (bill: Invoice) => void
}

export const lineName = ({ product, service }: LocalLine): string =>
  product?.name ?? service?.name ?? ''

/** Liquor is outside GST and has no code. */
export const lineCode = ({ product, service, tableService }: LocalLine): string =>
  tableService ? TABLE_SERVICE_SAC : product?.hsnCode || service?.sacCode || ''

export const linePricePaise = ({ product, service, unitPricePaise }: LocalLine): number | null =>
  unitPricePaise ?? (product ? product.sellingPricePaise : (service?.sellingPricePaise ?? null))
