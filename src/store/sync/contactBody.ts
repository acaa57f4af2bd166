import { knowsTradeFields } from '#/billing/invoiceBody'
import { bodyOf, changesOf } from '../fields/Field'
import { PARTY_FIELDS } from '../fields/party'
import type { Customer } from '../records/Customer'
import { heldBusiness } from './business'

/** A party as the server takes it; a patch tells what was changed. */
export function contactBody({ raw, serverKnows }: Customer, patch: boolean) {
  const context = { knowsTrade: knowsTradeFields(heldBusiness()) }
  return patch
    ? changesOf(PARTY_FIELDS, { raw, context }, serverKnows)
    : bodyOf(PARTY_FIELDS, { raw, patch, context })
}
