import type { Role } from '../frame/shop'

/** Everything that can be allowed to a member, in the order in which it is shown. */
const BOXES = [
  'billing.read',
  'billing.write',
  'billing.cancel',
  'billing.share',
  'billing.adjust',
  'payments.read',
  'payments.write',
  'billing.refund',
  'pos.read',
  'contacts.read',
  'contacts.write',
  'contacts.edit',
  'contacts.delete',
  'catalog.read',
  'catalog.write',
  'inventory.read',
  'inventory.write',
  'reports.read',
  'purchases.read',
  'purchases.write',
  'finance.read',
  'finance.write',
  'banking.read',
  'banking.write',
  'accounting.read',
  'accounting.write',
  'accounting.reports',
  'data.export',
  'gst.read',
  'gst.file',
  'settings.read',
  'modules.read',
  'documents.read',
  'ai.read',
  'security.read',
] as const
type Box = (typeof BOXES)[number]

const LOOKS: Box[] = [
  'billing.read',
  'payments.read',
  'contacts.read',
  'catalog.read',
  'inventory.read',
  'gst.read',
]
const SELLS: Box[] = [
  'billing.read',
  'billing.write',
  'billing.share',
  'payments.read',
  'payments.write',
  'contacts.read',
  'contacts.write',
  'catalog.read',
  'inventory.read',
]
const NOT_THE_ACCOUNTANTS: Box[] = [
  'billing.cancel',
  'pos.read',
  'catalog.write',
  'inventory.write',
  'settings.read',
  'modules.read',
  'documents.read',
  'ai.read',
  'security.read',
]

const OF_ROLE: Record<Role, readonly Box[]> = {
  owner: BOXES,
  admin: BOXES,
  accountant: BOXES.filter((box) => !NOT_THE_ACCOUNTANTS.includes(box)),
  sales: BOXES.filter(
    (box) => SELLS.includes(box) || box === 'contacts.edit' || box === 'contacts.delete',
  ),
  staff: BOXES.filter((box) => SELLS.includes(box) || box === 'pos.read'),
  viewer: LOOKS,
  captain: ['catalog.read'],
  ca: LOOKS,
}

/**
 * What a member may see and do. The owner's list is sent too: a phone that a cashier used before would
 * otherwise go on with the cashier's.
 */
export const boxesOf = (role: Role): readonly string[] => OF_ROLE[role]
