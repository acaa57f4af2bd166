import { useState } from 'react'
import { tr } from '../../../../i18n/tr'
import { unitChips } from '../../../../sell/bill/rules/itemWords'
import { Chip } from '../../../../ui/doc/Chip'
import { Section } from '../../../../ui/doc/Section'
import { ChipWrap } from '../../parts/ChipWrap'
import { UNITS } from '../rules/units'
import type { ItemFormState } from '../useItemForm'

/** The unit that the item is counted in. */
export function UnitSection({ form }: { form: ItemFormState }) {
  const { draft, change, plan } = form
  const [hasAll, setAll] = useState(false)
  const units = [...new Set([...unitChips(plan), draft.unit, ...(hasAll ? UNITS : [])])]
  return (
    <>
      <Section>{tr('UNIT')}</Section>
      <ChipWrap label={tr('UNIT')}>
        {units.map((unit) => (
          <Chip
            key={unit}
            role="radio"
            label={unit}
            isOn={unit === draft.unit}
            onPress={() => change({ unit, isUnitPicked: true })}
          />
        ))}
        {!hasAll && <Chip label={tr('More units')} onPress={() => setAll(true)} />}
      </ChipWrap>
    </>
  )
}
