import { timesOver } from '#/billing/rounding'
import { sumOf } from '#/billing/sumOf'
import { formatPaise } from '#/billing/units'
import type { ChargeHead, MandiSettings } from '#/desks/mandi/types/settings'
import { sharedBy } from '../books/sharedBy'
import { commissionOn } from './commission'

export const CHARGE_HEADS = ['commission', 'marketFee', 'hamali', 'weighing'] as const

/** A sale as the charges of its bill are reckoned on it. */
export interface ChargedSale {
  productId: string
  produce: string
  amountPaise: number
  bags: number
  /** What was sold, in grams; 0 for produce that is counted and not weighed. */
  grams: number
  /** Of the produce itself: 0 for exempt farm produce. */
  gstRateBps: number
}

/** The part of a charge that is taxed in one way. */
export interface ChargePart {
  amountPaise: number
  gstRateBps: number
  /** Collected for the market committee: no part of the taxable value. */
  pureAgent: boolean
}

export interface Charge {
  amountPaise: number
  basis: string
  bps: number | null
  perBagPaise: number | null
  bags: number | null
  parts: ChargePart[]
  /** The GST was chosen by hand, and against the rule. */
  breaksRule: boolean
}

const SERVICE_GST_BPS = 1800
const QUINTAL_GRAMS = 100_000

type Treatment = Omit<ChargePart, 'amountPaise'>

/**
 * A commission agent's commission and hamali on exempt farm produce carry no GST, on other goods 18%. The
 * market fee is a part of what the produce costs, unless the agent only passes it on.
 */
function byRule(settings: MandiSettings, head: ChargeHead, produceBps: number): Treatment {
  if (head === 'marketFee') {
    const pureAgent = settings.marketFeePassThrough === true
    // A farmer who sells what he grew charges no GST on it.
    const isUntaxed = pureAgent || settings.billIssuedBy === 'FARMER'
    return { gstRateBps: isUntaxed ? 0 : produceBps, pureAgent }
  }
  const isExempt = produceBps === 0 && head !== 'weighing'
  return { gstRateBps: isExempt ? 0 : SERVICE_GST_BPS, pureAgent: false }
}

function treatmentOf(settings: MandiSettings, head: ChargeHead, produceBps: number): Treatment {
  switch (settings.chargeGst?.[head]) {
    case 'TAXABLE':
      return { gstRateBps: SERVICE_GST_BPS, pureAgent: false }
    case 'EXEMPT':
      return { gstRateBps: 0, pureAgent: false }
    case 'COLLECTED':
      return { gstRateBps: 0, pureAgent: true }
    default:
      return byRule(settings, head, produceBps)
  }
}

interface Portion {
  gstRateBps: number
  paise: number
}

/** Puts together what is taxed alike, so that a bill has no more lines than it needs. */
function taxed(settings: MandiSettings, head: ChargeHead, portions: readonly Portion[]) {
  const charged = portions.filter(({ paise }) => paise > 0)
  const parts = new Map<string, ChargePart>()
  for (const { gstRateBps, paise } of charged) {
    const treatment = treatmentOf(settings, head, gstRateBps)
    const name = JSON.stringify(treatment)
    const amountPaise = (parts.get(name)?.amountPaise ?? 0) + paise
    parts.set(name, { ...treatment, amountPaise })
  }
  const breaksRule = charged.some(({ gstRateBps }) => {
    const [chosen, rule] = [treatmentOf, byRule].map((of) => of(settings, head, gstRateBps))
    return chosen?.gstRateBps !== rule?.gstRateBps || chosen?.pureAgent !== rule?.pureAgent
  })
  return {
    amountPaise: sumOf(charged, ({ paise }) => paise),
    parts: [...parts.values()],
    breaksRule,
  }
}

const NO_BASIS = { basis: '', bps: null, perBagPaise: null, bags: null }

