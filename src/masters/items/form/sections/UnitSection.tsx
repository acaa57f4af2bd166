import { useState } from 'react'
import { tr, trf } from '#/i18n/tr'
import { unitChips } from '#/sell/bill/rules/itemWords'
import { Chip } from '#/ui/doc/Chip'
import { Chips } from '#/ui/doc/Chips'
import { Section } from '#/ui/doc/Section'
import { Words } from '#/ui/Words'
import { ChipWrap } from '#/masters/items/parts/ChipWrap'
import { UNITS } from '../rules/units'
import type { ItemFormState } from '../useItemForm'

const MORE = ''

/** The unit that the item is counted in: the trade's in one row, all of them when asked for. */
export function UnitSection({ form }: { form: ItemFormState }) {
  const { draft, change, plan, editing, keepsStock } = form
  const [hasAll, setAll] = useState(false)
  const units = [...new Set([...unitChips(plan), draft.unit, ...(hasAll ? UNITS : [])])]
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
