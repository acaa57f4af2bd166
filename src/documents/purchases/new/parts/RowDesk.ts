import type { Product } from '#/store/records/Product'
import type { TradeFieldDef } from '#/trade/rules/tradeField'
import type { DistributorTerms } from '#/documents/purchases/suppliers/client'
import type { RowChange } from '../rules/purchaseRow'

/** What every row of the bill shares. It changes seldom, so that a key draws the row it is typed in alone. */
export interface RowDesk {
  trade: string | null
  knowsTrade: boolean
  countsFree: boolean
  gstSlabsBps: readonly number[]
  lineFields: readonly TradeFieldDef[]
  keepsStock: boolean
  hasChassis: boolean
  items: readonly Product[] | undefined
  /** The distributor, as far as the server knows it. */
  supplierId: string | null
  /** The supplier has no GSTIN: an item's own rate says nothing of what was charged. */
  isUntaxed: boolean
  /** Nobody gives the shop its GST back: it is part of what goods cost. */
  addsGst: boolean
  change: (key: number, changes: RowChange) => void
  pick: (key: number, item: Product) => void
  /** As the distributor gave them the last time. */
  takeTerms: (key: number, terms: DistributorTerms) => void
  remove: (key: number) => void
  /** Opens the list of all items. */
  choose: (key: number) => void
  addItem: (key: number) => void
  addUnit: (key: number) => void
  typeSerials: (key: number) => void
  /** Unfolds a row, and leads the keyboard there. */
  open: (key: number) => void
  /** Enter in the last box: the next row, or a new one. */
  next: (key: number) => void
}
