import { formatAddress } from '#/billing/address'
import { isValueObject } from '#/trade/rules/cleanTradeFields'

/** The part of an address that is asked for beside a bill. */
export interface AddressForm {
  line1: string
  city: string
  pincode: string
}

export interface DetailsForm {
  gstin: string
  pan: string
  /** Empty for none. */
  stateCode: string
  billing: AddressForm
  sameDelivery: boolean
  delivery: AddressForm
}

interface Party {
  gstin: string | null
  pan: string | null
  stateCode: string | null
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

export const detailsFormOf = ({
  gstin,
  pan,
  stateCode,
  billingAddress,
  shippingAddress,
}: Party): DetailsForm => ({
  gstin: gstin ?? '',
  pan: pan ?? '',
  stateCode: stateCode ?? '',
  billing: addressForm(billingAddress),
  sameDelivery: !isValueObject(shippingAddress),
  delivery: addressForm(shippingAddress),
})

/** The second line and the state's name have no box here, and stay. */
const merged = (address: unknown, { line1, city, pincode }: AddressForm) => ({
  ...textsOf(address),
  line1: line1.trim(),
  city: city.trim(),
  pincode: pincode.trim(),
})

export const detailsOf = (party: Party, form: DetailsForm) => ({
  gstin: form.gstin.trim().toUpperCase(),
  pan: form.pan.trim().toUpperCase(),
  stateCode: form.stateCode,
  billingAddress: merged(party.billingAddress, form.billing),
  shippingAddress:
    form.sameDelivery || form.delivery.line1.trim() === ''
      ? null
      : merged(party.shippingAddress, form.delivery),
})

/** What is said of the party already: not everybody may change it. */
export function saidOf(party: Party, form: DetailsForm) {
  const { gstin, pan, billingAddress, shippingAddress } = detailsOf(party, form)
  return {
    gstin: gstin !== '',
    pan: pan !== '',
    billing: formatAddress(billingAddress) !== null,
    delivery: formatAddress(party.shippingAddress) !== null || shippingAddress !== null,
  }
}
