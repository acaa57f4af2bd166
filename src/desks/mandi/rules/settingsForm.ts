import { percentToBps } from '#/billing/typedFields'
import { paiseToInput, rupeesToPaise } from '#/billing/units'
import type { MandiSettings } from '../types/settings'
import { type ChargeGst, MANDI_CHARGES, needsReason, nextChoices, reasonOk } from './chargeGst'
import { type RuleConverters, type RuleRow, ruleRows, rulesBody } from './commissionRules'
import { COMMISSION_MAX_BPS, MARKET_FEE_MAX_BPS, PER_BAG_MAX_PAISE } from './limits'
import { plainNumber } from './quantities'

const RULE_CONVERTERS: RuleConverters = {
  rupees: (text) => rupeesToPaise(plainNumber(text)),
  percent: (text) => percentToBps(plainNumber(text)),
  toRupeeText: paiseToInput,
}

const PERCENTS = {
  farmerCommissionBps: COMMISSION_MAX_BPS,
  buyerCommissionBps: COMMISSION_MAX_BPS,
  marketFeeBps: MARKET_FEE_MAX_BPS,
} as const
type Percent = keyof typeof PERCENTS

const AMOUNTS = [
  ...(['farmerHamaliPerBagPaise', 'buyerHamaliPerBagPaise', 'weighingPerBagPaise'] as const),
  ...(['farmerHamaliPerQtlPaise', 'buyerHamaliPerQtlPaise', 'weighingPerQtlPaise'] as const),
]
type Amount = (typeof AMOUNTS)[number]

/** The settings that are typed, each by the name of what it becomes. */
export type SettingsField = Percent | Amount

const FIELDS = [...(Object.keys(PERCENTS) as Percent[]), ...AMOUNTS]

/** Whole paise or basis points; null for what is out of reach or cannot be read. */
export function valueOf(field: SettingsField, typed: string): number | null {
  const text = typed.trim() || '0'
  const isPercent = field in PERCENTS
  const value = isPercent ? RULE_CONVERTERS.percent(text) : RULE_CONVERTERS.rupees(text)
  const most = isPercent ? PERCENTS[field as Percent] : PER_BAG_MAX_PAISE
  return value !== null && value <= most ? value : null
}

/** What the form holds. */
export interface SettingsDraft {
  texts: Readonly<Record<SettingsField, string>>
  marketFeePaidBy: MandiSettings['marketFeePaidBy']
  marketFeePassThrough: boolean
  billIssuedBy: 'AGENT' | 'FARMER'
  farmerOnBill: boolean
  rules: readonly RuleRow[]
  /** What was chosen anew. */
  chargeGst: ChargeGst
  reason: string
}

const textOf = (settings: MandiSettings, field: SettingsField): string =>
  field in PERCENTS ? String((settings[field] ?? 0) / 100) : paiseToInput(settings[field] ?? 0)

export const draftOfSettings = (settings: MandiSettings): SettingsDraft => ({
  texts: Object.fromEntries(
    FIELDS.map((field) => [field, textOf(settings, field)]),
  ) as SettingsDraft['texts'],
  marketFeePaidBy: settings.marketFeePaidBy,
  marketFeePassThrough: settings.marketFeePassThrough === true,
  billIssuedBy: settings.billIssuedBy ?? 'AGENT',
  farmerOnBill: settings.farmerOnBill !== false,
  rules: ruleRows(settings.commissionRules, RULE_CONVERTERS),
  chargeGst: {},
  reason: '',
})

interface SettingsFacts {
  /** Null while something in the form will not do. */
  body: MandiSettings | null
  rulesProblem: string | null
  chargeGst: ChargeGst
  asksReason: boolean
}

export function settingsFacts(saved: MandiSettings, draft: SettingsDraft): SettingsFacts {
  const rules = rulesBody(draft.rules, RULE_CONVERTERS)
  const before = saved.chargeGst ?? {}
  const chargeGst = nextChoices(before, draft.chargeGst)
  const asksReason = needsReason(before, chargeGst)
  const values = FIELDS.map((field) => [field, valueOf(field, draft.texts[field])] as const)
  const isRight = rules.ok && values.every(([, value]) => value !== null)
  const { marketFeePaidBy, marketFeePassThrough, billIssuedBy, farmerOnBill, reason } = draft
  const body = isRight && {
    ...(Object.fromEntries(values) as Record<SettingsField, number>),
    marketFeePaidBy,
    marketFeePassThrough,
    billIssuedBy,
    farmerOnBill,
    commissionRules: rules.rules,
    chargeGst,
    ...(asksReason && { chargeGstReason: reason.trim() }),
  }
  return {
    body: body && (!asksReason || reasonOk(reason)) ? body : null,
    rulesProblem: rules.ok ? null : rules.problem,
    chargeGst,
    asksReason,
  }
}

export const hasHandChoice = (chargeGst: ChargeGst): boolean =>
  MANDI_CHARGES.some((head) => chargeGst[head])
