/*
 * Turns a party's stored GSTIN and addresses into texts that a form can edit, and the edited texts
 * back into values to store. The way back needs the stored party as well as the form, since the
 * form holds only part of each address. Stored addresses are read as unknown data, and only their
 * string entries get through.
 */
import { isValueObject } from '#/trade/rules/cleanTradeFields'

/** The part of an address that the bill's form shows. */
export interface AddressForm {
  line1: string
  city: string
  pincode: string
}

export interface PartyForm {
  gstin: string
  billing: AddressForm
  sameDelivery: boolean
  delivery: AddressForm
}

interface Party {
  gstin: string | null
  billingAddress: unknown
  shippingAddress: unknown
}

const textsOf = (address: unknown): Record<string, string> =>
  isValueObject(address)
    ? Object.fromEntries(
        Object.entries(address).filter(
          (part): part is [string, string] => typeof part[1] === 'string',
        ),
      )
    : {}

function addressForm(address: unknown): AddressForm {
  const { line1 = '', city = '', pincode = '' } = textsOf(address)
  return { line1, city, pincode }
}

export const partyFormOf = ({ gstin, billingAddress, shippingAddress }: Party): PartyForm => ({
  gstin: gstin ?? '',
  billing: addressForm(billingAddress),
  sameDelivery: !isValueObject(shippingAddress),
  delivery: addressForm(shippingAddress),
})

/** The second line and the state have no box here, and stay. */
const merged = (address: unknown, { line1, city, pincode }: AddressForm) => ({
  ...textsOf(address),
  line1: line1.trim(),
  city: city.trim(),
  pincode: pincode.trim(),
})

/**
 * A delivery address without a first line counts as none: with only a city typed, shippingAddress
 * is null, as it is when sameDelivery is set.
 */
export const partyChanges = (party: Party, form: PartyForm) => ({
  gstin: form.gstin.trim().toUpperCase(),
  billingAddress: merged(party.billingAddress, form.billing),
  shippingAddress:
    form.sameDelivery || form.delivery.line1.trim() === ''
      ? null
      : merged(party.shippingAddress, form.delivery),
})
