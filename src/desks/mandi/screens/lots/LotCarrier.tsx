import { tr } from '#/i18n/tr'
import { LabelledInput } from '#/desks/mandi/parts/LabelledInput'
import type { LotPart } from './lotPart'
import { VehicleChips } from './VehicleChips'

/** What the lot came with. */
export const LotCarrier = ({ draft, change, box }: LotPart) => (
  <>
    <LabelledInput
      label={tr('Vehicle no.')}
      autoCapitalize="characters"
      maxLength={20}
      {...box('vehicleNo')}
      onChangeText={(text) => change({ vehicleNo: text.toUpperCase(), vehicleId: '' })}
    />
    <VehicleChips vehicleId={draft.vehicleId} onChange={change} />
    <LabelledInput label={tr('Driver')} maxLength={60} {...box('driver')} />
    <LabelledInput label={tr('Driver phone')} maxLength={15} {...box('driverPhone', 'phone-pad')} />
  </>
)
