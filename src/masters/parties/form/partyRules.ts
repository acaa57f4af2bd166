import { useMemo } from 'react'
import { preferences } from '#/billing/preferences'
import type { BusinessPreferences } from '#/billing/client'
import { NO_RULES, type PartyRules } from './rules/partyRuleProblem'

/** They are among the shop's choices, of which the phone keeps a copy. */
const rulesIn = (choices: BusinessPreferences | null | undefined): PartyRules =>
  choices
    ? {
        gstinRequired: choices['partyGstinRequired'] === true,
        creditLimitRequired: choices['partyCreditLimitRequired'] === true,
      }
    : NO_RULES

export const cachedPartyRules = async (): Promise<PartyRules> => rulesIn(await preferences.kept())
export const refreshPartyRules = async (): Promise<PartyRules> =>
  rulesIn(await preferences.refresh())

/** The kept rules at once, the server's as soon as they come. */
export function usePartyRules(): PartyRules {
  const choices = preferences.useCopy()
  return useMemo(() => rulesIn(choices), [choices])
}
