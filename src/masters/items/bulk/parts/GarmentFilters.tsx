/*
 * Narrows a list of items by brand, season and gender. `FILTERS` names the fields once, and the
 * type, the test and the rows of chips all follow from it; the caller holds the chosen values.
 */
import { tr, trk } from '#/i18n/tr'
import type { Product } from '#/store/records/Product'
import { Chips } from '#/ui/doc/Chips'

const FILTERS = [
  ['brand', trk('All brands')],
  ['season', trk('All seasons')],
  ['gender', trk('Men, women, kids')],
] as const

type Filters = Readonly<Record<(typeof FILTERS)[number][0], string>>

export const NO_FILTERS: Filters = { brand: '', season: '', gender: '' }

/**
 * An empty filter lets everything through; the others must all match exactly.
 */
export const garmentTest =
  (filters: Filters) =>
  (item: Product): boolean =>
    FILTERS.every(([field]) => filters[field] === '' || item[field] === filters[field])

interface GarmentFiltersProps {
  items: readonly Product[]
  value: Filters
  onChange: (filters: Filters) => void
}

/** What a clothes shop sorts by, where any of its items says it. */
export function GarmentFilters({ items, value, onChange }: GarmentFiltersProps) {
  return FILTERS.map(([field, all]) => {
    // Empty values are dropped and duplicates merged; a field that no item fills gets no chips.
    const known = [...new Set(items.flatMap((item) => item[field] || []))].sort()
    return known.length === 0 ? null : (
      <Chips
        key={field}
        options={[['', tr(all)], ...known.map((one) => [one, one] as const)]}
        value={value[field]}
        onChange={(next) => onChange({ ...value, [field]: next })}
      />
    )
  })
}
