/*
 * Describes how a row of `customers` is read, filled from a pulled party and sent to the server.
 * What is sent depends on whether the body is a patch: there an emptied value goes out as null to
 * clear the server's, while a new party just leaves it out. Tax ids are checked on the way, and
 * the state follows from a valid one.
 */
import { taxIdProblem } from '#/billing/taxId'
import { asName, fieldsIn, never, ownWay, type Push } from './Field'
import { day, json, list, number, object, text, texts, traded, words } from './kinds'
import { numberOf, serverTimeOf } from './pulledValues'

export interface PartyContext {
  /** Whether the server knows the fields of trades. */
  knowsTrade: boolean
}

const field = fieldsIn<'customers', PartyContext>()

/**
 * Any falsy value counts as empty: "" gives null in a patch and undefined for a new party.
 */
const cleared = (value: unknown, patch: boolean) => value || (patch ? null : undefined)

/**
 * The check for emptiness comes first, so null and "" are invalid without asking `taxIdProblem`.
 */
const isValidGstin = (gstin: string | null): gstin is string =>
  Boolean(gstin) && taxIdProblem(gstin) === null

/**
 * Serves both an object and a plain id. An empty object is truthy, so its keys are counted before
 * `cleared` sees it; null is of type "object" too and counts as one without keys. A server that
 * does not know trades is sent neither a value nor a null.
 */
const ofTrade: Push<'customers', PartyContext> = (value, { patch, context }) => {
  const isFilled = typeof value === 'object' ? Object.keys(value ?? {}).length > 0 : Boolean(value)
  return context.knowsTrade ? cleared(isFilled && value, patch) : undefined
}

export const PARTY_FIELDS = {
  type: field('type', text, { push: (type) => type ?? 'CUSTOMER' }),
  name: field('name', words, { as: 'displayName', push: asName }),
  phone: field('phone', text),
  gstin: field('gstin', text, {
    // One that was typed wrong long ago must not keep the rest of the party from the books.
    push: (_, { raw: { gstin }, patch }) =>
      gstin && !isValidGstin(gstin) ? undefined : cleared(gstin, patch),
  }),
  email: field('email', text),
  pan: field('pan', text),
  stateCode: field('state_code', text, {
    // The first two characters of a valid GSTIN are its state code, so "27" from the GSTIN wins
    // over a stored "29". The stored state counts only without a valid GSTIN.
    push: (state, { raw: { gstin }, patch }) =>
      isValidGstin(gstin) ? gstin.slice(0, 2) : cleared(state, patch),
  }),
  creditLimitPaise: field('credit_limit_paise', number),
  paymentTermsDays: field('payment_terms_days', number),
  billingAddress: field('billing_address', json),
  shippingAddress: field('shipping_address', json),
  openingBalancePaise: field('opening_balance_paise', number, {
    // An emptied balance goes out in a patch as 0, not as null.
    push: (paise, { patch }) => paise ?? (patch ? 0 : undefined),
  }),
  openingBalanceDate: field('opening_balance_date', day),
  /** What the shop has paid them of an opening balance that it owed; only the list of changes tells it. */
  paidBeforePaise: field('paid_before_paise', number, {
    push: never,
    // Undefined and null differ here: an answer that does not mention the amount must not wipe
    // what the list of changes told, whereas a sent null empties the column.
    pull: ({ paidBeforePaise: paise }) => (paise === undefined ? undefined : numberOf(paise)),
  }),
  aliases: field('aliases', text),
  tags: field('tags', texts, {
    // An empty column reads as an empty list, so the raw text decides for a new party. A patch
    // sends even an empty list, or tags that were taken off would stay on the server.
    push: (tags, { raw, patch }) => (patch || raw.tags ? tags : undefined),
  }),
  contactPersons: field('contact_persons', list),
  msmeType: field('msme_type', text),
  udyamNumber: field('udyam_number', text),
  customFields: field('custom_fields', object),
  tradeFields: field('trade_fields', traded, { push: ofTrade }),
  priceListId: field('price_list_id', text, { push: ofTrade }),
  tcsRateBps: field('tcs_rate_bps', number, { push: never }),
  tcsSection: field('tcs_section', text, { push: never }),

  serverId: field('server_id', text, { as: 'id', push: never }),
  serverUpdatedAt: field('server_updated_at', number, { push: never, pull: serverTimeOf }),
  pendingOp: field('pending_op', text, { push: never, pull: () => null }),
  serverKnows: field('server_knows', object, ownWay),
  syncState: field('sync_status', words, ownWay),
  syncError: field('sync_error', text, ownWay),
  deletedAt: field('deleted_at', number, ownWay),
}
