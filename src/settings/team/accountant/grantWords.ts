/*
 * Turns an access grant into the short phrases shown on screen: the name, the kind with its access
 * level, and the dates. The functions keep no state and work out their wording on each call.
 */
import { getLang, tr, trf } from '#/i18n/tr'
import { dateText } from '#/ui/dates'
import { type CaLevel, levelLabel } from '../rules/grants'
import { typeLabel } from '../rules/professionals'
import type { CaGrant } from './client'

/**
 * Each label is a function, so tr runs when periodChips is called and not once at load. The keys
 * are months as text; Extend turns them back into numbers.
 */
const PERIODS = [
  { key: '3', label: () => tr('3 months') },
  { key: '6', label: () => tr('6 months') },
  { key: '12', label: () => tr('1 year') },
] as const

export const periodChips = () => PERIODS.map(({ key, label }) => ({ key, label: label() }))

/** What a professional is called, as far as the shop knows it. */
export function nameOf(grant: CaGrant): string {
  const { caName, membershipNo, icaiMembershipNo, professionalType } = grant
  if (caName) return caName
  const number = membershipNo || icaiMembershipNo
  if (!number) return tr('Your CA')
  return typeLabel(professionalType)
    ? trf('Membership {0}', number)
    : trf('CA, membership {0}', number)
}

export function kindLine(
  { professionalType, accessLevel }: CaGrant,
  levels: readonly CaLevel[] | null,
) {
  const type = typeLabel(professionalType)
  // Without levels, or without a known type, that part is dropped and no stray dot remains.
  return [type && tr(type), levels && tr(levelLabel(accessLevel, levels))]
    .filter(Boolean)
    .join(' · ')
}

export const dayText = (moment: string | null | undefined): string => dateText(moment, getLang())

export function daysLine({ status, requestedAt, expiryAt }: CaGrant): string {
  const began = status === 'requested' ? tr('Asked') : tr('Invited')
  const end = expiryAt ? trf(' · ends {0}', dayText(expiryAt)) : tr(' · no end date')
  return `${began} ${dayText(requestedAt)}${end}`
}
