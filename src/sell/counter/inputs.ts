/**
 * What the counter's components are given, so that each can be written without waiting for its
 * neighbours. A component takes its inputs from here: `export function BillView(props: BillViewInputs)`.
 */
import type { ReactNode } from 'react'
import type { BillOptions } from '../../billing/billOptions'
import type { PricedBill } from '../../billing/computeInvoiceLines'
import type { Product } from '../../store/records/Product'
import type { CartBill, CartDiscount, CartLine, CounterCart } from './rules/cart'
import type { CartPricing } from './rules/cartTotals'
import type {
  PosColour,
  PosConfig,
  PosLayout,
  PosPayMode,
  PosRules,
  PosTileLook,
} from './rules/posConfig'
import type { PosAction } from './rules/roleCan'

export type Trade = string | null
export type Sections = readonly string[] | null | undefined
/** Items by their ids on this phone. */
export type ItemsById = ReadonlyMap<string, Product>

export interface MenuEntry {
  label: string
  onPress: () => void
}

/** Whether the person at the counter may go ahead, perhaps after a manager has typed a PIN. */
export type AskManager = (action: PosAction) => Promise<boolean>

/** A counter job's screen: the name of a route, and the tab on which it opens. */
export interface DeskTarget {
  row: string
  tab?: string
}

/** A sale that is done. */
export interface PaidSale {
  /** The bill on this phone; null in practice mode, which writes none. */
  invoiceId: string | null
  number: string | null
  totalPaise: number
  changePaise: number
  mode: PosPayMode
  split: boolean
  /** What is still owed. Recording a payment is offered for this alone: the rest is recorded already. */
  duePaise: number
}

// home/ ───────────────────────────────────────────────────────────────────────────────────────────

export interface CounterScreenInputs {
  onSignOut: () => void
  onOpenDesk: (target: DeskTarget) => void
  /** Jobs whose screen is still to come are left out. */
  isDeskBuilt?: ((target: DeskTarget) => boolean) | undefined
  /** Opens the bill's preview, to print or share it. */
  onOpenBill: (invoiceId: string) => void
  /** Opens the recording of a payment with what the sale still owes. */
  onRecord: (sale: PaidSale) => void
}

// sale/ ───────────────────────────────────────────────────────────────────────────────────────────

export interface SellScreenInputs {
  config: PosConfig
  shop: string | null
  /** Takes no touches and reads or stores nothing of the counter's. */
  preview: boolean
  trade: Trade
  sections: Sections
  storeId: string | null
  staffId: string | null
  /** This counter's open shift. */
  sessionId: string | null
  upi: string | null
  shopName: string
  counterName: string
  menu: { staff: string; status: string; items: readonly MenuEntry[] }
  askManager: AskManager
  onOpenDesk: (target: DeskTarget) => void
  /** Jobs whose screen is still to come are left out. */
  isDeskBuilt?: ((target: DeskTarget) => boolean) | undefined
  /**
   * Called once the box of a finished sale is closed, so that the change to give stays on the screen
   * until then: the counter may lock now. `open` asks for the bill, to print or share it.
   */
  onSaved: (invoiceId: string | null, open: boolean) => void
  onRecord: (sale: PaidSale) => void
  /** Told whether there is a cart or a payment under way. */
  onBusy?: (busy: boolean) => void
}

// pay/ ────────────────────────────────────────────────────────────────────────────────────────────

export interface PayModalInputs {
  /** With `cart.bill` when a bill was written for it before: paying goes on with that one. */
  cart: CounterCart
  products: ItemsById
  inclusiveDefault: boolean
  totalPaise: number
  rules: PosRules
  storeId: string | null
  staffId: string | null
  sessionId: string | null
  upi: string | null
  shopName: string
  /** Batches, notes and the prescription of the cart's lines. */
  extra: BillOptions
  onCustomer: (customerId: string | null) => void
  /** A bill now stands for this cart; it is kept with the cart, so that no second one is made. */
  onBill: (bill: CartBill) => void
  onPaid: (sale: PaidSale) => void
  onClose: () => void
}

export interface DiscountSheetInputs {
  visible: boolean
  current: CartDiscount
  disabled: boolean
  /** Answers with a sentence when the discount is refused. Whoever takes it closes the sheet. */
  onApply: (discount: CartDiscount) => Promise<string | null>
  onClose: () => void
}

