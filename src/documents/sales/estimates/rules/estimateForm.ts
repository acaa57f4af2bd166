import { present } from '#/billing/present'
import { serviceKey } from '#/billing/serviceItem'
import { tr } from '#/i18n/tr'
import type { TradeView } from '#/trade/rules/tradeView'
import { tradeFieldsProblem } from '#/trade/rules/tradeFieldsProblem'
import type { FieldValues } from '#/trade/rules/withField'
import type { PartyPick } from '#/documents/parts/partyPick'
import { dateInputToIso, isoToDateInput } from '#/documents/rules/dateInput'
import { buildDocLines, type DocLineRow } from '#/documents/rules/docLine'
import { lineFieldsProblem } from '#/documents/rules/lineFieldsProblem'
import { rowsFromLines, type ServerDocLine } from '#/documents/rules/savedLine'
import type { Estimate, EstimateBody, EstimateKind } from '#/documents/sales/client'
import { type FormProblem, problemWith } from '#/documents/sales/rules/formProblem'
import { partyName } from '#/documents/sales/rules/partyName'
import { docKeyOf } from './kindWords'

/** What is typed of a quotation. */
export interface EstimateDraft {
  party: PartyPick | null
  rows: readonly DocLineRow[]
  validUntil: string
  notes: string
  /** Null until somebody types in them: the suggested ones are shown until then. */
  terms: string | null
  tradeFields: FieldValues
  /** Empty for the items' own prices; null until somebody chooses, for that of the customer. */
  priceListId: string | null
}

export const EMPTY_DRAFT: EstimateDraft = {
  party: null,
  rows: [],
  validUntil: '',
  notes: '',
  terms: null,
  tradeFields: null,
  priceListId: null,
}

/** The rows of saved lines under the names that they were saved with. */
export function savedRows(lines: readonly ServerDocLine[]): DocLineRow[] {
  const names = new Map(
    lines.flatMap(({ productId, serviceItemId, sourceName: name, unit }) => {
      const key = productId ?? (serviceItemId && serviceKey(serviceItemId))
      return key ? [[key, { name, unit: unit ?? '' }] as const] : []
    }),
  )
  return rowsFromLines(lines, (key) => names.get(key))
}

export const draftOfEstimate = (saved: Estimate): EstimateDraft => ({
  party: { serverId: saved.contactId, name: partyName(saved.buyerSnapshot, tr('Customer')) },
  rows: savedRows(saved.lines),
  validUntil: saved.validUntil ? isoToDateInput(saved.validUntil) : '',
  notes: saved.notes ?? '',
  terms: saved.terms ?? '',
  tradeFields: saved.tradeFields,
  priceListId: saved.priceListId ?? '',
})

/**
 * Another price list prices what nobody has priced by hand: such a rate is left to it, and whether GST is in it, and
 * the list that the quotation has gives both back.
 */
export function withPriceList(
  draft: EstimateDraft,
  priceListId: string,
  saved: Estimate | undefined,
): EstimateDraft {
  const given = new Map(
    savedRows(saved?.lines.filter(({ isPriceTyped }) => isPriceTyped === false) ?? []).map(
      ({ lineId, rate, inclusive }) => [lineId, { rate, inclusive }],
    ),
  )
  const isSaved = priceListId === (saved?.priceListId ?? '')
  const rows = draft.rows.map((row) => {
    const own = given.get(row.lineId)
    const isUntouched = own && (row.rate === own.rate || row.rate === '')
    return isUntouched ? { ...row, ...(isSaved ? own : { rate: '', inclusive: undefined }) } : row
  })
  return { ...draft, priceListId, rows }
}

interface Written {
  draft: EstimateDraft
  /** As they stand in the form. */
  terms: string
  kind: EstimateKind
  existing: Estimate | undefined
  jobOrderId: string | undefined
  trade: TradeView
  /** An older server takes neither terms nor the fields of a trade. */
  knowsTradeFields: boolean
}

const hasAny = (values: FieldValues): boolean => Object.keys(values ?? {}).length > 0

/** What is sent, or the first thing that is wrong. */
export function estimateBody(written: Written): EstimateBody | FormProblem {
  const { draft, terms, kind, existing, jobOrderId, trade, knowsTradeFields } = written
  const { party, rows, tradeFields, priceListId } = draft
  const doc = docKeyOf(kind)
  if (!party) return problemWith.customer(tr('A quotation is made out to a customer.'))
  const lines = buildDocLines(rows, { rate: true, tradeFields: knowsTradeFields })
  if (!lines.ok) return problemWith.items(lines.error)
  const ofLines = knowsTradeFields && lineFieldsProblem(trade.trade, trade.sections, doc, rows)
  if (ofLines) return problemWith.details(ofLines)
  const validUntil = draft.validUntil.trim() ? dateInputToIso(draft.validUntil) : null
  if (validUntil === undefined) {
    return problemWith.date(tr('Valid until must be a date like 2026-10-31.'))
  }
  const sections = trade.sections
  const ofHeader = tradeFieldsProblem(trade.trade ?? 'other', sections, 'header', doc, tradeFields)
  if (ofHeader) return problemWith.details(ofHeader)
  const emptied = existing && hasAny(existing.tradeFields) ? null : undefined
  const fields = hasAny(tradeFields) ? tradeFields : emptied
  return present<EstimateBody>({
    contactId: party.serverId,
    validUntil,
    notes: draft.notes.trim() || null,
    lines: lines.value,
    terms: knowsTradeFields ? terms.trim() || null : undefined,
    tradeFields: knowsTradeFields ? fields : undefined,
    kind: existing ? undefined : kind,
    priceListId: priceListId || (existing ? null : undefined),
    jobOrderId: existing ? undefined : jobOrderId,
  })
}
