/*
 * Offers the tags found among the given parties as a sorted row of chips without duplicates. The
 * caller keeps the choice, with `null` for no filter; pressing "All" or the tag that is already
 * chosen reports `null`.
 */
import { useMemo } from 'react'
import { tr } from '#/i18n/tr'
import type { Customer } from '#/store/records/Customer'
import { Chips } from '#/ui/doc/Chips'

interface TagFilterProps {
  parties: readonly Pick<Customer, 'tags'>[] | null | undefined
  value: string | null
  onChange: (tag: string | null) => void
}

const ALL = ''

/** Narrows a list to one tag; nothing where no party has any. */
export function TagFilter({ parties, value, onChange }: TagFilterProps) {
  const tags = useMemo(
    () => [...new Set((parties ?? []).flatMap((party) => party.tags))].sort(),
    [parties],
  )
  if (tags.length === 0) return null
  return (
    <Chips
      options={[[ALL, tr('All')], ...tags.map((tag) => [tag, tag] as const)]}
      value={value ?? ALL}
      onChange={(tag) => onChange(tag === ALL || tag === value ? null : tag)}
    />
  )
}
