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
  const { busy, send } = useBusinessChange(profile.id, onSaved)
  const details = { ...detailsOf(profile), ...typed }
  const problemOf = (key: DetailKey) => detailProblem(profile, details, key)

  const save = async () => {
    if (Object.keys(detailsChange(profile, details)).length === 0) {
      alert(tr('Nothing changed'))
      return
    }
    const opened = detailsOf(profile)
    const isSaved = await send((now) =>
      detailsChange(now, overNews(details, opened, detailsOf(now))),
    )
    if (!isSaved) return
    setTyped({})
    alert(tr('Saved'), tr('Your next bill uses these details.'))
  }
  return {
    profile,
    details,
    busy,
    canEdit: canManage && !busy,
    isTyped: Object.keys(typed).length > 0,
    set: (next: Partial<BusinessDetails>) => setTyped((now) => ({ ...now, ...next })),
    problemOf,
    hasProblem: (Object.keys(typed) as DetailKey[]).some((key) => problemOf(key) !== null),
    save: () => void save(),
  }
}
