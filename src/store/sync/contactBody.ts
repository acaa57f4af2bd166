import { knowsTradeFields } from '../../billing/invoiceBody'
import { taxIdProblem } from '../../billing/taxId'
import type { Customer } from '../records/Customer'
import { heldBusiness } from './business'

const isEmpty = (value: unknown): boolean => value === null || value === undefined || value === ''

export const filled = <V extends object>(value: V): V | null =>
  Object.keys(value).length > 0 ? value : null

/** A party as the server takes it. A patch says of each empty field that it is empty. */
export function contactBody(party: Customer, patch: boolean): Record<string, unknown> {
  const optional = (name: string, value: unknown) => {
    if (!isEmpty(value)) return { [name]: value }
    return patch ? { [name]: null } : {}
  }
  const { gstin, billingAddress, openingBalancePaise, openingBalanceDate, tags } = party
  const gstinIsValid = Boolean(gstin) && taxIdProblem(gstin) === null
  const opening =
    openingBalancePaise === null
      ? patch && { openingBalancePaise: 0 }
      : { openingBalancePaise, ...(openingBalanceDate ? { openingBalanceDate } : {}) }
  return {
    type: party.type ?? 'CUSTOMER',
    displayName: party.name,
    ...optional('phone', party.phone),
    // One that was typed wrong long ago must not keep the rest of the party from the books.
    ...(gstin && !gstinIsValid ? {} : optional('gstin', gstin)),
    ...optional('email', party.email),
    ...optional('pan', party.pan),
    ...optional('stateCode', gstinIsValid ? gstin?.slice(0, 2) : party.stateCode),
    ...optional('creditLimitPaise', party.creditLimitPaise),
    ...optional('paymentTermsDays', party.paymentTermsDays),
    ...(billingAddress ? { billingAddress } : {}),
    ...optional('shippingAddress', party.shippingAddress),
    ...opening,
    ...optional('aliases', party.aliases),
    ...(patch || tags.length > 0 ? { tags } : {}),
    ...optional('contactPersons', filled(party.contactPersons)),
    ...optional('msmeType', party.msmeType),
    ...optional('udyamNumber', party.udyamNumber),
    ...optional('customFields', filled(party.customFields)),
    ...(knowsTradeFields(heldBusiness())
      ? {
          ...optional('tradeFields', filled(party.tradeFields)),
          ...optional('priceListId', party.priceListId),
        }
      : {}),
  }
}
