/*
 * Lists the ready-made jobs a member can be given, each with a role and a set of boxes, and
 * decides which of them to offer. The boxes are worked out when the module loads, either by adding
 * needs to a short list or by taking boxes away from the whole grid. Offering depends on who asks,
 * on the trade's list of presets and on the sections of the shop. Cutting a preset down to what a
 * trade shows is a separate step, so the presets themselves hold boxes for the full grid.
 */
import { trk } from '#/i18n/tr'
import { hiddenLines } from './accessGridFor'
import { ACCESS_GRID, type AccessBox, boxesOfLine, GRID_BOXES } from './accessGrid'
import type { MemberRole } from './memberRoles'
import { withNeeds } from './toggleBox'

/**
 * A preset without tradeOnly, ownerOnly or section is offered to everybody. Where several are set,
 * each of them must be met.
 */
export interface AccessPreset {
  /**
   * Trades list presets by this id and labels are looked up by it, so it must be unique.
   */
  readonly id: string
  readonly label: string
  /**
   * Does not identify the preset: manager and accountant share the role accountant, and captain
   * and cook share captain.
   */
  readonly role: MemberRole
  /**
   * Written by hand and not derived from the boxes, so a change to the boxes may call for a change
   * here.
   */
  readonly description: string
  /**
   * Holds every box that its own boxes need, in the order of the grid.
   */
  readonly boxes: readonly AccessBox[]
  /** Offered only where the trade lists it. */
  readonly tradeOnly?: true
  /**
   * Offered only when the one who asks is the owner; an admin does not see it.
   */
  readonly ownerOnly?: true
  /** Offered only in shops with this section of their trade. */
  readonly section?: string
}

/**
 * Takes boxes away from the full grid and keeps its order, so the accountant has 35 less 9, which
 * is 26. A box newly added to the grid therefore goes to the accountant and the manager unless it
 * is named there. Needs are not worked out here: leaving out a box that a remaining one needs
 * would give a preset that does not work as it stands.
 */
const without = (...boxes: AccessBox[]): AccessBox[] =>
  GRID_BOXES.filter((box) => !boxes.includes(box))

/** Whoever makes bills makes them at the counter, too, and may ask the assistant. */
const SELLS = ['billing.write', 'pos.read', 'ai.read'] as const

/**
 * Shared by salesman, sales_executive and service_advisor, so a change here reaches all three. The
 * 9 boxes named bring billing.read, payments.read, contacts.read and catalog.read with them, 13 in
 * all. The cashier has 11, being without contacts.edit and contacts.delete.
 */
const SALES = withNeeds([
  ...SELLS,
  'billing.share',
  'payments.write',
  'contacts.write',
  'contacts.edit',
  'contacts.delete',
  'inventory.read',
])

