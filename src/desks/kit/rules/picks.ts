import { type Field, own } from '#/desks/kit/rules/fields'
import type { PartyPick } from '#/documents/parts/partyPick'
import { milliOf } from '#/billing/typedFields'
import { plainAmount } from '#/billing/units'
import { trk } from '#/i18n/tr'

/** An item that the server knows. What is known by its id alone has an empty name. */
export interface PickedItem {
  id: string
  name: string
  unit?: string
  hsn?: string
}

/** A service of the shop, as `ServicePick` gives it. */
export interface PickedService {
  id: string
  name: string
}

const picked = <Pick>(
  label: string,
  ask: string,
  idOf: (pick: Pick) => string,
  pickOf: (id: string) => Pick,
) => own<string, Pick | null>(label, ask, null, (pick) => pick && idOf(pick), pickOf)

/** Drawn by `ItemPick`, sent as the item's id. */
export const item = (label: string) =>
  picked<PickedItem>(
    label,
    trk('Pick an item'),
    ({ id }) => id,
    (id) => ({ id, name: '' }),
  )

/** Drawn by `PartyField`, sent as the party's id. */
export const party = (label: string) =>
  picked<PartyPick>(
    label,
    trk('Fill this in.'),
    ({ serverId }) => serverId,
    (serverId) => ({ serverId, name: '' }),
  )

/** So much of something, and not nothing: sent as it is typed, but for the commas between its thousands. */
export const amount = (
  label: string,
  ask = trk('Give the quantity as a number above zero, up to 3 decimals'),
): Field<string, string, 'decimal'> & { readonly isNeeded: false } => ({
  kind: 'decimal',
  isNeeded: false,
  label,
  ask,
  empty: '',
  read: (raw) => {
    const text = plainAmount(raw)
    if (text === '') return null
    return milliOf(text) === null ? undefined : text
  },
  write: (text) => text,
})

export const ewayBill: Field<string, string, 'whole'> & { readonly isNeeded: false } = {
  kind: 'whole',
  isNeeded: false,
  label: trk('E-way bill no. (if you have one)'),
  most: 12,
  ask: trk('An e-way bill number has 12 digits'),
  empty: '',
  read: (raw) => {
    const text = raw.trim()
    if (text === '') return null
    return /^\d{12}$/.test(text) ? text : undefined
  },
  write: (text) => text,
}
