/*
 * Keeps the shop details that were typed but not yet saved, and saves them either by themselves or
 * ahead of another card of the page. Typed values lie over those of the profile, and emptying them
 * after a save lets the boxes show the record again. Both ways to save first look whether there is
 * anything to change, then go through send.
 */
import { useState } from 'react'
import { tr } from '#/i18n/tr'
import { alert } from '#/platform/alert'
import { overNews } from '#/masters/rules/overNews'
import {
  type BusinessDetails,
  type DetailKey,
  detailProblem,
  detailsChange,
  detailsOf,
} from '#/settings/business/rules/businessDetails'
import type { CardProps } from './CardProps'
import { useBusinessChange } from '../change/useBusinessChange'

export type DetailsForm = ReturnType<typeof useDetailsForm>

/** What was typed over the record's details, and their save. */
export function useDetailsForm({ profile, canManage, onSaved }: Omit<CardProps, 'online'>) {
  const [typed, setTyped] = useState<Partial<BusinessDetails>>({})
  const { busy, send: change } = useBusinessChange(profile.id, onSaved)
  const details = { ...detailsOf(profile), ...typed }
  const problemOf = (key: DetailKey) => detailProblem(profile, details, key)

  // Untouched boxes are not checked, so a faulty value already in the record does not count as a
  // problem here.
  const hasProblem = (Object.keys(typed) as DetailKey[]).some((key) => problemOf(key) !== null)

  const send = async (): Promise<boolean> => {
    const opened = detailsOf(profile)
    const isSaved = await change((now) =>
      detailsChange(now, overNews(details, opened, detailsOf(now))),
    )
    // After a refusal the typed values stay, so nothing has to be typed again.
    if (isSaved) setTyped({})
    return isSaved
  }
  const save = async () => {
    if (Object.keys(detailsChange(profile, details)).length === 0) {
      alert(tr('All is saved already'), tr('A section is saved as soon as you tick it.'))
    } else if (await send()) alert(tr('Saved'), tr('Your next bill uses these details.'))
  }
  /** For the other cards of the page: whoever saves one of them means all that is typed. */
  const saveAlong = async (): Promise<boolean> => {
    // Nothing to change counts as success, so the other card goes on with its own save.
    if (Object.keys(detailsChange(profile, details)).length === 0) return true
    if (hasProblem) alert(tr('Correct the boxes marked in red first.'))
    return !hasProblem && (await send())
  }
  return {
    profile,
    details,
    busy,
    canEdit: canManage && !busy,
    isTyped: Object.keys(typed).length > 0,
    set: (next: Partial<BusinessDetails>) => setTyped((now) => ({ ...now, ...next })),
    problemOf,
    hasProblem,
    save: () => void save(),
    saveAlong,
  }
}