/** What people in a shop usually do, in the order in which it is offered. */
export const ACCESS_PRESETS: readonly AccessPreset[] = [
  {
    id: 'cashier',
    label: trk('Cashier'),
    role: 'staff',
    description: trk(
      'Makes bills, takes payments, prints and shares bills. No cost or profit, no purchases, no bank.',
    ),
    boxes: withNeeds([
      ...SELLS,
      'billing.share',
      'payments.write',
      'contacts.write',
      'inventory.read',
    ]),
  },
  {
    id: 'salesman',
    label: trk('Salesman'),
    role: 'sales',
    tradeOnly: true,
    description: trk(
      'Makes bills and quotations, sees customers, records payments. No cost or profit, no purchases, no bank.',
    ),
    boxes: SALES,
  },
  {
    id: 'pharmacist',
    label: trk('Pharmacist'),
    role: 'staff',
    tradeOnly: true,
    description: trk(
      'Pharmacies only. Makes bills, takes payments, receives and counts stock. No cost or profit, no purchases, no bank.',
    ),
    boxes: withNeeds([...SELLS, 'billing.share', 'payments.write', 'inventory.write']),
  },
  {
    id: 'parts_counter',
    label: trk('Parts counter'),
    role: 'staff',
    tradeOnly: true,
    section: 'parts',
    description: trk(
      'Automobile shops only. Makes parts bills, takes payments, looks up items and stock. No cost or profit, no purchases, no bank.',
    ),
    boxes: withNeeds([...SELLS, 'billing.share', 'payments.write', 'inventory.read']),
  },
  {
    id: 'stock_keeper',
    label: trk('Stock keeper'),
    role: 'staff',
    description: trk(
      'Items, stock in and out, stock count, receives purchases. No sales money, no bank.',
    ),
    boxes: withNeeds(['catalog.write', 'inventory.write', 'purchases.write']),
  },
  {
    id: 'accountant',
    label: trk('Accountant'),
    role: 'accountant',
    description: trk(
      'Books, GST, bank, reports, purchases and expenses. Cannot delete bills or change the team.',
    ),
    boxes: without(
      'billing.cancel',
      'pos.read',
      'catalog.write',
      'inventory.write',
      'settings.read',
      'modules.read',
      'documents.read',
      'ai.read',
      'security.read',
    ),
  },
  {
    id: 'manager',
    label: trk('Manager'),
    role: 'accountant',
    description: trk('Everything except the team, the security log, cancelling bills and refunds.'),
    boxes: without('billing.cancel', 'billing.refund', 'security.read'),
  },
  {
    id: 'viewer',
    label: trk('Viewer'),
    role: 'viewer',
    description: trk(
      'Can only look at what is ticked. Cannot add, change or delete anything, and no money actions.',
    ),
    boxes: withNeeds([
      'billing.read',
      'payments.read',
      'contacts.read',
      'catalog.read',
      'inventory.read',
      'gst.read',
    ]),
  },
  {
    id: 'captain',
    label: trk('Waiter (captain)'),
    role: 'captain',
    tradeOnly: true,
    description: trk(
      'Restaurants only. Opens tables, adds dishes, sends orders to the kitchen. No bills, no money.',
    ),
    boxes: ['catalog.read'],
  },
  {
    id: 'cook',
    label: trk('Cook (kitchen)'),
    role: 'captain',
    tradeOnly: true,
    description: trk(
      'Restaurants only. Sees the kitchen orders and the dish list. No bills, no money.',
    ),
    boxes: ['catalog.read'],
  },
  {
    id: 'booking_clerk',
    label: trk('Booking clerk'),
    role: 'staff',
    tradeOnly: true,
    description: trk(
      'Transport only. Books lorry receipts and follows their status. No payments, no cost, no bank.',
    ),
    boxes: withNeeds([
      ...SELLS,
      'billing.share',
      'contacts.write',
      'contacts.edit',
      'contacts.delete',
    ]),
  },
  {
    id: 'yard_clerk',
    label: trk('Yard clerk'),
    role: 'staff',
    tradeOnly: true,
    description: trk(
      'Mandi only. Enters arrivals and auction sales. No payouts to farmers, no payments, no bank.',
    ),
    boxes: withNeeds([
      ...SELLS,
      'contacts.write',
      'contacts.edit',
      'contacts.delete',
      'inventory.read',
    ]),
  },
  {
    id: 'patti_clerk',
    label: trk('Patti clerk'),
    role: 'staff',
    tradeOnly: true,
    description: trk(
      'Mandi only. Writes pattis from the lots and sales, with the deductions. No auction sales, no bank, no cost or profit.',
    ),
    boxes: withNeeds(['billing.read', 'inventory.read', 'purchases.write']),
  },
  {
    id: 'payout_cashier',
    label: trk('Payout cashier'),
    role: 'staff',
    tradeOnly: true,
    description: trk(
      'Mandi only. Pays farmers against their pattis and advances, and sees the payout list. No arrivals, no sales, no cost or profit.',
    ),
    boxes: withNeeds(['billing.read', 'payments.read', 'purchases.write', 'banking.write']),
  },
  {
    id: 'site_engineer',
    label: trk('Site engineer'),
    role: 'staff',
    tradeOnly: true,
    description: trk(
      'Contractors only. Sees projects, enters measurements and work done, issues materials to site. No payments, no cost, no bank.',
    ),
    boxes: withNeeds([...SELLS, 'inventory.write']),
  },
  {
    id: 'sales_executive',
    label: trk('Sales executive'),
    role: 'sales',
    tradeOnly: true,
    section: 'vehicles',
    description: trk(
      'Vehicle sales only. Makes quotations and bills, sees customers, takes booking payments. No cost or profit, no purchases, no bank.',
    ),
    boxes: SALES,
  },
  {
    id: 'service_advisor',
    label: trk('Service advisor'),
    role: 'staff',
    tradeOnly: true,
    section: 'workshop',
    description: trk(
      'Workshops only. Takes vehicles in, makes job cards and bills, takes payments. No cost or profit, no purchases, no bank.',
    ),
    boxes: SALES,
  },
  {
    id: 'technician',
    label: trk('Technician'),
    role: 'staff',
    tradeOnly: true,
    section: 'workshop',
    description: trk(
      'Workshops only. Sees job cards and takes parts out of stock. No bills, no money.',
    ),
    boxes: withNeeds(['billing.read', 'catalog.read', 'inventory.write']),
  },
  {
    id: 'admin',
    label: trk('Admin'),
    role: 'admin',
    ownerOnly: true,
    description: trk('Everything, including the team. Only the owner can give this.'),
    boxes: GRID_BOXES,
  },
  {
    id: 'custom',
    label: trk('Custom'),
    role: 'staff',
    description: trk('Start from nothing and tick only what this person needs.'),
    boxes: [],
  },
]

