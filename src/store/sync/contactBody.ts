import { knowsTradeFields } from '#/billing/invoiceBody'
import { bodyOf } from '../fields/Field'
import { PARTY_FIELDS } from '../fields/party'
import type { Customer } from '../records/Customer'
import { heldBusiness } from './business'

/** A party as the server takes it. A patch says of each empty field that it is empty. */
export const contactBody = ({ raw }: Customer, patch: boolean): Record<string, unknown> =>
  bodyOf(PARTY_FIELDS, { raw, patch, context: { knowsTrade: knowsTradeFields(heldBusiness()) } })
