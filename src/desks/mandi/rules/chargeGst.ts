import { trk } from '#/i18n/tr'
import type { ChargeGstChoice, ChargeHead } from '../types/settings'

export const MANDI_CHARGES: readonly ChargeHead[] = [
  'commission',
  'marketFee',
  'hamali',
  'weighing',
]

/** The fewest characters of the reason for a GST that was chosen by hand. */
export const MANDI_REASON_MIN = 10

export type ChargeGst = Partial<Record<ChargeHead, ChargeGstChoice>>

export const choicesFor = (head: ChargeHead): readonly ChargeGstChoice[] =>
  head === 'marketFee' ? ['AUTO', 'TAXABLE', 'EXEMPT', 'COLLECTED'] : ['AUTO', 'TAXABLE', 'EXEMPT']

export function choiceWords(choice: string | undefined): string {
  if (choice === 'TAXABLE') return trk('Taxable')
  if (choice === 'EXEMPT') return trk('Exempt')
  if (choice === 'COLLECTED') return trk('Collected for the market committee')
  return trk('Follow the rule')
}

/** What is saved: a charge that follows the rule is left out. */
export function nextChoices(saved: ChargeGst, edits: ChargeGst): ChargeGst {
  const chosen = MANDI_CHARGES.map((head) => [head, edits[head] ?? saved[head]] as const)
  return Object.fromEntries(chosen.filter(([, choice]) => choice && choice !== 'AUTO'))
}

/** A new choice by hand needs one; going back to the rule does not. */
export const needsReason = (saved: ChargeGst, next: ChargeGst): boolean =>
  MANDI_CHARGES.some((head) => next[head] && next[head] !== saved[head])

export const reasonOk = (reason: string): boolean => reason.trim().length >= MANDI_REASON_MIN