/**
 * Must be the id of a preset that carries no condition, so that it is among those offered in every
 * shop and to every role.
 */
export const SUGGESTED_PRESET = 'cashier'

/** The id of an option that the shop saved itself: this, and the id of its template. */
export const SAVED_PRESET_PREFIX = 'template:'

/**
 * Keeps the order of ACCESS_PRESETS, whatever the order of tradePresetIds. That list only lets
 * tradeOnly presets in: naming cashier in it changes nothing, and naming admin does not get round
 * the need to be owner.
 */
export function offeredPresets(
  myRole: string | null | undefined,
  tradePresetIds: readonly string[],
  sections: readonly string[] | null | undefined,
): AccessPreset[] {
  // Sections that are not known count as parts alone. An empty list is not the same: it means no
  // section at all, and then parts_counter is not offered even where the trade lists it.
  const present = sections ?? ['parts']
  return ACCESS_PRESETS.filter(
    ({ id, tradeOnly, ownerOnly, section }) =>
      (!ownerOnly || myRole === 'owner') &&
      (!tradeOnly || tradePresetIds.includes(id)) &&
      (!section || present.includes(section)),
  )
}

/** The boxes without those that only lines hidden in this trade have. */
export function presetBoxesFor<Box extends string>(
  boxes: readonly Box[],
  trade: string | null | undefined,
): Box[] {
  const hidden = hiddenLines(trade)
  // Nothing is hidden in this trade, so the boxes pass unfiltered, as a copy the caller may
  // change.
  if (hidden.length === 0) return [...boxes]
  // Collected from the lines that are shown, not from the hidden ones, so that a box on both kinds
  // of line would stay.
  const shown = new Set<string>(
    ACCESS_GRID.flatMap(({ lines }) => lines)
      .filter(({ id }) => !hidden.includes(id))
      .flatMap(boxesOfLine),
  )
  // Keeps the order given. In the mandi, where counter and stock are hidden, the cashier's 11
  // boxes lose pos.read and inventory.read and 9 remain.
  return boxes.filter((box) => shown.has(box))
}

/**
 * Searches all presets, whether or not they would be offered now, so an ownerOnly or tradeOnly one
 * still gets its label. An id that is not built in, such as one with SAVED_PRESET_PREFIX, gives
 * undefined.
 */
export const inviteOptionLabel = (presetId: string): string | undefined =>
  ACCESS_PRESETS.find(({ id }) => id === presetId)?.label
