/*
 * Holds the fixed tables of the counter jobs: which screens a job may open, which keys exist, and
 * the glyph of each. The key type and the key list both grow out of `DESK_SCREEN`, with 'care'
 * added by hand as it has no entry there. `deskScreen` imports values from here while this takes
 * just a type from it, so no import cycle is left at run time.
 */
import type { DeskTarget } from './deskScreen'

/** The screens of each counter job; the first that the shop has is opened. */
export const DESK_SCREEN = {
  deliverySheet: [{ row: 'delivery' }],
  orders: [{ row: 'salesOrders' }],
  jobCards: [{ row: 'jobOrders' }],
  tables: [{ row: 'tables' }],
  rooms: [{ row: 'rooms' }],
  serviceDue: [{ row: 'garage', tab: 'service' }],
  bookings: [{ row: 'salesOrders' }],
  members: [{ row: 'memberships' }],
  renewalsDue: [{ row: 'memberships', tab: 'due' }],
  feesDue: [{ row: 'memberships', tab: 'fees' }],
  rentals: [{ row: 'rentals' }],
  rentalsDue: [{ row: 'rentals' }],
  rateBoard: [{ row: 'metalRates' }],
  lorryReceipts: [{ row: 'lorryReceipts' }, { row: 'courier' }],
  courier: [{ row: 'courier' }],
  projects: [{ row: 'projects' }],
  raBills: [{ row: 'projects' }],
  mandi: [{ row: 'mandi' }],
  warehouse: [{ row: 'warehouse' }],
  dairy: [{ row: 'dairy' }],
  factory: [{ row: 'factory' }, { row: 'mill' }],
  loads: [{ row: 'tiles' }, { row: 'chemicals' }],
  jobwork: [{ row: 'jobwork' }],
  realty: [{ row: 'realty' }],
  lab: [{ row: 'lab' }],
  newBill: [{ row: 'newInvoice' }],
  bills: [{ row: 'invoices' }],
  payment: [{ row: 'recordPayment' }],
} as const satisfies Record<string, readonly DeskTarget[]>

/** The job of a clinic has no screen of its own: it depends on what the clinic treats. */
export type DeskKey = keyof typeof DESK_SCREEN | 'care'

/**
 * `Object.keys` is typed as plain strings, hence the cast. The list has to name the same keys as
 * `DeskKey`, or `isDeskKey` would turn away a valid job.
 */
export const DESK_KEYS: readonly DeskKey[] = [
  ...(Object.keys(DESK_SCREEN) as (keyof typeof DESK_SCREEN)[]),
  'care',
]

/**
 * Compares with the listed keys instead of looking the word up in an object, so an inherited name
 * such as 'toString' does not pass.
 */
export const isDeskKey = (key: string): key is DeskKey => DESK_KEYS.some((known) => known === key)

/** Jobs whose screen is another job's too, with the row of that screen. */
export const DESK_NOTE: Readonly<Partial<Record<DeskKey, string>>> = {
  bookings: 'salesOrders',
  renewalsDue: 'memberships',
  feesDue: 'memberships',
  rentalsDue: 'rentals',
  raBills: 'projects',
}

/**
 * The full `Record` makes the compiler ask for a glyph as soon as a job is added, 'care' included.
 */
export const DESK_GLYPH: Readonly<Record<DeskKey, string>> = {
  deliverySheet: '🥛',
  orders: '🧾',
  jobCards: '🔧',
  tables: '🍽',
  rooms: '🛏',
  serviceDue: '⏰',
  bookings: '🚗',
  members: '👥',
  renewalsDue: '🔁',
  feesDue: '💳',
  rentals: '📦',
  rentalsDue: '↩',
  rateBoard: '🪙',
  lorryReceipts: '🚚',
  courier: '📮',
  projects: '🏗',
  raBills: '📐',
  mandi: '🌾',
  warehouse: '🏬',
  dairy: '🥛',
  factory: '🏭',
  loads: '🚛',
  jobwork: '⚙',
  realty: '🏢',
  lab: '🧪',
  newBill: '➕',
  bills: '📄',
  payment: '💰',
  care: '🩺',
}

/**
 * An unknown key gets a dot, so a caller may pass any string.
 */
export const deskGlyph = (key: string): string => (isDeskKey(key) ? DESK_GLYPH[key] : '•')
