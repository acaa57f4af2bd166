import { paiseToInput } from '#/billing/units'
import { tr } from '#/i18n/tr'
import { Boxes } from '#/desks/kit/Boxes'
import { FormFoot } from '#/desks/kit/FormFoot'
import { useDeskForm } from '#/desks/kit/useDeskForm'
import { updateVehicleDeal, type VehicleDeal } from '../client'
import { CHANGED_DEAL } from '../rules/boxes'
import { sentKit } from '../rules/kit'
import { DealBoxes } from './DealBoxes'
import type { PanelProps } from './DealPanel'

const startOf = (v: VehicleDeal) => ({
  ...v,
  bookingRs: v.bookingPaise > 0 ? paiseToInput(v.bookingPaise) : null,
  onRoadRs: v.onRoadPaise === null ? null : paiseToInput(v.onRoadPaise),
  kit: v.kit.map(({ pricePaise, ...item }) => ({ ...item, priceRs: paiseToInput(pricePaise) })),
})

export function EditDeal({ v }: PanelProps) {
  const form = useDeskForm({
    sends: `PATCH /vehicle-deals/${v.id}`,
    fields: CHANGED_DEAL,
    start: startOf(v),
    began: v.updatedAt,
    doing: tr('take bookings'),
    send: ({ kit, ...changes }, keyed, { bookingMode }) =>
      updateVehicleDeal(
        v.id,
        {
          ...changes,
          ...(changes.bookingRs && { bookingMode }),
          ...(kit && { kit: sentKit(kit) }),
        },
        keyed,
      ),
  })
  return (
    <>
      <DealBoxes
        of={form}
        hasNewMoney={v.bookingPaise === 0 && form.values.bookingRs !== null}
        bill={<Boxes of={form} names={['invoiceNumber']} />}
      />
      <FormFoot form={form} />
    </>
  )
}
