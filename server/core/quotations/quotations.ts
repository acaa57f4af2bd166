import { z } from 'zod'
import { indiaDay } from '#/billing/indiaDay'
import type { EstimateKind, EstimateStatus } from '#/documents/sales/client'
import { docKeyOf } from '#/documents/sales/estimates/rules/kindWords'
import { USUAL_TERMS } from '#/documents/sales/estimates/rules/usualTerms'
import { daysLeft } from '#/masters/stock/rules/daysLeft'
import { termsForDays, withoutSuggested } from '#/settings/business/rules/suggestedTerms'
import { STANDARD_TERMS } from '#/trade/data/common'
import type { Records, Saved } from '../../frame/records'
import { refuse } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'
import { type Bill, draftOf } from '../bills/bills'
import { withTexts } from '../bills/edit'
import { type BillInput, goodsInput, type LineInput } from '../bills/input'
import { atOwnPrices, checkPrices } from '../bills/makeDraft'
import { salesmanOfSource } from '../bills/makerOf'
import { withPrices } from '../bills/withPrices'
import type { BillFigures, BillLine } from '../bills/price'
import { withLineIds } from '../bills/sameLines'
import { profileOf } from '../business/profileOf'
import { asPricedBefore } from '../deskBills/contents'
import { DeskBills } from '../deskBills/DeskBills'
import { unweighed, weighedAgain } from '../jewellery/ornamentPrices'
import { announce } from '../messages/queue'
import { giveNumber, type NumberedKind } from '../documents/numbers'
import { checkUnits } from '../items/units'

const longText = z.string().trim().max(2000).nullish()
const anyDay = z.iso.datetime({ offset: true }).or(z.iso.date())

export const quotationChange = z.object({
  contactId: z.string().optional(),
  validUntil: anyDay.nullish(),
  notes: longText,
  terms: longText,
  lines: goodsInput.optional(),
  tradeFields: z.record(z.string(), z.unknown()).nullish(),
  priceListId: z.string().nullish(),
})

export const quotationInput = quotationChange.extend({
  contactId: z.string(),
  lines: goodsInput,
  kind: z.enum(['QUOTATION', 'ESTIMATE', 'PROFORMA']).default('QUOTATION'),
  jobOrderId: z.string().nullish(),
})

type Change = z.output<typeof quotationChange>

/** What decides its tax, as it was when it was priced. */
type TaxFacts = Pick<
  Bill,
  'documentType' | 'placeOfSupplyStateCode' | 'supplyType' | 'exportType' | 'sellerSnapshot'
>

export interface Quotation extends BillFigures, TaxFacts {
  kind: EstimateKind
  /** As it was last set: whether it has run out, or its bill was cancelled, is seen when it is read. */
  status: Exclude<EstimateStatus, 'EXPIRED'>
  estimateNumber: string | null
  estimateDate: string
  validUntil: string | null
  contactId: string
  buyerSnapshot: Bill['buyerSnapshot']
  /** What was sent for it, to price it again. */
  sent: BillInput
  /** The lines for which nobody typed a price, by their ids: another price list prices them anew. */
  unpriced?: string[]
  lines: BillLine[]
  notes: string | null
  terms: string | null
  tradeFields: Record<string, unknown> | null
  priceListId: string | null
  jobOrderId: string | null
  convertedInvoiceId: string | null
}

export const quotations = (shop: Shop): Records<Quotation> =>
  shop.records<Quotation>('estimate', 'Quotation')

const NUMBERED_AS = {
  QUOTATION: 'quotation',
  ESTIMATE: 'estimate',
  PROFORMA: 'proforma',
} as const satisfies Record<EstimateKind, NumberedKind>

/** Offered prices are a promise: once written they stay, whatever the items cost later. */
function pricedFor(shop: Shop, sent: BillInput) {
  const draft = draftOf(shop, sent)
  const { lines, buyerSnapshot, taxableAmountPaise, totalTaxPaise, cessPaise } = draft
  const { discountPaise, roundOffPaise, tcsPaise, totalPaise } = draft
  const { cgstPaise, sgstPaise, utgstPaise, igstPaise } = draft
  const { documentType, placeOfSupplyStateCode, supplyType, exportType, sellerSnapshot } = draft
  return {
    documentType,
    placeOfSupplyStateCode,
    supplyType,
    exportType,
    sellerSnapshot,
    lines,
    buyerSnapshot,
    taxableAmountPaise,
    totalTaxPaise,
    cessPaise,
    discountPaise,
    roundOffPaise,
    tcsPaise,
    totalPaise,
    cgstPaise,
    sgstPaise,
    utgstPaise,
    igstPaise,
    contactId: sent.contactId,
    sent: { ...sent, lines: withPrices(sent.lines, lines) },
  }
}

const idsOf = (lines: readonly LineInput[]): string[] => lines.flatMap(({ id }) => id ?? [])
const hasNoPrice = ({ unitPricePaise }: LineInput): boolean => unitPricePaise == null

