/*
 * Lets the user pick the unit that the item is counted in. It begins with the trade's short row
 * and, after "More units", shows the built-in units and the shop's own as well. A pick goes to the
 * draft together with isUnitPicked. For a saved item with stock, a unit other than the saved one
 * brings a warning, since nothing here converts quantities or prices.
 */
import { useState } from 'react'
import { tr, trf } from '#/i18n/tr'
import { unitChips } from '#/sell/bill/rules/itemWords'
import { useUnits } from '#/settings/business/listUnits'
import { Chip } from '#/ui/doc/Chip'
import { Chips } from '#/ui/doc/Chips'
import { Section } from '#/ui/doc/Section'
import { Words } from '#/ui/Words'
import { ChipWrap } from '#/masters/items/parts/ChipWrap'
import { unitFromSpoken, UNITS } from '../rules/units'
import type { ItemFormState } from '../useItemForm'

/**
 * Stands for "More units" among the options. It is caught before pick, so it does not reach the
 * draft as a unit.
 */
const MORE = ''

/** Beside KGS, a shop's own "KG" would be a second kilo, of which nobody can sell 500 gram. */
function isOwn(symbol: string): boolean {
  // A word that unitFromSpoken does not know is the shop's own. A known one passes only if it is
  // already the code itself: "kgs" stays as KGS, while "KG", read as KGS, is left out.
  const code = unitFromSpoken(symbol)
  return code === null || code === symbol.trim().toUpperCase()
}

/** The unit that the item is counted in: the trade's in one row, all of them when asked for. */
export function UnitSection({ form }: { form: ItemFormState }) {
  const { draft, change, plan, editing, keepsStock } = form
  // Goes one way: once opened, the full list stays until the section is mounted again.
  const [hasAll, setAll] = useState(false)
  const own = useUnits()
    .filter(({ isActive, symbol }) => isActive && isOwn(symbol))
    .map(({ symbol }) => symbol.trim().toUpperCase())
  const all = hasAll ? [...UNITS, ...own] : []
  // The Set drops repeats and keeps the first place of each, so the trade's units lead. The
  // draft's own unit is added so that the current choice has a chip even when the trade does not
  // offer it.
  const units = [...new Set([...unitChips(plan, own), draft.unit, ...all])]
  const pick = (unit: string) => change({ unit, isUnitPicked: true })
  return (
    <>
      <Section>{tr('UNIT')}</Section>
      {hasAll ? (
        <ChipWrap label={tr('UNIT')}>
          {units.map((unit) => (
            <Chip
              key={unit}
              role="radio"
              label={unit}
              isOn={unit === draft.unit}
              onPress={() => pick(unit)}
            />
          ))}
        </ChipWrap>
      ) : (
        <Chips
          options={[...units.map((unit) => [unit, unit] as const), [MORE, tr('More units')]]}
          value={draft.unit}
          onChange={(unit) => (unit === MORE ? setAll(true) : pick(unit))}
        />
      )}
      {hasAll && (
        <Words tone="quiet">
          {tr('Another one, such as CFT? Add it under “Units & conversions”.')}
        </Words>
      )}
      {editing && keepsStock && editing.unit !== draft.unit && (
        <Words tone="warning">
          {trf(
            '10 {0} in stock become 10 {1}, and the prices stay as they are. Check both.',
            editing.unit,
            draft.unit,
          )}
        </Words>
      )}
    </>
  )
}
