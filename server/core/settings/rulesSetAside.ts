import { indiaDay } from '#/billing/indiaDay'
import { RULE_OVERRIDES, type RuleOverride } from '#/billing/ruleOverrides'
import type { RuleSetAside } from '#/tax/returns/client'
import type { Shop } from '../../frame/shop'
import { businessOf } from '../business/business'

type Rule = Pick<RuleOverride, 'breaks' | 'citation'>

const told = (shop: Shop) =>
  shop.records<Rule & { reason: string; about: string | null }>('ruleSetAside')

/** To be called wherever somebody goes against a rule on purpose: they were told that their accountant hears of it. */
export function tellAccountant(
  shop: Shop,
  { breaks, citation }: Rule,
  { reason, about = null }: { reason: string; about?: string | null },
): void {
  told(shop).add({ breaks, citation, reason, about })
}

/** The newest first. */
export function rulesSetAside(shop: Shop): RuleSetAside[] {
  const known = told(shop).list({ newestFirst: true })
  const { overrideReasons = {}, ruleOverrides } = businessOf(shop)
  // Those from before there was a list hold still, though nobody knows since when.
  const earlier = Object.values(RULE_OVERRIDES).filter(
    ({ code, breaks }) =>
      ruleOverrides.includes(code) && known.every((one) => one.breaks !== breaks),
  )
  return [
    ...known.map(({ id, createdAt, breaks, citation, reason, about }) => ({
      id,
      day: indiaDay(createdAt),
      breaks,
      citation,
      reason,
      about,
    })),
    ...earlier.map(({ code, breaks, citation }) => ({
      id: code,
      day: null,
      breaks,
      citation,
      reason: overrideReasons[code] ?? '',
      about: null,
    })),
  ]
}
