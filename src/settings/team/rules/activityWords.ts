/*
 * Turns the raw event types of an activity log into short phrases and the records themselves into
 * CSV text. A phrase is sought in three steps: an exact entry, then an entry decided by the
 * event's detail, then patterns over the type split into words; null means that none fitted. The
 * CSV goes its own way and uses none of these phrases: it writes the summary or the raw type.
 */
import { trk } from '#/i18n/tr'
import { csvCell } from '#/settings/data/rules/csvCell'

/**
 * Looked up with the type exactly as it came, so case and separators count: PAYMENT_CREATED and
 * payment.created each need an entry.
 */
const PHRASES: Readonly<Record<string, string>> = {
  PAYMENT_CREATED: trk('recorded a payment'),
  'payment.created': trk('recorded a payment'),
  PURCHASE_PAYMENT_RECORDED: trk('paid a supplier'),
  'backup.restore_applied': trk('restored a backup'),
  CONTACT_DEACTIVATED: trk('deleted a customer or supplier'),
  PRODUCT_DEACTIVATED: trk('deleted an item'),
  INVOICE_CANCELLED: trk('cancelled a bill'),
  'invoice.cancelled': trk('cancelled a bill'),
  LOGIN_REFUSED: trk('was refused at sign-in'),
  LOGIN_SHUT: trk('was locked out after many wrong tries'),
  PASSWORD_CHANGED: trk('changed their password'),
  TWO_STEP_OFF: trk('switched two-step login off'),
  WORK_DISCARDED: trk('removed unsent work from a phone'),
  PRIVACY_REQUEST_RAISED: trk('recorded a privacy request'),
  PRIVACY_REQUEST_CHANGED: trk('worked on a privacy request'),
  DEVICE_SIGNED_OUT: trk('signed a device out'),
  DEVICE_REMOVED: trk('removed a device'),
  EVIDENCE_EXPORTED: trk('took the evidence of a centre'),
  TEAM_ROLE_TEMPLATE_CREATED: trk('made a template'),
  TEAM_ROLE_TEMPLATE_APPROVED: trk('approved a template'),
}

/** Kinds that a detail tells apart. */
const DETAILED: Readonly<Record<string, readonly [detail: string, told: string, else_: string]>> = {
  PAYMENT_UPDATED: ['cancelled', trk('cancelled a payment'), trk('edited a payment')],
  'payment.updated': ['cancelled', trk('cancelled a payment'), trk('edited a payment')],
  'backup.created': ['scheduled', trk('took the scheduled backup'), trk('took a backup')],
}

/** What the words of any other kind begin with; the first that fits counts. */
const PIECES: readonly (readonly [phrase: string, ...pieces: RegExp[]])[] = [
  [trk('invited someone'), /invitation/, /\bcreat/],
  [trk('sent an invitation again'), /invitation/, /\bresen/],
  [trk('cancelled an invitation'), /invitation/, /\bcancel/],
  [trk('joined the business'), /invitation/, /\baccept/],
  [trk('changed a role'), /\brole/],
  // Neither an accessory nor a consignment is about people.
  [trk('changed what someone can do'), /\b(access\b|denied|permission)/],
  [trk('removed a member'), /\bmember/, /\b(deactivat|remove)/],
  [trk('signed in'), /\b(login|sign(ed)? ?in\b)/],
]

/** What somebody did, to be read after their name; null for a kind that it does not know. */
export function activityPhrase(type: string, detail?: string | null): string | null {
  // Exact entries go first because the patterns are coarse: LOGIN_REFUSED contains “login” and
  // would otherwise read “signed in”.
  const exact = PHRASES[type]
  if (exact) return exact
  const detailed = DETAILED[type]
  // Any detail other than the listed one, a missing one included, gets the last phrase:
  // PAYMENT_UPDATED with null is “edited a payment”.
  if (detailed) return detail === detailed[0] ? detailed[1] : detailed[2]
  // The patterns rely on word boundaries, and an underscore counts as a letter there: without the
  // spaces, “role” in TEAM_ROLE would not be found. Camel case has to be split before lowercasing
  // wipes out its capitals.
  const words = type
    .replace(/([a-z])([A-Z])/g, '$1 $2')
    .replace(/[._-]/g, ' ')
    .toLowerCase()
  // All pieces of an entry must occur, in whatever order. “member access removed” fits both the
  // access entry and the member entry, and the access entry wins because it stands earlier.
  return PIECES.find(([, ...pieces]) => pieces.every((piece) => piece.test(words)))?.[0] ?? null
}

const RESOURCES: Readonly<Record<string, string>> = {
  team_invitation: trk('Invitation'),
  membership: trk('Team member'),
  contact: trk('Customer or supplier'),
  product: trk('Item'),
  invoice: trk('Bill'),
  payment: trk('Payment'),
  purchase_payment: trk('Supplier payment'),
  backup: trk('Backup'),
  restore_job: trk('Restore'),
}

/**
 * Null for a missing type as well as for one that the table lacks, so the caller chooses what to
 * show instead.
 */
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
  // The cells follow the order of the header below; change both together. An empty summary also
  // gives way to the type, which ?? would not do.
  const rows = records.map((record) => [
    record.occurredAt,
    record.summary || record.type,
    who(record.actorUserId),
    record.targetEmail,
    record.role,
  ])
  // The header passes through csvCell like the data. Every row ends in a line break, the last one
  // too, and without records the header alone remains.
  return [['When (UTC)', 'What', 'Who', 'About', 'Role'], ...rows]
    .map((row) => `${row.map(csvCell).join(',')}\n`)
    .join('')
}
