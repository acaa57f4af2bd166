import type { GstFlag } from '../../../src/tax/returns/client'
import { indiaDay } from '../../../src/billing/indiaDay'
import { hsnNeedsSlabs } from '../../../src/billing/taxInput'
import type { Records } from '../../frame/records'
import type { Shop } from '../../frame/shop'
import { billsOfDays, textOf } from '../books/bills'
import { monthsUpTo } from '../books/years'
import { products } from '../items'
import { rateOf, slabsOf } from '../rateBook'
import { ratesByDay } from '../rateChanges'

/** That a questioned line was right after all, by the line's id, in the owner's words. */
interface RateAnswer {
  note: string
}

export const rateAnswers = (shop: Shop): Records<RateAnswer> =>
  shop.records<RateAnswer>('rateAnswer', 'GST question')

/** What the law has for an item that was sold; none where the book does not know its code. */
export const lawfulRatesOf = (
  shop: Shop,
  { hsnCode, productId }: { hsnCode: string; productId: string | null },
): number[] => lawfulRates(hsnCode, productId ? products(shop).find(productId)?.gstVariant : null)

/** The rates that the law may mean by a code; none where the book does not know it. */
function lawfulRates(code: string, variant: string | null | undefined): number[] {
  if (hsnNeedsSlabs(code)) return slabsOf(code)?.map(({ rateBps }) => rateBps) ?? []
  const entry = rateOf(code, code.startsWith('99') ? 'SAC' : 'HSN')
  if (!entry) return []
  const options = entry.options ?? []
  const chosen = options.filter((option) => option.variant === variant)
  const possible = chosen.length > 0 ? chosen : options
  return possible.length > 0 ? possible.map(({ rateBps }) => rateBps ?? 0) : [entry.rateBps]
}

const percent = (bps: number): string => `${bps / 100}%`

/** Lines of the last twelve months that were billed at a rate which their code does not have. */
export function rateQuestions(shop: Shop, today: string): GstFlag[] {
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
  const questions: GstFlag[] = []
  for (const bill of billsOfDays(shop, monthsUpTo(today))) {
    // Without tax on the bill there is no rate to question.
    if (bill.documentType === 'BILL_OF_SUPPLY' || bill.supplyType) continue
    for (const line of bill.lines) {
      const { hsnCode, gstRateBps, taxableAmountPaise } = line
      if (!hsnCode || line.isLiquor || line.isCharge || answered.has(line.id)) continue
      const day = indiaDay(bill.invoiceDate)
      const rates = onDay(hsnCode, lawful(hsnCode, line.productId), day)
      if (rates.length === 0 || rates.includes(gstRateBps)) continue
      const [only, ...others] = rates
      questions.push({
        id: line.id,
        reason: `HSN ${hsnCode} is taxed at ${rates.map(percent).join(' or ')}, not at ${percent(gstRateBps)}.`,
        engineRateBps: others.length === 0 ? (only ?? null) : null,
        line: {
          ...{ id: line.id, item: line.sourceName, hsnCode, invoicedRateBps: gstRateBps },
          taxableAmountPaise,
          currentTaxPaise: line.cgstPaise + line.sgstPaise + line.utgstPaise + line.igstPaise,
        },
        invoice: {
          invoiceNumber: bill.invoiceNumber,
          party: textOf(bill.buyerSnapshot['displayName']),
        },
      })
    }
  }
  return questions.toReversed()
}