const dayIn = (iso: string | null | undefined): string | null => iso?.slice(0, 10) ?? null

export function writeQuotation(
  shop: Shop,
  { kind, jobOrderId = null, ...given }: z.output<typeof quotationInput>,
): Saved<Quotation> {
  const estimateDate = new Date(shop.madeAt()).toISOString()
  const { contactId, priceListId = null } = given
  const lines = atOwnPrices(shop, given.lines)
  const sent = withLineIds({ contactId, lines, priceListId, invoiceDate: estimateDate })
  const priced = pricedFor(shop, sent)
  checkUnits(shop, priced.lines)
  checkPrices(shop, sent.lines, priced.lines)
  return quotations(shop).add({
    ...priced,
    unpriced: idsOf(sent.lines.filter(hasNoPrice)),
    kind,
    estimateDate,
    jobOrderId,
    priceListId,
    status: 'DRAFT',
    estimateNumber: null,
    validUntil: dayIn(given.validUntil),
    notes: given.notes || null,
    terms: given.terms || null,
    tradeFields: given.tradeFields ?? null,
    convertedInvoiceId: null,
  })
}

/** What of its terms its bill says, too. The shop may have had another trade's wording when it was written. */
export function termsOnBill(shop: Shop, { kind, terms }: Quotation): string | null {
  const key = docKeyOf(kind)
  return withoutSuggested(terms, [
    profileOf(shop).terms[key],
    STANDARD_TERMS[key],
    USUAL_TERMS[kind],
  ])
}

const quotationBills = new DeskBills<Quotation>({
  origin: 'QUOTATION',
  sellsGoods: true,
  records: quotations,
  field: 'convertedInvoiceId',
  nameOf: ({ estimateNumber }) => estimateNumber ?? 'This quotation',
  write: (shop, [quotation]) => ({
    contactId: quotation.contactId,
    salespersonUserId: salesmanOfSource(shop, { kind: 'estimate', id: quotation.id }),
    notes: quotation.notes,
    terms: termsOnBill(shop, quotation),
    tradeFields: quotation.tradeFields,
    priceListId: quotation.priceListId,
    // An estimate says that its price changes with the day's metal rate until the bill is made.
    lines: asPricedBefore(
      quotation.kind === 'ESTIMATE' ? quotation.sent.lines.map(unweighed) : quotation.sent.lines,
    ),
  }),
})

/** The quotation as it stands today. Its last day ends when the day ends in India. */
export function standing(shop: Shop, quotation: Saved<Quotation>) {
  const { sent: _sent, unpriced = [], status, validUntil, ...rest } = quotation
  const isOver = status === 'SENT' && validUntil !== null && validUntil < indiaDay(shop.db.now())
  const bill = quotationBills.billOf(shop, quotation)
  // Whoever cancels its bill may bill the customer again.
  const isFree = status === 'CONVERTED' && !bill
  const job = rest.jobOrderId
    ? shop.whole.records<{ number: string }>('jobOrder').find(rest.jobOrderId)
    : null
  const now: EstimateStatus = bill ? 'CONVERTED' : isOver ? 'EXPIRED' : isFree ? 'ACCEPTED' : status
  return {
    ...rest,
    validUntil,
    status: now,
    lines: rest.lines.map((line) => ({ ...line, isPriceTyped: !unpriced.includes(line.id) })),
    convertedInvoiceId: bill?.id ?? null,
    ...(job && { jobOrderNumber: job.number }),
  }
}

const ENDED: Partial<Record<EstimateStatus, string>> = {
  CONVERTED: 'This became a bill. Change the bill instead.',
  CANCELLED: 'This is cancelled. Make a new one.',
}

/** Where a rate is taken out that the shop gave, whether GST was in it says nothing of the next one. */
const unsaid =
  ({ unpriced = [], sent }: Quotation) =>
  (line: LineInput): LineInput => {
    const isGiven = sent.lines.some(
      ({ id = '', productId, serviceItemId, priceIncludesTax }) =>
        (productId ?? serviceItemId) === (line.productId ?? line.serviceItemId) &&
        priceIncludesTax === line.priceIncludesTax &&
        unpriced.includes(id ?? ''),
    )
    return isGiven && hasNoPrice(line) ? { ...line, priceIncludesTax: undefined } : line
  }

