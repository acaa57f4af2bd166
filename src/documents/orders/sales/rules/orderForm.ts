import { present } from '#/billing/present'
import { tr } from '#/i18n/tr'
import type { TradeView } from '#/trade/rules/tradeView'
import { tradeFieldsProblem } from '#/trade/rules/tradeFieldsProblem'
import type { FieldValues } from '#/trade/rules/withField'
import type { PartyPick } from '#/documents/parts/partyPick'
import { buildDocLines, type DocLineRow } from '#/documents/rules/docLine'
import { lineFieldsProblem } from '#/documents/rules/lineFieldsProblem'
import { type FormProblem, problemWith } from '#/documents/sales/rules/formProblem'
import type { SalesOrder, SalesOrderBody } from '#/documents/orders/client'

/** What is typed of an order. */
export interface OrderDraft {
  party: PartyPick | null
  rows: readonly DocLineRow[]
  /** "YYYY-MM-DD", or empty. */
  deliverOn: string
  note: string
  /** Null until somebody types in them: the suggested ones are shown until then. */
  terms: string | null
  tradeFields: FieldValues
}

export function draftOfOrder(
  saved: SalesOrder | undefined,
  rows: readonly DocLineRow[],
): OrderDraft {
  const name = saved?.customerName || tr('Customer')
  return {
    party: saved?.contactId ? { serverId: saved.contactId, name } : null,
    rows,
    deliverOn: saved?.deliveryDueDate?.slice(0, 10) ?? '',
    note: saved?.notes ?? '',
    terms: saved ? (saved.terms ?? '') : null,
    tradeFields: saved?.tradeFields,
  }
}

interface Written {
  draft: OrderDraft
  /** As they stand in the form. */
  terms: string
  existing: SalesOrder | undefined
  trade: TradeView
  /** An older server takes no fields of a trade. */
  knowsTradeFields: boolean
  now: number
}

const TERMS_MAX = 2000
const hasAny = (values: FieldValues): boolean => Object.keys(values ?? {}).length > 0

/** What is sent, or the first thing that is wrong. */
export function orderBody(written: Written): SalesOrderBody | FormProblem {
  const { draft, existing, trade, knowsTradeFields, now } = written
  const { party, tradeFields } = draft
  if (!party) return problemWith.customer(tr('An order is for a customer.'))
  // What the form does not show of a line goes back with it.
  const lines = buildDocLines(draft.rows, { rate: true, tradeFields: knowsTradeFields })
  if (!lines.ok) return problemWith.items(lines.error)
  // No other shop has boxes on them here.
  const hasBoxes = knowsTradeFields && trade.trade === 'jewellery'
  const ofLines =
    hasBoxes && lineFieldsProblem(trade.trade, trade.sections, 'salesOrder', draft.rows)
  if (ofLines) return problemWith.details(ofLines)
  const ofHeader = tradeFieldsProblem(
    trade.trade ?? 'other',
    trade.sections,
    'header',
    'salesOrder',
    tradeFields,
  )
  if (ofHeader) return problemWith.details(ofHeader)
  const emptied = existing && hasAny(existing.tradeFields) ? null : undefined
  /** What was emptied is sent as emptied; what never was there is not sent. */
  const text = (typed: string, saved: unknown) => typed.trim() || (saved ? null : undefined)
  return present<SalesOrderBody>({
    contactId: party.serverId,
    customerName: party.name,
    orderDate: existing?.orderDate ?? new Date(now).toISOString(),
    notes: text(draft.note, existing?.notes),
    lines: lines.value,
    terms: text(written.terms.slice(0, TERMS_MAX), existing?.terms),
    advancePaise: existing?.advancePaise || undefined,
    deliveryDueDate: text(draft.deliverOn, existing?.deliveryDueDate),
    tradeFields: !knowsTradeFields ? undefined : hasAny(tradeFields) ? tradeFields : emptied,
  })
}
