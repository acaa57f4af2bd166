import type { CorrectedDraft, GstFlag } from '#/tax/returns/client'
import { indiaDay } from '#/billing/indiaDay'
import { isSameCode, ratesIn } from '#/billing/legalRate'
import { ROOM_NIGHT_SLABS, ROOM_SAC } from '#/billing/roomNights'
import { hsnNeedsSlabs } from '#/billing/taxInput'
import { inTurns } from '../../frame/inTurns'
import type { Records, Saved } from '../../frame/records'
import { refuse } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'
import { type Bill, bills } from '../bills/bills'
import type { BillLine } from '../bills/price'
import { billsOfDays, textOf } from '../books/bills'
import { monthsUpTo } from '../books/years'
import { products } from '../items/items'
import { rateOf, slabsOf } from '../rates/rateBook'
import { ratesByDay } from '../rates/rateChanges'
import { STAGE_RATES } from '../realty/tax'
import { mealRates } from '../restaurant/dishRates'

/**
 * That a questioned line was right after all, by the line's id, in the owner's words. By the id of a bill: that it
 * was cancelled, and which draft was made in its place.
 */
interface RateAnswer {
  note: string
  draftId?: string
}

export const rateAnswers = (shop: Shop): Records<RateAnswer> =>
  shop.records<RateAnswer>('rateAnswer', 'GST question')

/** The corrected bill in place of a cancelled one, until somebody issues it: only then is it in the books. */
function waitingDraft(shop: Shop, { draftId }: RateAnswer): string | null {
  return draftId && bills(shop).find(draftId)?.status === 'DRAFT' ? draftId : null
}

export function draftInsteadOf(shop: Shop, billId: string): string | null {
  const answer = rateAnswers(shop).find(billId)
  return answer && waitingDraft(shop, answer)
}

export function correctedDrafts(shop: Shop): CorrectedDraft[] {
  return rateAnswers(shop)
    .list()
    .flatMap((answer) => {
      const draftId = waitingDraft(shop, answer)
      return draftId
        ? [{ draftId, insteadOf: bills(shop).find(answer.id)?.invoiceNumber ?? null }]
        : []
    })
}

/** What the law has for an item that was sold; none where the book does not know its code. */
export const lawfulRatesOf = (
  shop: Shop,
  { hsnCode, productId }: { hsnCode: string; productId: string | null },
): number[] => {
  const meals = mealRates(shop, hsnCode)
  if (meals.length > 0) return meals
  return lawfulRates(hsnCode, productId ? products(shop).find(productId)?.gstVariant : null)
}

/** The rates that the law may mean by a code; none where the book does not know it. */
function lawfulRates(code: string, variant: string | null | undefined): number[] {
  if (hsnNeedsSlabs(code)) return slabsOf(code)?.map(({ rateBps }) => rateBps) ?? []
  // The book has the rate of most rooms: whoever followed it would bill a dear one too low.
  if (isSameCode(ROOM_SAC, code)) return ROOM_NIGHT_SLABS.map(({ rateBps }) => rateBps)
  const entry = rateOf(code, code.startsWith('99') ? 'SAC' : 'HSN')
  if (!entry) return []
  const options = entry.options ?? []
  const chosen = options.filter((option) => option.variant === variant)
  const possible = chosen.length > 0 ? chosen : options
  return (possible.length > 0 ? possible : ratesIn(entry)).map(({ rateBps }) => rateBps)
}

const percent = (bps: number): string => `${bps / 100}%`

/** Looks for lines that were billed at a rate which their code does not have. */
function questioner(shop: Shop): (bill: Saved<Bill>) => GstFlag[] {
  const answered = new Set(
    rateAnswers(shop)
      .list()
      .map(({ id }) => id),
  )
  const known = new Map<string, number[]>()
  const lawful = (hsnCode: string, productId: string | null): number[] => {
    const name = `${hsnCode} ${productId}`
    const rates = known.get(name) ?? lawfulRatesOf(shop, { hsnCode, productId })
    known.set(name, rates)
    return rates
  }
  const onDay = ratesByDay(shop)
  return (bill) => {
    // Without tax on the bill there is no rate to question.
    if (bill.documentType === 'BILL_OF_SUPPLY' || bill.supplyType) return []
    const day = indiaDay(bill.invoiceDate)
    return bill.lines.flatMap((line): GstFlag[] => {
      const { hsnCode, gstRateBps, taxableAmountPaise } = line
      if (!hsnCode || line.isLiquor || line.isCharge || answered.has(line.id)) return []
      const rates =
        bill.origin === 'REALTY'
          ? STAGE_RATES
          : onDay(hsnCode, lawful(hsnCode, line.productId), day)
      if (rates.length === 0 || rates.includes(gstRateBps)) return []
      const [only, ...others] = rates
      const question: GstFlag = {
        id: line.id,
        reason: `HSN ${hsnCode} is taxed at ${rates.map(percent).join(' or ')}, not at ${percent(gstRateBps)}.`,
        engineRateBps: others.length === 0 ? (only ?? null) : null,
        line: {
          id: line.id,
          item: line.sourceName,
          hsnCode,
          invoicedRateBps: gstRateBps,
          taxableAmountPaise,
          currentTaxPaise: line.cgstPaise + line.sgstPaise + line.utgstPaise + line.igstPaise,
        },
        invoice: {
          invoiceNumber: bill.invoiceNumber,
          party: textOf(bill.buyerSnapshot['displayName']),
        },
      }
      return [question]
    })
  }
}

/** Those of the last twelve months, the newest first. */
export async function rateQuestions(shop: Shop, today: string): Promise<GstFlag[]> {
  const ask = questioner(shop)
  const questions: GstFlag[] = []
  await inTurns(billsOfDays(shop, monthsUpTo(today)), (bill) => questions.push(...ask(bill)))
  return questions.toReversed()
}

/** The bill and the line that an open question is about. */
export function questionedLine(shop: Shop, id: string): { bill: Saved<Bill>; line: BillLine } {
  const ask = questioner(shop)
  const bill = shop
    .rows<{ id: string }>(
      `SELECT id FROM records WHERE business_id = :business AND kind = 'invoice'
         AND instr(data, '"' || :id || '"') > 0 AND json_extract(data, '$.status') = 'ISSUED'`,
      { id },
    )
    .map((row) => bills(shop).get(row.id))
    .find((one) => ask(one).some((question) => question.id === id))
  const line = bill?.lines.find((one) => one.id === id)
  return bill && line ? { bill, line } : refuse(404, 'NOT_FOUND', 'GST question not found')
}
