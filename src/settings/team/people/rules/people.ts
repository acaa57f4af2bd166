import type { TeamInvitation, TeamMember } from '#/settings/team/client'
import type { RecordScope } from '#/settings/team/rules/recordScope'

/** What a person is called, or null for somebody who gave nothing. */
export const nameOf = ({ user }: Pick<TeamMember, 'user'>): string | null =>
  user?.name || user?.email || user?.phone || null

/** A letter of some scripts is more than one code unit. */
const letterOf = (word: string): string => String.fromCodePoint(word.codePointAt(0) ?? 0)

/** The first letters of the first two parts of a name or an address. */
export const initialsOf = (name: string): string =>
  name
    .split(/[\s@._-]+/)
    .filter(Boolean)
    .slice(0, 2)
    .map(letterOf)
    .join('')
    .toUpperCase() || '?'

export const scopeOf = (member: Partial<RecordScope>): RecordScope => ({
  recordScope: member.recordScope === 'OWN' ? 'OWN' : 'ALL',
  billAnyCustomer: member.billAnyCustomer === true,
})

export const isPending = ({ status }: Pick<TeamInvitation, 'status'>): boolean =>
  status.toLowerCase() === 'pending'
