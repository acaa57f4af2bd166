/*
 * Checks and writes parties in the local customers table, and marks them for the sync. Adding and
 * updating share checkParty, which throws at the first bad field, and valuesOf, which turns the
 * input into columns. Every write waits for claimThisDevice first. Updates, deletions and restores
 * then read the row again inside the write block, so that checkShown and the pending mark go by
 * what is stored now and not by the caller's record.
 */
import { taxIdProblem } from '#/billing/taxId'
import { tr, trf } from '#/i18n/tr'
import { isNameOnly } from '#/masters/parties/rules/isNameOnly'
import { cleanTags, joinAliases, UDYAM_RE } from '../catalogue'
import { customers, database } from '../database'
import { claimThisDevice } from '../device/claimThisDevice'
import { markedPending, type PendingOp } from '../pendingOp'
import type { Customer } from '../records/Customer'
import { SYNC_PENDING } from '../schema'
import {
  addressText,
  capitalsOrNull,
  customFieldsText,
  given,
  isWholeFrom,
  madeOrWhyNot,
  tradeFieldsText,
  trimmedOrNull,
  type Address,
  type TradeFieldValues,
} from './values'

/**
 * Matches capitals only, so a PAN has to go through capitalsOrNull before the test, as checkParty
 * does.
 */
export const PAN_RE = /^[A-Z]{5}\d{4}[A-Z]$/

const MOST_CONTACT_PERSONS = 10

export interface ContactPerson {
  name: string
  phone?: string | null
  role?: string | null
}

/** What a screen gives of a party; a field that is absent stays as it is. */
export interface PartyInput {
  name?: string
  type?: string
  phone?: string | null
  gstin?: string | null
  email?: string | null
  pan?: string | null
  stateCode?: string | null
  billingAddress?: Address | null
  shippingAddress?: Address | null
  creditLimitPaise?: number | null
  paymentTermsDays?: number | null
  openingBalancePaise?: number | null
  openingBalanceDate?: string | null
  tradeFields?: TradeFieldValues | null
  priceListId?: string | null
  aliases?: string | null
  tags?: readonly string[]
  contactPersons?: readonly ContactPerson[]
  msmeType?: string | null
  udyamNumber?: string | null
  customFields?: Record<string, string> | null
}

function checkParty(input: PartyInput, party: Customer | null): void {
  // Both sides are compared in capitals, so a stored number that is typed again in small letters
  // does not count as a new one.
  const gstin = capitalsOrNull(input.gstin)
  // A GSTIN that the books already hold is not judged again when something else changes.
  const problem = gstin && gstin !== capitalsOrNull(party?.gstin) ? taxIdProblem(gstin) : null
  if (problem) throw new Error(tr(problem))
  const pan = capitalsOrNull(input.pan)
  if (pan && !PAN_RE.test(pan)) {
    throw new Error(tr('PAN must be 10 characters, like AAAAA0000A'))
  }
  const figures = [
    [input.creditLimitPaise, tr('Credit limit')],
    [input.paymentTermsDays, tr('Payment terms')],
  ] as const
  // Null and undefined are skipped, and 0 is allowed: a limit of 0 passes, while -1 and 2.5 are
  // refused under their label.
  for (const [value, label] of figures) {
    if (value != null && !isWholeFrom(0, value)) {
      throw new Error(trf('{0} must be a whole, positive figure', label))
    }
  }
  // Unlike the two figures above, this one may be negative: -5000 passes, 10.5 does not.
  if (input.openingBalancePaise != null && !Number.isSafeInteger(input.openingBalancePaise)) {
    throw new Error(tr('Opening balance must be a whole amount in paise'))
  }
  const udyam = capitalsOrNull(input.udyamNumber)
  if (udyam && !UDYAM_RE.test(udyam)) {
    throw new Error(tr('Udyam number looks like UDYAM-GJ-01-0012345'))
  }
}

function stateCodeOf(input: PartyInput, party: Customer | null): string | null | undefined {
  // Undefined keeps the state out of an update that mentions neither the state nor the GSTIN.
  if (input.stateCode === undefined && input.gstin === undefined) return undefined
  const gstin = capitalsOrNull(input.gstin)
  // The first two characters of a GSTIN win over a state that is given beside it: a number
  // starting with 24 gives "24" even if stateCode says "27". Without a GSTIN the given state
  // counts, then the stored one, so removing just the GSTIN keeps the party's state.
  return gstin?.slice(0, 2) ?? trimmedOrNull(input.stateCode) ?? party?.stateCode ?? null
}

function contactPersonsText(persons: readonly ContactPerson[]): string | null {
  // A person needs a name or a phone; a role alone is dropped. The cut to ten comes after the
  // blank rows are gone, so 12 rows of which 3 are blank keep all 9 persons. Any beyond the tenth
  // are left out without an error.
  const kept = persons
    .map(({ name, phone, role }) => ({
      name: name.trim(),
      phone: trimmedOrNull(phone),
      role: trimmedOrNull(role),
    }))
    .filter(({ name, phone }) => name || phone)
    .slice(0, MOST_CONTACT_PERSONS)
  return kept.length > 0 ? JSON.stringify(kept) : null
}

