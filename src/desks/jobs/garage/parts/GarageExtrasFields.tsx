import { memo } from 'react'
import { Boxes } from '#/desks/kit/Boxes'
import { groupOf } from '#/desks/kit/groupOf'
import { TextBox } from '#/desks/kit/TextBox'
import { tr, trf } from '#/i18n/tr'
import { Words } from '#/ui/Words'
import { GARAGE_EXTRAS, type GarageExtras } from '../rules/garageExtras'

interface GarageExtrasFieldsProps {
  value: GarageExtras
  onChange: (value: GarageExtras) => void
}

/** The vehicle's make and year, its insurance claim, and who brings it. */
export const GarageExtrasFields = memo(function GarageExtrasFields({
  value,
  onChange,
}: GarageExtrasFieldsProps) {
  const extras = groupOf(GARAGE_EXTRAS, value, onChange)
  return (
    <>
      <TextBox {...extras.of('make')} example={tr('e.g. Maruti Suzuki')} />
      <TextBox {...extras.of('year')} example={trf('e.g. {0}', 2019)} />
      <Boxes of={extras} names={['claimType']} />
      <TextBox {...extras.of('policy')} example="" />
      <TextBox {...extras.of('surveyor')} example={tr("The insurer's surveyor")} />
      <TextBox {...extras.of('share')} example={tr('Its share of the bill')} />
      <Words tone="quiet">{tr('Shown and printed. The customer pays the rest of the bill.')}</Words>
      <Boxes of={extras} names={['pickupDrop']} />
      <TextBox {...extras.of('pickupAddress')} example="" />
    </>
  )
})
