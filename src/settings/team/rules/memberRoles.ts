import { trk } from '#/i18n/tr'

/** What a member of a business can be. */
export const MEMBERSHIP_ROLES = [
  'owner',
  'admin',
  'accountant',
  'sales',
  'staff',
  'viewer',
] as const

/** A captain is a restaurant's waiter. */
export type MemberRole = (typeof MEMBERSHIP_ROLES)[number] | 'captain'

export const ROLE_BLURB: Readonly<Record<MemberRole, string>> = {
  owner: trk('Everything, always. Cannot be restricted.'),
  admin: trk('Runs the shop day to day — billing, stock, parties, settings.'),
  accountant: trk('The books: ledgers, statements, GST returns.'),
  sales: trk('Raises bills and collects money. No settings, no books.'),
  staff: trk('Counter work — billing and stock, nothing financial.'),
  viewer: trk('Looks, never touches.'),
  captain: trk(
    'Restaurant waiter: opens tables, adds dishes, sends KOTs. No bills, discounts or reports.',
  ),
}

/** What a role template can add to its role, in the order in which it is offered. */
export const TEMPLATE_PERMISSIONS = [
  'dashboard.read',
  'billing.read',
  'pos.read',
  'purchases.read',
  'contacts.read',
  'contacts.write',
  'contacts.edit',
  'contacts.delete',
  'suppliers.read',
  'catalog.read',
  'catalog.write',
  'inventory.read',
  'inventory.write',
  'purchases.write',
  'payments.read',
  'banking.read',
  'accounting.read',
  'gst.read',
  'finance.read',
  'finance.write',
  'billing.write',
  'billing.cancel',
  'billing.adjust',
  'billing.refund',
  'reports.read',
  'documents.read',
  'ai.read',
  'security.read',
  'exports.read',
  'settings.read',
  'modules.read',
] as const

export const TEMPLATE_MAX_PERMISSIONS = 16

export const NEVER_DENIED = 'settings.users.manage'