function commission(settings: MandiSettings, sales: readonly ChargedSale[]): Charge {
  const groups = [...Map.groupBy(sales, ({ productId }) => productId)].map(([productId, own]) => ({
    productId,
    produce: own[0]!.produce,
    gstRateBps: own[0]!.gstRateBps,
    valuePaise: sumOf(own, ({ amountPaise }) => amountPaise),
  }))
  const { buyerCommissionBps, commissionRules } = settings
  const { parts, byProduce } = commissionOn(groups, 'BUYER', buyerCommissionBps, commissionRules)
  const portions = groups.map(({ gstRateBps }, at) => ({ gstRateBps, paise: byProduce[at] ?? 0 }))
  return {
    ...NO_BASIS,
    ...(parts.length > 0
      ? { basis: parts.map(({ label, paise }) => `${label}: ${formatPaise(paise)}`).join(', ') }
      : { bps: buyerCommissionBps }),
    ...taxed(settings, 'commission', portions),
  }
}

type ByRate = readonly (readonly [gstRateBps: number, sales: readonly ChargedSale[]])[]

/** Worked out once for the whole bill: rounded for each rate of GST, it would not be what the buyer reckons. */
function sharedOut(
  byRate: ByRate,
  paise: number,
  per: number,
  of: (sale: ChargedSale) => number,
): number[] {
  const parts = byRate.map(([, sales]) => sumOf(sales, of))
  const whole = sumOf(parts, (part) => part)
  return sharedBy(parts, timesOver(whole, paise, per))
}

function marketFee(settings: MandiSettings, byRate: ByRate): Charge {
  const bps = settings.marketFeePaidBy === 'BUYER' ? settings.marketFeeBps : 0
  const shares = sharedOut(byRate, bps, 10_000, ({ amountPaise }) => amountPaise)
  const portions = byRate.map(([gstRateBps], at) => ({ gstRateBps, paise: shares[at] ?? 0 }))
  return { ...NO_BASIS, bps, ...taxed(settings, 'marketFee', portions) }
}

/** Hamali and weighing: by the bag, by the weight, or both. */
function byBagAndWeight(
  settings: MandiSettings,
  head: 'hamali' | 'weighing',
  byRate: ByRate,
  [perBagPaise, perQtlPaise]: readonly [number, number],
): Charge {
  const all = byRate.flatMap(([, sales]) => sales)
  const bags = sumOf(all, (sale) => sale.bags)
  const shares = sharedOut(byRate, perQtlPaise, QUINTAL_GRAMS, ({ grams }) => grams)
  const portions = byRate.map(([gstRateBps, sales], at) => ({
    gstRateBps,
    paise: perBagPaise * sumOf(sales, (sale) => sale.bags) + (shares[at] ?? 0),
  }))
  const charged = taxed(settings, head, portions)
  if (perQtlPaise === 0) return { ...NO_BASIS, perBagPaise, bags, ...charged }
  const quintals = sumOf(all, ({ grams }) => grams) / QUINTAL_GRAMS
  const basis = [
    perBagPaise > 0 && `${formatPaise(perBagPaise)} × ${bags}`,
    `${formatPaise(perQtlPaise)} × ${quintals} QTL`,
  ]
  return { ...NO_BASIS, basis: basis.filter(Boolean).join(' + '), ...charged }
}

/** What a buyer pays besides the produce of one day. */
export function buyerCharges(
  settings: MandiSettings,
  sales: readonly ChargedSale[],
): Record<ChargeHead, Charge> {
  const byRate = [...Map.groupBy(sales, ({ gstRateBps }) => gstRateBps)]
  return {
    commission: commission(settings, sales),
    marketFee: marketFee(settings, byRate),
    hamali: byBagAndWeight(settings, 'hamali', byRate, [
      settings.buyerHamaliPerBagPaise,
      settings.buyerHamaliPerQtlPaise ?? 0,
    ]),
    weighing: byBagAndWeight(settings, 'weighing', byRate, [
      settings.weighingPerBagPaise,
      settings.weighingPerQtlPaise ?? 0,
    ]),
  }
}
