import { trk } from '#/i18n/tr'
import { isWalkInParty } from '#/masters/parties/rules/isWalkInParty'

/** What the owner asks of every party. */
export interface PartyRules {
  gstinRequired: boolean
  creditLimitRequired: boolean
}

export const NO_RULES: PartyRules = { gstinRequired: false, creditLimitRequired: false }

interface Party {
  name: string
  gstin: string
  type: string
  /** As typed. */
  creditLimit: string
}

/** Why the shop would not take this party, to be translated; the one that stands for everybody may lack all. */
export function partyRuleProblem(
  { gstinRequired, creditLimitRequired }: PartyRules,
  { name, gstin, type, creditLimit }: Party,
): string | null {
  if (isWalkInParty({ name, gstin: gstin.trim() })) return null
  if (gstinRequired && !gstin.trim()) return trk('This shop asks for a GSTIN on every party')
  return creditLimitRequired && type !== 'VENDOR' && !creditLimit.trim()
    ? trk('This shop asks for a credit limit on every customer')
    : null
}