// bill/ ───────────────────────────────────────────────────────────────────────────────────────────

export interface BillViewInputs {
  /** The head bar of the full-screen form; without one the panel is a column beside the items. */
  head?: ReactNode
  lines: readonly CartLine[]
  products: ItemsById
  /** The counter's items, for add-ons. */
  all: readonly Product[]
  ctx: CartPricing
  trade: Trade
  online: boolean
  preview: boolean
  priced: PricedBill | null
  /** Small pictures by the items' ids on this phone. */
  thumbs: Readonly<Record<string, string>>
  customerId: string | null
  /** "10%" or an amount; empty without a discount. */
  discountLabel: string
  /** Why the sale cannot be paid. */
  stopText: string | null
  /** The patient's name as typed; null when the cart needs no prescription. */
  rx: string | null
  count: number
  onLines: (lines: CartLine[]) => void
  onRemove: (key: string) => void
  onAdd: (item: Product) => void
  /** Only expired stock is left for this line, or no longer. */
  onBlocked: (key: string, blocked: boolean) => void
  onCustomer: (customerId: string | null) => void
  onDiscount: () => void
  onHold: () => void
  onClear: () => void
  onPay: () => void
  onRx: () => void
}

export interface CustomerBoxInputs {
  customerId: string | null
  disabled?: boolean
  /** Null for whoever walks in. */
  onPick: (customerId: string | null) => void
}

// desks/ ──────────────────────────────────────────────────────────────────────────────────────────

/** Of both `DeskFamily` and `DeskRow`. */
export interface DeskInputs {
  order: readonly string[]
  sections: Sections
  trade: Trade
  onOpen: (target: DeskTarget) => void
}

export interface SearchFamilyInputs {
  /** Those that match already. */
  items: readonly Product[]
  trade: Trade
  sections: Sections
  online: boolean
  searching: boolean
  /** Room to leave below and above the list. */
  pad?: number
  padTop?: number
  onPick: (item: Product) => void
}

// items/ ──────────────────────────────────────────────────────────────────────────────────────────

/** What is on the shelf, by the items' ids on the server. */
export type StockMap = Readonly<Record<string, { onHand: string; reorderLevel: string | null }>>

export interface StockBadge {
  kind: 'out' | 'low' | 'ok'
  text: string
}

export type UseStock = (shop: string | null, online: boolean, preview: boolean) => StockMap | null

export interface ItemGridInputs {
  items: readonly Product[]
  /** The search or category that they are of: another one begins at the top. */
  of?: string
  /** Small pictures by the items' ids on this phone. */
  thumbs: Readonly<Record<string, string>>
  layout: Pick<PosLayout, 'tileSize' | 'tileLook' | 'categoryColours'>
  stock: StockMap | null
  /** Room above the first row, when a bar floats over the grid. */
  padTop?: number
  onPick: (item: Product) => void
  /** The end of the items is near. */
  onMore?: () => void
}

export interface TileInputs {
  item: Product
  thumb: string | undefined
  look: PosTileLook
  colours: Readonly<Record<string, PosColour>>
  /** How wide the tile is. */
  side: number
  stock: StockBadge | null
  onPick: (item: Product) => void
}

export interface CategoryNavInputs {
  cats: readonly { id: string; name: string }[]
  /** Null for all. */
  active: string | null
  onPick: (categoryId: string | null) => void
  mode: 'top' | 'side'
}

// scan/ ───────────────────────────────────────────────────────────────────────────────────────────

export interface CounterScanInputs {
  visible: boolean
  /** Something lies over the camera: what it reads meanwhile counts for nothing. */
  paused?: boolean
  onClose: () => void
  onDone?: () => void
  /** Answers at once with the name of the item that has the code, or null. */
  onCode: (code: string) => string | null
  /** What to say when no item has it. */
  miss: (code: string) => string
  last?: { id: string; name: string; price: string; qty: string } | null
  onStep?: (itemId: string, step: 1 | -1) => void
  count?: number
  total?: string | null
  title?: string
  help?: string
  /** The kinds of barcodes to read; all without a list. */
  types?: readonly string[]
}

export interface CounterScanButtonInputs {
  onPress: () => void
}

export interface ScanLineInputs {
  on: boolean
}

export interface CornerInputs {
  at: 'tl' | 'tr' | 'bl' | 'br'
}
