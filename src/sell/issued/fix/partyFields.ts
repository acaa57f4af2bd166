/*
 * Picks the boxes for the party detail that a refusal asks for, and shapes the typed texts for the
 * party's record. Most texts go in under their box's key, but the three address boxes belong
 * inside billingAddress and are merged with what is there.
 */
import { taxIdProblem } from '../../../billing/taxId'
import { tr } from '../../../i18n/tr'
import type { Customer } from '../../../store/records/Customer'
import type { PartyInput } from '../../../store/writes/parties'
import { isValueObject } from '../../../trade/rules/cleanTradeFields'
import type { RecordField } from './RecordFields'
import type { RefusalFix } from './rules/refusalFix'

const ADDRESS = ['line1', 'city', 'pincode'] as const

/**
 * Parts that are not text are dropped, and an address that is no object counts as empty.
 */
const addressOf = ({ billingAddress }: Customer): Readonly<Record<string, string>> =>
  isValueObject(billingAddress)
    ? Object.fromEntries(
        Object.entries(billingAddress).filter(
          (part): part is [string, string] => typeof part[1] === 'string',
        ),
      )
    : {}

/** The boxes for what a document misses of a party; without such a field, for who it is. */
export function partyFields(party: Customer, focus?: RefusalFix['field']): RecordField[] {
  const address = addressOf(party)
  const gstin = {
    key: 'gstin',
    label: 'GSTIN',
    value: party.gstin ?? '',
    problem: (text: string) => {
      // Checked in capitals, so small letters alone raise no problem.
      const problem = taxIdProblem(text.toUpperCase())
      return problem && tr(problem)
    },
  }
  const phone = {
    key: 'phone',
    label: tr('Phone'),
    value: party.phone ?? '',
    keyboardType: 'phone-pad',
  } as const
  switch (focus) {
    case 'state':
      return [{ key: 'stateCode', label: tr('State'), value: party.stateCode ?? '', isState: true }]
    case 'gstin':
      return [gstin]
    case 'address': {
      const labels = { line1: tr('Address'), city: tr('City'), pincode: tr('PIN code') }
      return ADDRESS.map((key) => ({ key, label: labels[key], value: address[key] ?? '' }))
    }
    case 'phone':
      return [phone]
    case 'email':
      return [
        {
          key: 'email',
          label: tr('Email'),
          value: party.email ?? '',
          keyboardType: 'email-address',
        },
      ]
    // A focus that belongs to an item, such as 'hsn', lands here as well.
    default:
      return [{ key: 'name', label: tr('Name'), value: party.name }, phone]
  }
}

/** What was typed, as the party's record takes it. */
export function partyChanges(party: Customer, typed: ReadonlyMap<string, string>): PartyInput {
  // One address key sends the whole map into billingAddress, so address boxes must not be mixed
  // with others in one form. A stored line2 survives the merge, since only line1, city and pincode
  // are typed over.
  const isAddress = ADDRESS.some((key) => typed.has(key))
  return isAddress
    ? { billingAddress: { ...addressOf(party), ...Object.fromEntries(typed) } }
    : Object.fromEntries(typed)
}
