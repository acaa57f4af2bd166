/*
 * Checks the mandi settings that a form sends, saves them, and gives the kept ones back for the
 * form to show. `settingsInput` judges single fields and the slabs within one rule; what takes
 * several rules together, or the settings kept so far, is left to `changeSettings`. That makes its
 * refusals before it tells the accountant or saves anything.
 */
import { z } from 'zod'
import { MANDI_CHARGES, needsReason, nextChoices, reasonOk } from '#/desks/mandi/rules/chargeGst'
import { RULE_SLABS_MAX, RULES_MAX } from '#/desks/mandi/rules/commissionRules'
import {
  COMMISSION_MAX_BPS,
  MARKET_FEE_MAX_BPS,
  MARKET_FEE_PAYERS,
  PER_BAG_MAX_PAISE,
} from '#/desks/mandi/rules/limits'
import { RULE_OVERRIDES } from '#/billing/ruleOverrides'
import { refuse } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'
import { products } from '../items/items'
import { mandiSettingsOf, saveMandiSettings } from './settings'
import { tellAccountant } from '../settings/rulesSetAside'

const commission = z.int().min(0).max(COMMISSION_MAX_BPS)
const perBag = z.int().min(0).max(PER_BAG_MAX_PAISE)
const choice = z.enum(['AUTO', 'TAXABLE', 'EXEMPT'])

const rule = z.object({
  side: z.enum(['FARMER', 'BUYER']),
  productId: z.string().nullable(),
  slabs: z
    .array(z.object({ upToPaise: z.int().min(1).nullable(), bps: commission }))
    .min(1)
    .max(RULE_SLABS_MAX)
    .refine(rises, 'Each slab ceiling must be more than the one before it'),
})

/** Whatever a sale comes to, exactly one slab has to cover each part of it. */
function rises(slabs: readonly { upToPaise: number | null }[]): boolean {
  // Ceilings of 100000, 500000 and null pass. 500000, 500000 and null fail at the second, which is
  // not more than the first; 100000 alone fails because the last slab must be open. An empty list
  // would pass here, so `min(1)` has to stop it.
  return slabs.every(({ upToPaise }, at) => {
    if (at === slabs.length - 1) return upToPaise === null
    return upToPaise !== null && upToPaise > (slabs[at - 1]?.upToPaise ?? 0)
  })
}

/**
 * A field with a default that is left out is not kept as it was: the default is saved over it.
 * Without `farmerOnBill`, for one, a kept false becomes true.
 */
export const settingsInput = z.object({
  farmerCommissionBps: commission,
  buyerCommissionBps: commission,
  marketFeeBps: z.int().min(0).max(MARKET_FEE_MAX_BPS),
  marketFeePaidBy: z.enum(MARKET_FEE_PAYERS),
  farmerHamaliPerBagPaise: perBag,
  buyerHamaliPerBagPaise: perBag,
  weighingPerBagPaise: perBag,
  farmerHamaliPerQtlPaise: perBag.default(0),
  buyerHamaliPerQtlPaise: perBag.default(0),
  weighingPerQtlPaise: perBag.default(0),
  commissionRules: z.array(rule).max(RULES_MAX),
  marketFeePassThrough: z.boolean().default(false),
  billIssuedBy: z.enum(['AGENT', 'FARMER']).default('AGENT'),
  farmerOnBill: z.boolean().default(true),
  chargeGst: z
    .object({
      commission: choice,
      marketFee: z.enum([...choice.options, 'COLLECTED']),
      hamali: choice,
      weighing: choice,
    })
    .partial()
    .default({}),
  chargeGstReason: z.string().trim().max(300).nullish(),
})

/** As the form reads them: each rule with the name of its produce. */
export function sentSettings(shop: Shop) {
  // The name is null both for a rule without a produce and for one whose produce is no longer
  // found. If the form sends the name back, `settingsInput` drops it as an unknown key.
  const settings = mandiSettingsOf(shop)
  return {
    ...settings,
    commissionRules: settings.commissionRules.map((each) => ({
      ...each,
      productName: each.productId && (products(shop).find(each.productId)?.name ?? null),
    })),
  }
}

export function changeSettings(
  shop: Shop,
  { chargeGstReason, ...sent }: z.output<typeof settingsInput>,
): void {
  // Read before saving, since the new GST choices are compared with the kept ones.
  const before = mandiSettingsOf(shop)
  // A rule without a produce gets a key too: two of `FARMER|null` clash, while `FARMER|null` and
  // `BUYER|null` stand side by side.
  const covered = sent.commissionRules.map(({ side, productId }) => `${side}|${productId}`)
  if (new Set(covered).size < covered.length) {
    refuse(422, 'RULE_TWICE', 'Two rules cover the same produce on the same side: keep one')
  }
  // Starts from nothing and not from the kept choices, so one that is not sent again is not
  // carried over.
  const chargeGst = nextChoices({}, sent.chargeGst)
  const isByHand = MANDI_CHARGES.some((head) => chargeGst[head])
  if (needsReason(before.chargeGst, chargeGst) && !reasonOk(chargeGstReason ?? '')) {
    refuse(422, 'REASON_NEEDED', 'Why do you choose the GST yourself? (at least 10 letters)')
  }
  // The reason has passed `reasonOk` by now; testing it again only rules out null for TypeScript.
  if (needsReason(before.chargeGst, chargeGst) && chargeGstReason) {
    tellAccountant(shop, RULE_OVERRIDES.MANDI_CHARGE_GST, { reason: chargeGstReason })
  }
  // With no choice by hand the reason is cleared, even if one was sent. With one, an empty reason
  // keeps the former, which is why `||` is used.
  saveMandiSettings(shop, {
    ...sent,
    chargeGst,
    chargeGstReason: isByHand ? chargeGstReason || before.chargeGstReason : null,
  })
}
