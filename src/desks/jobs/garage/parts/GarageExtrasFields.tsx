/*
 * Three groups of boxes over one GarageExtras value, kept apart so that a form can place them
 * separately. Each wraps the value with groupOf and the same GARAGE_EXTRAS table, then draws its
 * own few boxes from it. The parent holds the value and receives changes through onChange.
 */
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

export const VehicleFields = memo(function VehicleFields({
  value,
  onChange,
}: GarageExtrasFieldsProps) {
  // The whole value goes in, although two boxes are drawn, because onChange expects a complete
  // GarageExtras.
  const extras = groupOf(GARAGE_EXTRAS, value, onChange)
  return (
    <>
      <TextBox {...extras.of('make')} example={tr('e.g. Maruti Suzuki')} />
      <TextBox {...extras.of('year')} example={trf('e.g. {0}', 2019)} />
    </>
  )
})

/** The claim, and who pays how much of the bill. */
export const ClaimFields = memo(function ClaimFields({ value, onChange }: GarageExtrasFieldsProps) {
  // Nothing is worked out from the share here; the sentence under the boxes only tells the user
  // what it means for the bill.
  const extras = groupOf(GARAGE_EXTRAS, value, onChange)
  return (
    <>
      <Boxes of={extras} names={['claimType']} />
      <TextBox {...extras.of('policy')} example="" />
      <TextBox {...extras.of('surveyor')} example={tr("The insurer's surveyor")} />
      <TextBox {...extras.of('share')} example={tr('Its share of the bill')} />
      <Words tone="quiet">{tr('Shown and printed. The customer pays the rest of the bill.')}</Words>
    </>
  )
})

/** Who brings the vehicle, and takes it back. */
export const PickupFields = memo(function PickupFields({
  value,
  onChange,
}: GarageExtrasFieldsProps) {
  // The address box is drawn whatever pickupDrop holds.
  const extras = groupOf(GARAGE_EXTRAS, value, onChange)
  return (
    <>
      <Boxes of={extras} names={['pickupDrop']} />
      <TextBox {...extras.of('pickupAddress')} example="" />
    </>
  )
})
