import type { CommissionRule } from '#/desks/mandi/types/settings'
import { timesOver } from '#/billing/rounding'
import { sumOf } from '#/billing/sumOf'
import { estimateTaxPaise } from '#/billing/units'
import type { PattiDeduction } from '#/desks/mandi/types/pattis'
import { type CommissionPart, commissionOn } from './commission'

/** What was sold of one lot, or of the part of it that this patti pays for. */
export interface SettledLot {
  productId: string
  produce: string
  valuePaise: number
  bags: number
  /** Null for produce that is not weighed. */
  grams: number | null
}

/** What the agent takes from a farmer. */
export interface FarmerTerms {
  farmerCommissionBps: number
  commissionRules: readonly CommissionRule[]
  marketFeeBps: number
  marketFeePaidBy: 'BUYER' | 'FARMER'
  farmerHamaliPerBagPaise: number
  farmerHamaliPerQtlPaise: number
}

/** What there was of one produce, and what the agent took on it. */
export interface ProduceShare {
  productId: string
  valuePaise: number
  commissionPaise: number
  marketFeePaise: number
}

/** A buyer's credit that the farmer bears, as far as no patti has taken it off yet. */
export interface OpenCredit {
  passId: string
  creditNoteNumber: string
  amountPaise: number
  /** The produce that was credited, with the commission and fee that came down with it. */
  givenBack: ProduceShare[]
  /** The books have that produce as his already, since the credit was passed on to him. */
  isBooked?: true
}

export interface DeductionLine {
  head: string
  key?: string | undefined
  bps: number | null
  paise: number
}

export interface PattiFigures {
  grossPaise: number
  commissionPaise: number
  commissionBps: number
  commissionLines: CommissionPart[]
  /** By produce, for reports. */
  commissionShares: { productId: string; valuePaise: number; paise: number }[]
  hamaliPaise: number
  hamaliPerBagPaise: number
  bags: number
  hamaliPerQtlPaise: number
  hamaliGrams: number
  marketFeePaise: number
  marketFeeBps: number
  deductionLines: DeductionLine[]
  otherDeductionsPaise: number
  credits: OpenCredit[]
  advanceRecoveredPaise: number
  netPaise: number
}

const CREDITS_HEAD = 'Buyers’ credit notes'

const GRAMS_IN_QTL = 100_000

export const partOf =
  (paise: number, ofPaise: number) =>
  ({ productId, ...money }: ProduceShare): ProduceShare => ({
    productId,
    valuePaise: timesOver(money.valuePaise, paise, ofPaise),
    commissionPaise: timesOver(money.commissionPaise, paise, ofPaise),
    marketFeePaise: timesOver(money.marketFeePaise, paise, ofPaise),
  })

/** Credits come off the oldest first, and never more than the farmer is left with. */
function creditsWithin(open: readonly OpenCredit[], leftPaise: number): OpenCredit[] {
  let left = Math.max(0, leftPaise)
  return open.flatMap((credit) => {
    const amountPaise = Math.min(left, credit.amountPaise)
    left -= amountPaise
    if (amountPaise <= 0) return []
    const part = partOf(amountPaise, credit.amountPaise)
    return [{ ...credit, amountPaise, givenBack: credit.givenBack.map(part) }]
  })
}

const ofEachProduce = (lots: readonly SettledLot[]) =>
  [...Map.groupBy(lots, ({ productId }) => productId)].map(([productId, own]) => ({
    productId,
    produce: own[0]?.produce ?? '',
    valuePaise: sumOf(own, ({ valuePaise }) => valuePaise),
  }))

/** What a farmer gets for what his lots sold for. The net is below zero when the deductions are more. */
export function figuresOf(
  lots: readonly SettledLot[],
  terms: FarmerTerms,
  deductions: readonly PattiDeduction[],
  open: readonly OpenCredit[],
  advanceRecoveredPaise: number,
): PattiFigures {
  const grossPaise = sumOf(lots, ({ valuePaise }) => valuePaise)
  const sold = ofEachProduce(lots)
  const { farmerCommissionBps: commissionBps, commissionRules } = terms
  const commission = commissionOn(sold, 'FARMER', commissionBps, commissionRules)
  const bags = sumOf(lots, (lot) => lot.bags)
  const hamaliGrams = sumOf(lots, ({ grams }) => grams ?? 0)
  const { farmerHamaliPerBagPaise, farmerHamaliPerQtlPaise } = terms
  const hamaliPaise =
    bags * farmerHamaliPerBagPaise + timesOver(hamaliGrams, farmerHamaliPerQtlPaise, GRAMS_IN_QTL)
  const marketFeeBps = terms.marketFeePaidBy === 'FARMER' ? terms.marketFeeBps : 0
  const marketFeePaise = estimateTaxPaise(grossPaise, marketFeeBps)
  const typed = deductions.map((one): DeductionLine => {
    const { head, key } = one
    const taken =
      'bps' in one
        ? { bps: one.bps, paise: estimateTaxPaise(grossPaise, one.bps) }
        : { bps: null, paise: one.paise }
    return { head, ...(key && { key }), ...taken }
  })
  const charged =
    commission.paise + hamaliPaise + marketFeePaise + sumOf(typed, ({ paise }) => paise)
  const credits = creditsWithin(open, grossPaise - charged)
  const creditPaise = sumOf(credits, ({ amountPaise }) => amountPaise)
  return {
    grossPaise,
    commissionPaise: commission.paise,
    commissionLines: commission.parts,
    commissionBps,
    commissionShares: sold.map(({ productId, valuePaise }, at) => ({
      productId,
      valuePaise,
      paise: commission.byProduce[at] ?? 0,
    })),
    hamaliPaise,
    hamaliPerBagPaise: farmerHamaliPerBagPaise,
    bags,
    hamaliGrams,
    hamaliPerQtlPaise: farmerHamaliPerQtlPaise,
    marketFeePaise,
    marketFeeBps,
    deductionLines: [
      ...typed,
      ...(creditPaise > 0 ? [{ head: CREDITS_HEAD, bps: null, paise: creditPaise }] : []),
    ],
    otherDeductionsPaise: creditPaise + sumOf(typed, ({ paise }) => paise),
    credits,
    advanceRecoveredPaise,
    netPaise: grossPaise - charged - creditPaise - advanceRecoveredPaise,
  }
}
