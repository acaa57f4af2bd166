/*
 * Reads a loose record of unknown values into the party, rows and bill id that a new challan
 * begins with. A field that is not text becomes an empty string, and a party without a `serverId`
 * becomes null.
 */
import { isValueObject } from '#/trade/rules/cleanTradeFields'
import type { PartyPick } from '#/documents/parts/partyPick'
import type { DocLineRow } from '#/documents/rules/docLine'

/** What a new challan begins with. */
export interface ChallanPrefill {
  party: PartyPick | null
  rows: readonly DocLineRow[]
  /** The bill that its goods have left the stock with. */
  invoiceId: string | undefined
}

type Values = Readonly<Record<string, unknown>>

const textOf = (values: Values, key: string): string => {
  const value = values[key]
  return typeof value === 'string' ? value : ''
}

export function challanPrefillFrom(values: Values): ChallanPrefill {
  const party = isValueObject(values['party']) ? values['party'] : {}
  const serverId = textOf(party, 'serverId')
  // Whatever fails `isValueObject` is dropped before the rows are numbered, so the line ids run
  // from `row 0` without a gap.
  const rows = Array.isArray(values['rows']) ? values['rows'].filter(isValueObject) : []
  return {
    party: serverId ? { serverId, name: textOf(party, 'name') } : null,
    // A bill may hold one item twice.
    rows: rows.map((row, at) => ({
      lineId: `row ${at}`,
      productId: textOf(row, 'productId'),
      name: textOf(row, 'name'),
      unit: textOf(row, 'unit'),
      qty: textOf(row, 'qty'),
      rate: '',
    })),
    invoiceId: textOf(values, 'invoiceId') || undefined,
  }
}