/**
 * Tags that clean down to nothing are stored as null and not as "[]".
 */
function tagsText(tags: readonly string[]): string | null {
  const cleaned = cleanTags(tags)
  return cleaned.length > 0 ? JSON.stringify(cleaned) : null
}

/**
 * Shared by create and updateCustomer. The party is needed only for the state code to fall back
 * on, and is null for a new one. The amounts and days go through unchanged, so checkParty must
 * have passed them before.
 */
const valuesOf = (input: PartyInput, party: Customer | null) => ({
  name: input.name?.trim(),
  type: input.type,
  phone: given(input.phone, trimmedOrNull),
  gstin: given(input.gstin, capitalsOrNull),
  email: given(input.email, trimmedOrNull),
  pan: given(input.pan, capitalsOrNull),
  state_code: stateCodeOf(input, party),
  billing_address: given(input.billingAddress, addressText),
  shipping_address: given(input.shippingAddress, addressText),
  credit_limit_paise: input.creditLimitPaise,
  payment_terms_days: input.paymentTermsDays,
  opening_balance_paise: input.openingBalancePaise,
  opening_balance_date: given(input.openingBalanceDate, (day) => day || null),
  trade_fields: given(input.tradeFields, tradeFieldsText),
  price_list_id: given(input.priceListId, (id) => id || null),
  aliases: given(input.aliases, joinAliases),
  tags: given(input.tags, tagsText),
  contact_persons: given(input.contactPersons, contactPersonsText),
  msme_type: given(input.msmeType, (type) => type || null),
  udyam_number: given(input.udyamNumber, capitalsOrNull),
  custom_fields: given(input.customFields, customFieldsText),
})

/** Inside a write block. */
function create(input: PartyInput): Customer {
  const now = Date.now()
  // The type stands after the spread on purpose: valuesOf always has a type key, which would put
  // undefined over the default if it came later.
  return customers.create({
    ...valuesOf(input, null),
    type: input.type ?? 'CUSTOMER',
    sync_status: SYNC_PENDING,
    created_at: now,
    updated_at: now,
  })
}

export async function addCustomer(input: PartyInput): Promise<Customer> {
  await claimThisDevice()
  checkParty(input, null)
  return database.write(() => create(input))
}

/** Many at once, for an import: each is saved, or says why it cannot be. */
export async function addCustomers(inputs: readonly PartyInput[]): Promise<(Customer | Error)[]> {
  await claimThisDevice()
  // One write block for the whole import, with one result per input in the same order. The check
  // runs inside it, row by row, so that a bad row gives its own error.
  return database.write(() =>
    inputs.map((input) =>
      madeOrWhyNot(
        () => checkParty(input, null),
        () => create(input),
      ),
    ),
  )
}

/** The server refuses to change somebody else's customer, and each bill that names them would wait for that. */
function checkShown(party: Customer): void {
  if (isNameOnly(party)) throw new Error(tr('Your role does not allow this. Ask the shop owner.'))
}

export async function updateCustomer(party: Customer, changes: PartyInput): Promise<void> {
  await claimThisDevice()
  // An absent name passes, since it is not being changed; one of spaces alone is refused.
  if (changes.name !== undefined && !changes.name.trim()) {
    throw new Error(tr('A party needs a name'))
  }
  // Gets the stored party too, so that an unchanged GSTIN is not judged again.
  checkParty(changes, party)
  await database.write(async () => {
    // The form may have been open while a sync passed.
    const now = await customers.find(party.id)
    checkShown(now)
    // valuesOf gets the fresh row, so a state code that a sync has just brought is the one it
    // falls back on.
    party.update({ ...valuesOf(changes, now), ...markedPending(now, 'update', Date.now()) })
  })
}

/**
 * Opens its own write block, so it must not be called from inside another. A null deletedAt means
 * restore.
 */
async function mark(party: Customer, action: PendingOp, deletedAt: number | null): Promise<void> {
  await claimThisDevice()
  await database.write(async () => {
    const now = await customers.find(party.id)
    // Stands before the test for a repeated deletion, so a party that is shown by name only is
    // refused in either case.
    checkShown(now)
    // Deleted twice, it would look as if the server had not heard of it yet.
    if ((now.deletedAt === null) === (deletedAt === null)) return
    party.update({ deleted_at: deletedAt, ...markedPending(now, action, Date.now()) })
  })
}

export const deleteCustomer = (party: Customer): Promise<void> => mark(party, 'delete', Date.now())
export const restoreCustomer = (party: Customer): Promise<void> => mark(party, 'restore', null)
