import type { AccessChoice } from '#/settings/team/client'
import { accessOptions } from '#/settings/team/people/rules/accessOptions'

/** Nobody changes the owner, and only the owner an admin. */
export function staffMayChange(theirRole: string, myRole: string | null): boolean {
  const role = theirRole.toLowerCase()
  return role !== 'owner' && (role !== 'admin' || myRole === 'owner')
}

interface Giver {
  myRole: string | null
  trade: string | null
  sections: readonly string[] | undefined
}

/** What one of the ready-made options gives; null for one that this person may not give. */
export function staffChoiceOf(
  preset: string | null | undefined,
  giver: Giver,
): AccessChoice | null {
  // "Custom" is an empty list to tick in the form.
  if (!preset || preset === 'custom') return null
  const option = accessOptions([], giver).find(({ id }) => id === preset)
  return option ? { preset, role: option.role, boxes: [...option.boxes] } : null
}
