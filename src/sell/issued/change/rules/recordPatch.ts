import { present } from '#/billing/present'
import type { StateCodeOf } from './recordStart'

/** What the assistant changes of a party or an item. A field that nobody named stays out of it. */

type Text = string | null | undefined
type Amount = number | null | undefined

export interface PartyChanges {
  name?: Text
  /** These five count whenever they are there: empty, they clear what was kept. */
  phone?: Text
  email?: Text
  gstin?: Text
  creditLimitPaise?: Amount
  creditDays?: Amount
  address?: Text
  city?: Text
  pincode?: Text
  state?: Text
}

export interface ItemChanges {
  name?: Text
  unit?: Text
  hsnCode?: Text
  sellingPricePaise?: Amount
  purchasePricePaise?: Amount
  /** Null clears it. */
  mrpPaise?: Amount
}

type Address = Readonly<Record<string, unknown>>

const GSTIN_LENGTH = 15
const HSN = /^\d{2,8}$/

const trimmed = (text: Text): string | undefined => text?.trim()
const orNull = (text: Text): string | null => text?.trim() || null

function addressOf(
  { address, city, pincode, state }: PartyChanges,
  kept: Address | null | undefined,
  hasStateCode: boolean,
): Record<string, string> | undefined {
  const named = present({
    line1: trimmed(address),
    city: trimmed(city),
    pincode: trimmed(pincode),
    state: hasStateCode ? trimmed(state) : undefined,
  })
  if (Object.keys(named).length === 0) return undefined
  return Object.fromEntries(
    Object.entries({ ...kept, ...named }).filter(
      (entry): entry is [string, string] => typeof entry[1] === 'string' && entry[1] !== '',
    ),
  )
}

/** A full GSTIN says which state the party is in, whatever state is named beside it. */
function stateCodeFor(changes: PartyChanges, gstin: Text, namedCode: string): string | undefined {
  const deciding = orNull(changes.gstin)?.toUpperCase() ?? gstin ?? ''
  if (deciding.length !== GSTIN_LENGTH) return namedCode || undefined
  return changes.gstin === undefined ? undefined : deciding.slice(0, 2)
}

export function partyPatchOf(
  changes: PartyChanges,
  address?: Address | null,
  stateCodeOf: StateCodeOf = () => '',
  gstin?: Text,
) {
  const namedCode = changes.state ? stateCodeOf(changes.state) : ''
  const given = <Value>(field: keyof PartyChanges, value: Value) =>
    changes[field] === undefined ? undefined : value
  return present({
    displayName: trimmed(changes.name),
    phone: given('phone', orNull(changes.phone)),
    email: given('email', orNull(changes.email)),
    gstin: given('gstin', orNull(changes.gstin)?.toUpperCase() ?? null),
    creditLimitPaise: given('creditLimitPaise', changes.creditLimitPaise ?? null),
    paymentTermsDays: given('creditDays', changes.creditDays ?? null),
    stateCode: stateCodeFor(changes, gstin, namedCode),
    billingAddress: addressOf(changes, address, namedCode !== ''),
  })
}

/** An HSN code that is none is left out, so that the caller can tell that it was refused. */
export function itemPatchOf(changes: ItemChanges) {
  const hsnCode = trimmed(changes.hsnCode) ?? ''
  return present({
    name: trimmed(changes.name),
    unit: trimmed(changes.unit) || undefined,
    hsnCode: HSN.test(hsnCode) ? hsnCode : undefined,
    sellingPricePaise: changes.sellingPricePaise ?? undefined,
    purchasePricePaise: changes.purchasePricePaise ?? undefined,
    mrpPaise: changes.mrpPaise,
  })
}
