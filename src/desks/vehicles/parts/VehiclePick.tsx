/*
 * Rows of chips for choosing a vehicle step by step: kind, then make, then model. They hold no
 * state: the caller keeps one `PickedVehicle`, and a press hands back a whole new one in which the
 * choices below the changed step are null.
 */
import { tr } from '#/i18n/tr'
import { Chip } from '#/ui/page/Chip'
import { Chips } from '#/ui/page/Chips'
import type { VehicleKind, VehicleMake } from '../rules/vehicleList'

/**
 * A model means something only together with its make, whose list it comes from.
 */
export interface PickedVehicle {
  kind: VehicleKind
  make: string | null
  model: string | null
}

/**
 * Nothing chosen yet, though a kind is set, so makes can be listed at once.
 */
export const NO_VEHICLE: PickedVehicle = { kind: '2W', make: null, model: null }

interface KindChipsProps {
  value: PickedVehicle
  onChange: (value: PickedVehicle) => void
}

export function KindChips({ value, onChange }: KindChipsProps) {
  const kinds = [
    ['2W', tr('Two-wheeler')],
    ['3W', tr('Three-wheeler')],
    ['4W', tr('Four-wheeler')],
  ] as const
  return (
    <Chips>
      {kinds.map(([kind, label]) => (
        <Chip
          key={kind}
          label={label}
          active={kind === value.kind}
          onPress={() => onChange({ kind, make: null, model: null })}
        />
      ))}
    </Chips>
  )
}

interface MakeChipsProps extends KindChipsProps {
  makes: readonly VehicleMake[]
}

export const MakeChips = ({ makes, value, onChange }: MakeChipsProps) => (
  <Chips>
    {makes
      .filter(({ kind }) => kind === value.kind)
      .map(({ id, name }) => (
        <Chip
          key={id}
          label={name}
          active={id === value.make}
          onPress={() => onChange({ ...value, make: id, model: null })}
        />
      ))}
  </Chips>
)

/**
 * Shows no chips while no make is chosen or its id is not in `makes`.
 */
export const ModelChips = ({ makes, value, onChange }: MakeChipsProps) => (
  <Chips>
    {makes
      .find(({ id }) => id === value.make)
      ?.models.map(([slug, name]) => (
        <Chip
          key={slug}
          label={name}
          active={slug === value.model}
          onPress={() => onChange({ ...value, model: slug })}
        />
      ))}
  </Chips>
)