export function changeQuotation(shop: Shop, id: string, changes: Change): Saved<Quotation> {
  const before = quotations(shop).get(id)
  const { status } = standing(shop, before)
  const ended = ENDED[status]
  if (ended) refuse(409, 'QUOTATION_ENDED', ended)
  const { validUntil, notes, terms, tradeFields, ...priced } = changes
  const lines = priced.lines
    ? withTexts(atOwnPrices(shop, priced.lines.map(unsaid(before))), before.sent.lines)
    : before.sent.lines
  const named = withLineIds(
    { ...before.sent, ...priced, contactId: priced.contactId ?? before.contactId, lines },
    before.lines,
  )
  const linesBefore = new Map(before.lines.map((line) => [line.id, line]))
  const sent = {
    ...named,
    // A rate that was taken out asks for today's.
    lines: named.lines.map((line) =>
      hasNoPrice(line) ? line : weighedAgain(line, linesBefore.get(line.id ?? '')),
    ),
  }
  // A form sends the prices that it shows: such a line is still priced by the shop until one is changed.
  const pricesBefore = new Map(before.sent.lines.map((line) => [line.id, line.unitPricePaise]))
  const isUnpriced = (line: LineInput): boolean =>
    hasNoPrice(line) ||
    (before.unpriced?.includes(line.id ?? '') === true &&
      line.unitPricePaise === pricesBefore.get(line.id))
  const isAskedAgain = status === 'DECLINED' || status === 'EXPIRED'
  const next = pricedFor(shop, sent)
  if (priced.lines) {
    checkUnits(shop, next.lines)
    checkPrices(shop, sent.lines, next.lines)
  }
  return quotations(shop).change(id, {
    ...next,
    unpriced: idsOf(sent.lines.filter(isUnpriced)),
    ...(isAskedAgain && { status: 'SENT' }),
    ...(validUntil !== undefined && { validUntil: dayIn(validUntil) }),
    ...(notes !== undefined && { notes: notes || null }),
    ...(terms !== undefined && { terms: terms || null }),
    ...(tradeFields !== undefined && { tradeFields }),
    ...(priced.priceListId !== undefined && { priceListId: priced.priceListId }),
  })
}

/** Which of its states a quotation can leave by each step; a step that was taken already changes nothing. */
const STEPS = {
  SENT: { from: ['DRAFT'], words: 'Only a draft can be sent.' },
  ACCEPTED: {
    from: ['SENT'],
    words: 'Only what was sent, and has not run out, can be accepted or declined.',
  },
  DECLINED: {
    from: ['SENT'],
    words: 'Only what was sent, and has not run out, can be accepted or declined.',
  },
  CANCELLED: {
    from: ['DRAFT', 'SENT', 'EXPIRED'],
    words: 'Only what the customer has not answered yet can be cancelled.',
  },
} as const satisfies Partial<
  Record<EstimateStatus, { from: readonly EstimateStatus[]; words: string }>
>

export function moveQuotation(shop: Shop, id: string, to: keyof typeof STEPS): Saved<Quotation> {
  const before = quotations(shop).get(id)
  const { status } = standing(shop, before)
  if (status === to) return before
  const from: readonly EstimateStatus[] = STEPS[to].from
  if (!from.includes(status)) refuse(409, 'QUOTATION_STATE', STEPS[to].words)
  if (to !== 'SENT') return quotations(shop).change(id, { status: to })
  const estimateDate = new Date(shop.madeAt()).toISOString()
  const sent = quotations(shop).change(id, {
    ...pricedFor(shop, { ...before.sent, invoiceDate: estimateDate }),
    status: to,
    estimateDate,
    estimateNumber: giveNumber(shop, {
      documentType: NUMBERED_AS[before.kind],
      id,
      date: estimateDate,
    }),
  })
  announce(shop, 'quotation', sent)
  return sent
}

const withoutId = ({ id: _id, ...line }: LineInput): LineInput => line

/** A new draft for the same customer at the prices that were offered. */
export function repeatQuotation(shop: Shop, id: string): Saved<Quotation> {
  const { kind, sent, notes, terms, tradeFields, priceListId, validUntil, estimateDate } =
    quotations(shop).get(id)
  const days = daysLeft(validUntil, indiaDay(estimateDate))
  return writeQuotation(shop, {
    kind,
    notes,
    terms: terms && days !== null ? termsForDays(terms, Math.max(days, 1)) : terms,
    tradeFields,
    priceListId,
    contactId: sent.contactId,
    lines: sent.lines.map(withoutId),
  })
}

const billOfItsOwn = (shop: Shop, { id }: Saved<Quotation>): Saved<Bill> =>
  quotationBills.make(shop, [id])

/**
 * The draft bill of an accepted quotation.
 * @param make makes it, where the quotation is a part of something that has a bill of its own
 */
export function billQuotation(shop: Shop, id: string, make = billOfItsOwn) {
  const quotation = quotations(shop).get(id)
  const { status } = standing(shop, quotation)
  if (status !== 'ACCEPTED' && status !== 'CONVERTED') {
    refuse(409, 'QUOTATION_STATE', 'The customer has to accept it before it becomes a bill.')
  }
  const { id: invoiceId } = make(shop, quotation)
  const billed = quotations(shop).change(id, { convertedInvoiceId: invoiceId })
  return { estimate: standing(shop, billed), invoiceId }
}
