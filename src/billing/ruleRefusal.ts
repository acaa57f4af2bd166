import { trk } from '../i18n/tr'
import { isRecord } from '../net/isRecord'
import { RULE_OVERRIDES, type RuleCode } from './ruleOverrides'

/** How long the reason for stepping outside a rule must and may be. */
export const MIN_OVERRIDE_REASON = 10
export const MAX_OVERRIDE_REASON = 300

export const OVERRIDE_FLAG_PREFIX = 'RULE_OVERRIDE_'

/** The server's refusal of a change that an owner or admin may send again with a reason. */
export interface RuleRefusal {
  code: 'RULE_OVERRIDE_NEEDED' | 'CANCEL_AFTER_SENT'
  ruleCode: RuleCode
  /** The warning to show beside the reason. */
  redLine: string
  canOverride: boolean
}

const RED_LINE = trk('This breaks {0} ({1}). You are responsible.')

const isRuleCode = (code: unknown): code is RuleCode =>
  typeof code === 'string' && Object.hasOwn(RULE_OVERRIDES, code)

export const mayOverrideRule = (role: string | null | undefined): boolean =>
  role === 'owner' || role === 'admin'

export const overrideReasonOk = (reason: string | null | undefined): boolean =>
  (reason ?? '').trim().length >= MIN_OVERRIDE_REASON

export function redLine(
  code: RuleCode,
  tr: (text: string) => string,
  trf: (template: string, ...values: string[]) => string,
): string {
  const { breaks, citation } = RULE_OVERRIDES[code]
  return trf(RED_LINE, tr(breaks), citation)
}

/** In English, for the server's records. */
export function overrideRedLine(code: RuleCode): string {
  const { breaks, citation } = RULE_OVERRIDES[code]
  return RED_LINE.replace('{0}', breaks).replace('{1}', citation)
}

export const overrideFlagText = (code: RuleCode, reason: string): string =>
  `WARNING - ${overrideRedLine(code)} Reason given: ${reason.trim()}`

export const overrideFlagCode = (code: RuleCode): string => OVERRIDE_FLAG_PREFIX + code

function ruleIn(details: Record<string, unknown>): Pick<RuleRefusal, 'code' | 'ruleCode'> | null {
  const { code, ruleCode } = details
  if (code === 'CANCEL_AFTER_SENT') return { code, ruleCode: code }
  return code === 'RULE_OVERRIDE_NEEDED' && isRuleCode(ruleCode) ? { code, ruleCode } : null
}

/** Reads the details of a refusal; null when it names no rule that can be overridden. */
export function ruleRefusal(details: unknown): RuleRefusal | null {
  const said = isRecord(details) ? details : {}
  const rule = ruleIn(said)
  if (!rule) return null
  return {
    ...rule,
    redLine:
      said['redLine'] && typeof said['redLine'] === 'string'
        ? said['redLine']
        : overrideRedLine(rule.ruleCode),
    canOverride: rule.code === 'RULE_OVERRIDE_NEEDED' || said['canOverride'] !== false,
  }
}
