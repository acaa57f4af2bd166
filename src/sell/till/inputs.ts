/** What the components around the counter are given: its people, shifts and seats, and the floor phone. */
import type { Product } from '../../store/records/Product'
import type { AskManager, ItemsById, MenuEntry, Sections, Trade } from '../counter/inputs'
import type { PosRules } from '../counter/rules/posConfig'
import type { PosAction } from '../counter/rules/roleCan'
import type { PosShiftReport } from './client'
import type { Basket, QueuedBasket } from './rules/baskets'
import type { QueuedLabel } from './rules/labels'
import type { Seat, SeatQuestion, ShopCounter } from './rules/seats'
import type { PosStaff } from './staff/cleanStaff'

// staff/ ──────────────────────────────────────────────────────────────────────────────────────────

/** Undefined while it is read; null when no list is known. */
export type CounterStaff = readonly PosStaff[] | null | undefined

/** `refreshed` is the count of the same name that `usePosConfig` gives. */
export type UseCounterStaff = (
  shop: string | null,
  online: boolean,
  refreshed?: number,
) => CounterStaff

export interface PinGateInputs {
  shop: string
  staff: readonly PosStaff[]
  /** The action to approve; without one the gate signs a person in. */
  approve?: PosAction
  online: boolean
  title: string
  onDone: (person: PosStaff) => void
  onCancel?: () => void
}

// shift/ ──────────────────────────────────────────────────────────────────────────────────────────

/** The id of this counter's open shift. A floor phone has none: it passes no shop. */
export type UseMyShift = (
  shop: string | null,
  /** By `counterNameOf`, not a name for the eye: two unnamed counters would share a shift. */
  counterName: string,
  online: boolean,
  changes: number,
) => string | null

export interface ShiftSheetInputs {
  rules: Pick<PosRules, 'askOpeningCash' | 'blindClose'>
  shop: string
  /** As for `useMyShift`. */
  counterName: string
  online: boolean
  onClose: () => void
  /** A shift was opened or closed. */
  onShift?: () => void
}

export interface ShiftReportInputs {
  r: PosShiftReport
}

// seat/ ───────────────────────────────────────────────────────────────────────────────────────────

export interface SeatState {
  /** Undefined while it is not known. */
  seat: Seat | undefined
  ask: SeatQuestion | null
  /** The server is asked for a place. */
  busy: boolean
  /** Why the last attempt to join failed; empty when none did. */
  error: string
  join: (counter: ShopCounter) => void
  retry: () => void
}

export type UseSeat = (shop: string | null, online: boolean) => SeatState

export interface SeatGateInputs {
  state: SeatState
  online: boolean
  onSignOut: () => void
}

// floor/ ──────────────────────────────────────────────────────────────────────────────────────────

export interface FloorHubInputs {
  shop: string
  trade: Trade
  sections: Sections
  seat: Seat
  role: string | null
  /** Nobody at the counter has a PIN. */
  noPinStaff: boolean
  staffName: string
  counterName: string
  shopName: string
  upi: string | null
  online: boolean
  menu: readonly MenuEntry[]
  /** Missing when the hub is the home. */
  onClose?: () => void
  guard: AskManager
}

/** What waits on a floor phone; another shop's reads as empty. */
export interface FloorQueue {
  labels: QueuedLabel[]
  baskets: QueuedBasket[]
}

export type ReadFloor = (shop: string) => Promise<FloorQueue>
/** Changes the queue as it is at that moment; false when the phone could not keep it. */
export type ChangeFloor = (
  shop: string,
  change: (queue: FloorQueue) => FloorQueue,
) => Promise<boolean>

export interface NumPadInputs {
  title: string
  lines: readonly string[]
  /** Shown until something is typed. */
  start: string
  whole?: boolean
  saveLabel: string
  /** Answers with a sentence to show, or nothing when the number was taken. */
  onSave: (value: string) => string | null | Promise<string | null>
  onClose: () => void
}

export interface CountSheetInputs {
  shop: string
  item: Product
  online: boolean
  onClose: () => void
  /** With the item's new total. */
  onCounted: (total: string) => void
}

export interface LabelSheetInputs {
  shop: string
  online: boolean
  onClose: () => void
}

export interface PriceSheetInputs {
  item: Product
  /** Answers with a sentence to show, or nothing when the price was taken. */
  onSave: (pricePaise: number) => Promise<string | null>
  onClose: () => void
}

export interface PayQrSheetInputs {
  upi: string | null
  shopName: string
  startPaise?: number
  onClose: () => void
}

export interface BasketSheetInputs {
  basket: Basket
  products: ItemsById
  total: string | null
  waiting: readonly QueuedBasket[]
  note: { text: string; bad: boolean } | null
  busy: boolean
  onQty: (productId: string) => void
  onRemove: (productId: string) => void
  onCustomer: (customerId: string | null) => void
  onSend: () => void
  onQr: () => void
  onDropWaiting: (basketId: string) => void
  onClose: () => void
}

/** One run at a time; it never fails to its caller. */
export type FlushFloor = (shop: string, seat: Seat) => Promise<void>

export type UseFloorSync = (shop: string | null, seat: Seat | null, online: boolean) => void

/** Drawn as one path over a square of `size` by `size`. */
export interface QrDrawing {
  size: number
  path: string
}

// settings/ ───────────────────────────────────────────────────────────────────────────────────────

export interface PosSettingsScreenInputs {
  onBack: () => void
  onOpen: (route: 'printSettings' | 'devices' | 'labels') => void
}
