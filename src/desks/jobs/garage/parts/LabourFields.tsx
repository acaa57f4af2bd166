/*
 * Boxes for the labour warranty in days and km, and for the next service by km and months. The
 * parent holds the one value behind all four.
 */
import { memo } from 'react'
import { groupOf } from '#/desks/kit/groupOf'
import { TextBox } from '#/desks/kit/TextBox'
import { tr, trf } from '#/i18n/tr'
import { LABOUR_EXTRAS, type LabourExtras } from '../rules/labourExtras'

interface LabourFieldsProps {
  value: LabourExtras
  onChange: (value: LabourExtras) => void
}

/** The warranty on the labour, and when the vehicle should come again. */
export const LabourFields = memo(function LabourFields({ value, onChange }: LabourFieldsProps) {
  // groupOf ties each box to its key in LABOUR_EXTRAS. memo skips drawing while value and onChange
  // are the same references, so a parent should keep onChange stable.
  const labour = groupOf(LABOUR_EXTRAS, value, onChange)
  return (
    <>
      <TextBox
        {...labour.of('warrantyDays')}
        example={tr('e.g. 30, counted from the day it is handed back')}
      />
      <TextBox
        {...labour.of('warrantyKm')}
        example={tr('e.g. 1000; the first of days or km ends it')}
      />
      <TextBox {...labour.of('afterKm')} example={trf('e.g. {0}', 5000)} />
      <TextBox {...labour.of('afterMonths')} example={trf('e.g. {0}', 6)} />
    </>
  )
})
