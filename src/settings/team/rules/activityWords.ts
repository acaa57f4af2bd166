import { csvCell } from '../../data/rules/csvCell'

const PHRASES: Readonly<Record<string, string>> = {
  PAYMENT_CREATED: 'recorded a payment',
  'payment.created': 'recorded a payment',
  PURCHASE_PAYMENT_RECORDED: 'paid a supplier',
  'backup.restore_applied': 'restored a backup',
  CONTACT_DEACTIVATED: 'deleted a customer or supplier',
  PRODUCT_DEACTIVATED: 'deleted an item',
  INVOICE_CANCELLED: 'cancelled a bill',
  'invoice.cancelled': 'cancelled a bill',
}

/** Kinds that a detail tells apart. */
const DETAILED: Readonly<Record<string, readonly [detail: string, told: string, else_: string]>> = {
  PAYMENT_UPDATED: ['cancelled', 'cancelled a payment', 'edited a payment'],
  'payment.updated': ['cancelled', 'cancelled a payment', 'edited a payment'],
  'backup.created': ['scheduled', 'took the scheduled backup', 'took a backup'],
}

/** What the words of any other kind begin with; the first that fits counts. */
const PIECES: readonly (readonly [phrase: string, ...pieces: RegExp[]])[] = [
  ['invited someone', /invitation/, /\bcreat/],
  ['sent an invitation again', /invitation/, /\bresen/],
  ['cancelled an invitation', /invitation/, /\bcancel/],
  ['joined the business', /invitation/, /\baccept/],
  ['changed a role', /\brole/],
  // Neither an accessory nor a consignment is about people.
  ['changed what someone can do', /\b(access\b|denied|permission)/],
  ['removed a member', /\b(deactivat|remove)/],
  ['signed in', /\b(login|sign(ed)? ?in\b)/],
]

/** What somebody did, to be read after their name; null for a kind that it does not know. */
export function activityPhrase(type: string, detail?: string | null): string | null {
  const exact = PHRASES[type]
  if (exact) return exact
  const detailed = DETAILED[type]
  if (detailed) return detail === detailed[0] ? detailed[1] : detailed[2]
  const words = type
    .replace(/([a-z])([A-Z])/g, '$1 $2')
    .replace(/[._-]/g, ' ')
    .toLowerCase()
  return PIECES.find(([, ...pieces]) => pieces.every((piece) => piece.test(words)))?.[0] ?? null
}

const RESOURCES: Readonly<Record<string, string>> = {
  team_invitation: 'Invitation',
  membership: 'Team member',
  contact: 'Customer or supplier',
  product: 'Item',
  invoice: 'Bill',
  payment: 'Payment',
  purchase_payment: 'Supplier payment',
  backup: 'Backup',
  restore_job: 'Restore',
}

export const resourcePhrase = (resourceType: string | null | undefined): string | null =>
  RESOURCES[resourceType ?? ''] ?? null

export interface ActivityRecord {
  type: string
  summary?: string | null
  occurredAt: string
  actorUserId?: string | null
  targetEmail?: string | null
  role?: string | null
}

/** The log for a spreadsheet, in the server's words. */
export function activityCsv(
  records: readonly ActivityRecord[],
  who: (userId: string | null | undefined) => string,
): string {
  const rows = records.map((record) => [
    record.occurredAt,
    record.summary || record.type,
    who(record.actorUserId),
    record.targetEmail,
    record.role,
  ])
  return [['When (UTC)', 'What', 'Who', 'About', 'Role'], ...rows]
    .map((row) => `${row.map(csvCell).join(',')}\n`)
    .join('')
}
