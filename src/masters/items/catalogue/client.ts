import { api } from '#/net/client'
import type { Keyed } from '#/net/requestHeaders'

/**
 * What the server owns of the catalogue. The phone's own lists change with the next pull, so whoever
 * changes something here asks for a sync pass afterwards.
 */

export interface CategorySummaryRow {
  /** Null for the items without a category. */
  categoryId: string | null
  parentId: string | null
  name: string
  itemCount: number
  soldQuantity: string
  /** Before GST. */
  salesPaise: number
  /** At purchase price. */
  stockValuePaise: number
}

export type FieldEntity = 'ITEM' | 'PARTY'
export type FieldType = 'TEXT' | 'NUMBER' | 'DATE'

/** Only what is to change. */
export interface BulkEditChanges {
  sellingPricePaise?: number
  purchasePricePaise?: number
  mrpPaise?: number
  /** Up or down by so much, instead of `sellingPricePaise`. */
  sellingPriceChangeBps?: number
  hsnCode?: string
  defaultGstRateBps?: number
  /** Null takes the category off. */
  categoryId?: string | null
  reorderLevel?: string
  notForSale?: boolean
  /** Items that have a barcode keep it. */
  generateBarcode?: true
  metal?: 'GOLD' | 'SILVER' | 'PLATINUM'
  purity?: string
  makingMode?: 'PER_GRAM' | 'PERCENT' | 'FLAT'
  making?: string
  huid?: string
}

export interface PriceSheetRow {
  productId: string
  sellingPricePaise: number
}

export interface BulkEditRow {
  productId: string
  name: string
  status: 'ok' | 'unchanged' | 'error'
  /** Keyed by the names of the changes. */
  before: Readonly<Record<string, unknown>> | null
  after: Readonly<Record<string, unknown>> | null
  notes: readonly string[]
  error: string | null
}

export interface BulkEditResult {
  /** False for a check, which saves nothing. */
  confirmed: boolean
  summary: { ok: number; unchanged: number; error: number }
  rows: readonly BulkEditRow[]
}

export interface VariantGridResult {
  created: readonly unknown[]
  /** Sizes and colours that were there already. */
  skipped: readonly unknown[]
}

export type MergeKind = 'party' | 'item'

export interface MergePreview {
  keep: { name: string }
  remove: { name: string }
  moves: readonly { label: string; count: number }[]
  notes: readonly string[]
  /** What both say of one thing, and only one of them can go on saying. */
  differences?: readonly { field: string; of?: string; stays?: unknown; goes: unknown }[]
}

export const createCategory = (
  name: string,
  parentId: string | null,
  keyed: Keyed,
): Promise<{ id: string }> =>
  api.post('/item-categories', { name, ...(parentId ? { parentId } : {}) }, keyed)

export const renameCategory = (id: string, name: string, keyed: Keyed): Promise<unknown> =>
  api.patch(`/item-categories/${id}`, { name }, keyed)

export const deleteCategory = (id: string, keyed: Keyed): Promise<unknown> =>
  api.del(`/item-categories/${id}`, keyed)

/** The category "Other", made when the shop has none. */
export const ensureOtherCategory = (keyed: Keyed): Promise<{ id: string }> =>
  api.post('/item-categories/default', {}, keyed)

/** Both days belong to the period. */
export const categorySummary = (
  from: string,
  to: string,
): Promise<{ rows: readonly CategorySummaryRow[] }> =>
  api.get(`/item-categories/summary?from=${from}&to=${to}`)

export const createField = (
  entity: FieldEntity,
  label: string,
  fieldType: FieldType,
  printOnBill: boolean,
  keyed: Keyed,
): Promise<unknown> => api.post('/custom-fields', { entity, label, fieldType, printOnBill }, keyed)

export const updateField = (
  id: string,
  changes: { label?: string; fieldType?: FieldType; printOnBill?: boolean },
  keyed: Keyed,
): Promise<unknown> => api.patch(`/custom-fields/${id}`, changes, keyed)

export const deleteField = (id: string, keyed: Keyed): Promise<unknown> =>
  api.del(`/custom-fields/${id}`, keyed)

export const newBarcode = (): Promise<{ barcode: string }> => api.get('/products/barcode/new')

/** Without a key the server only says what would happen. */
function changeMany(path: string, body: object, keyed: Keyed | null): Promise<BulkEditResult> {
  return keyed
    ? api.post(path, { ...body, confirm: true }, keyed)
    : api.ask(path, { ...body, confirm: false })
}

export const bulkEdit = (
  productIds: readonly string[],
  changes: BulkEditChanges,
  keyed: Keyed | null,
): Promise<BulkEditResult> => changeMany('/products/bulk-edit', { productIds, changes }, keyed)

export const priceSheet = (
  rows: readonly PriceSheetRow[],
  keyed: Keyed | null,
): Promise<BulkEditResult> => changeMany('/products/price-sheet', { rows }, keyed)

export const mergePreview = (
  kind: MergeKind,
  keepId: string,
  removeId: string,
): Promise<MergePreview> => api.ask('/merge/preview', { kind, keepId, removeId })

export const mergeNow = (
  kind: MergeKind,
  keepId: string,
  removeId: string,
  keyed: Keyed,
): Promise<{ name: string }> => api.post('/merge', { kind, keepId, removeId }, keyed)

export const makeVariantGrid = (
  parentId: string,
  sizes: readonly string[],
  colours: readonly string[],
  keyed: Keyed,
): Promise<VariantGridResult> =>
  api.post(`/products/${parentId}/variants/grid`, { sizes, colours }, keyed)
