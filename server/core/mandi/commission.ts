import { estimateTaxPaise } from '#/billing/units'
import type { CommissionRule, CommissionSlab } from '#/desks/mandi/types/settings'
import { sharedBy } from '../books/sharedBy'

/** All that was sold of one produce: a slab counts its lots together. */
export interface ProduceSold {
  productId: string
  produce: string
  valuePaise: number
}

export interface CommissionPart {
  label: string
  paise: number
}

export interface Commission {
  paise: number
  /** How it came about, where a rule made it; empty for the one rate of the side. */
  parts: CommissionPart[]
  /** What each produce bears of it, in the order given. */
  byProduce: number[]
}

const sumOf = (some: readonly number[]): number => some.reduce((sum, one) => sum + one, 0)

/** Each slab charges its rate only on the part of the value inside it. */
function chargedOn(
  valuePaise: number,
  slabs: readonly CommissionSlab[],
  name: string,
): CommissionPart[] {
  let from = 0
  return slabs.flatMap(({ upToPaise, bps }) => {
    const to = Math.min(valuePaise, upToPaise ?? valuePaise)
    const inside = Math.max(0, to - from)
    from = Math.max(from, to)
    const label = [name, `${bps / 100}%`].filter(Boolean).join(' ')
    return inside > 0 ? [{ label, paise: estimateTaxPaise(inside, bps) }] : []
  })
}

/**
 * The agent's commission on one patti or one buyer's bill. A produce with a rule of its own is charged by
 * that; the others together by the rule for all produce, or else at the one rate of the side.
 */
export function commissionOn(
  sold: readonly ProduceSold[],
  side: CommissionRule['side'],
  usualBps: number,
  rules: readonly CommissionRule[],
): Commission {
  const own = new Map(
    rules.flatMap((rule) => (rule.side === side ? [[rule.productId, rule.slabs] as const] : [])),
  )
  const parts: CommissionPart[] = []
  const borne = new Map<ProduceSold, number>()
  const charge = (some: readonly ProduceSold[], slabs: readonly CommissionSlab[], name: string) => {
    const values = some.map(({ valuePaise }) => valuePaise)
    const charged = chargedOn(sumOf(values), slabs, name)
    parts.push(...charged)
    const shares = sharedBy(values, sumOf(charged.map(({ paise }) => paise)))
    for (const [at, one] of some.entries()) borne.set(one, shares[at] ?? 0)
  }

  const others = sold.filter(({ productId }) => !own.has(productId))
  for (const one of sold) {
    const slabs = own.get(one.productId)
    if (slabs) charge([one], slabs, one.produce)
  }
  const usual = own.get(null)
  charge(others, usual ?? [{ upToPaise: null, bps: usualBps }], '')
  return {
    paise: sumOf(parts.map(({ paise }) => paise)),
    parts: usual || others.length < sold.length ? parts : [],
    byProduce: sold.map((one) => borne.get(one) ?? 0),
  }
}
