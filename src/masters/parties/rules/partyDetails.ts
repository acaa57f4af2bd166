import { formatAddress } from '#/billing/address'
import { cleanTradeFields, isValueObject } from '#/trade/rules/cleanTradeFields'
import type { TradeValues } from '#/trade/rules/tradeField'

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
  /** The drug licence of who sells medicines too; null without one. */
  licence: TradeValues | null
}

/** The fields of a party's trade that are typed here. */
export const LICENCE_KEYS = ['drugLicenceNo', 'dlValidTill'] as const

interface Party {
  gstin: string | null
  pan: string | null
  stateCode: string | null
  billingAddress: unknown
  shippingAddress: unknown
  tradeFields: unknown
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

/** The licence among the fields of a party's trade, and the others. */
export function licenceApart(tradeFields: unknown) {
  const { drugLicenceNo, dlValidTill, ...others } = isValueObject(tradeFields) ? tradeFields : {}
  return { licence: cleanTradeFields('party', { drugLicenceNo, dlValidTill }), others }
}

export const detailsFormOf = ({
  gstin,
  pan,
  stateCode,
  billingAddress,
  shippingAddress,
  tradeFields,
}: Party): DetailsForm => ({
  gstin: gstin ?? '',
  pan: pan ?? '',
  stateCode: stateCode ?? '',
  billing: addressForm(billingAddress),
  sameDelivery: !isValueObject(shippingAddress),
  delivery: addressForm(shippingAddress),
  licence: licenceApart(tradeFields).licence,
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
  tradeFields: {
    ...licenceApart(party.tradeFields).others,
    ...cleanTradeFields('party', form.licence),
  },
})

/** What is said of the party already: not everybody may change it. */
export function saidOf(party: Party, form: DetailsForm) {
  const { gstin, pan, billingAddress, shippingAddress, tradeFields } = detailsOf(party, form)
  return {
    gstin: gstin !== '',
    pan: pan !== '',
    billing: formatAddress(billingAddress) !== null,
    delivery: formatAddress(party.shippingAddress) !== null || shippingAddress !== null,
    licence: licenceApart(tradeFields).licence !== null,
  }
}
