import type { BillOptions } from '#/billing/billOptions'
import { optionFields } from '#/billing/optionFields'
import { TRANSPORT_FIELDS, type TransportField } from '#/billing/transportFields'

export type TransportTexts = { [Field in TransportField]?: string | null }

/** As it is typed: the server keeps a day as its midnight. */
export const transportOf = (bill: TransportTexts): BillOptions =>
  Object.fromEntries(
    TRANSPORT_FIELDS.flatMap((field) => {
      const text = bill[field]
      return text ? [[field, field.endsWith('Date') ? text.slice(0, 10) : text]] : []
    }),
  )

/** What is to be sent of it. An emptied box is sent as emptied, and one that nobody touched not at all. */
export function transportChanges(bill: TransportTexts, typed: BillOptions): TransportTexts {
  const [before, now] = [optionFields(transportOf(bill)), optionFields(typed)]
  return Object.fromEntries(
    TRANSPORT_FIELDS.flatMap((field) =>
      now[field] === before[field] ? [] : [[field, now[field] ?? null]],
    ),
  )
}
