/*
 * Turns loosely typed values into the party and rows that an estimate form can begin with. Nothing
 * in them is taken for granted: each value is checked for its shape, and what does not fit is left
 * out without an error.
 */
import { textOf } from '#/billing/textOf'
import { isValueObject } from '#/trade/rules/cleanTradeFields'
import type { TradeValues } from '#/trade/rules/tradeField'
import type { PartyPick } from '#/documents/parts/partyPick'
import type { DocLineRow } from '#/documents/rules/docLine'
import type { ServerDocLine } from '#/documents/rules/savedLine'

/** The job that an estimate prices. */
export interface EstimateJob {
  jobOrderId: string
  jobNumber: string | null
  customer: { id: string; name: string } | null
  lines: readonly ServerDocLine[]
  tradeFields: TradeValues | null
}

type Values = Readonly<Record<string, unknown>>

/** What the assistant has filled in: whoever it is for, and the rows that name an item. */
export function estimateStartFrom(values: Values): { party: PartyPick | null; rows: DocLineRow[] } {
  // A customer that is no object counts as an empty one, has no id, and so gives a null party.
  const customer = isValueObject(values['customer']) ? values['customer'] : {}
  const serverId = textOf(customer['id'])
  const rows = Array.isArray(values['rows']) ? values['rows'].filter(isValueObject) : []
  return {
    party: serverId ? { serverId, name: textOf(customer['name']) } : null,
    rows: rows.flatMap((row) => {
      const productId = textOf(row['productId'])
      // A name alone is not enough: of three rows with one lacking `productId`, two remain.
      if (!productId) return []
      return {
        productId,
        name: textOf(row['name']),
        unit: textOf(row['unit']),
        qty: textOf(row['quantity']),
        rate: textOf(row['rate']),
      }
    }),
  }
}
