import { tr, trc, trf } from '#/i18n/tr'
import type { TeamMember } from '../client'
import { type AccessOption, chosenLabel } from './rules/accessOptions'

/** In English a role is called by its key. */
export const roleWord = (role: string): string => trc('role', role)

/** What a member may do, in one or two words. */
export function optionOf(member: TeamMember, options: readonly AccessOption[]): string {
  if (member.role === 'owner') return tr('Everything')
  if (!member.access?.chosen) return trf('What a {0} gets', roleWord(member.role))
  return chosenLabel(member, options) ?? trc('access', 'Custom')
}
