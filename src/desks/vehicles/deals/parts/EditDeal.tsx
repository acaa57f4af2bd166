/*
 * Changes a booking that exists, through the same boxes as a new one plus the bill number. The
 * deal's paise are turned into typed rupees to start with, and the kit is turned back by sentKit
 * when sent. A booking amount that goes up needs a reason, which also decides whether the way of
 * payment is asked.
 */
import { paiseToInput, rupeesToPaise } from '#/billing/units'
import { tr } from '#/i18n/tr'
import { Boxes } from '#/desks/kit/Boxes'
import { FormFoot } from '#/desks/kit/FormFoot'
import { useDeskForm } from '#/desks/kit/useDeskForm'
import { updateVehicleDeal, type VehicleDeal } from '../client'
import { CHANGED_DEAL } from '../rules/boxes'
import { sentKit } from '../rules/kit'
import { DealBoxes } from './DealBoxes'
import type { PanelProps } from './DealPanel'

/**
 * An amount of 0 starts as an empty box, as does an on-road price that is null. An on-road price
 * of 0 stays a typed 0.
 */
const startOf = (v: VehicleDeal) => ({
  ...v,
  bookingRs: v.bookingPaise > 0 ? paiseToInput(v.bookingPaise) : null,
  onRoadRs: v.onRoadPaise === null ? null : paiseToInput(v.onRoadPaise),
  kit: v.kit.map(({ pricePaise, ...item }) => ({ ...item, priceRs: paiseToInput(pricePaise) })),
})

/** Money came before, and this is more. */
const isHigher = ({ bookingPaise }: VehicleDeal, bookingRs: string | null): boolean =>
  bookingPaise > 0 && (rupeesToPaise(bookingRs ?? '') ?? 0) > bookingPaise

export function EditDeal({ v }: PanelProps) {
  const form = useDeskForm({
    sends: `PATCH /vehicle-deals/${v.id}`,
    fields: CHANGED_DEAL,
    start: startOf(v),
    began: v.updatedAt,
    doing: tr('take bookings'),
    // With 500000 paise kept, typing 6000 makes 600000 and needs a reason. Typing 4000, or a first
    // amount on a booking without one, does not.
    check: ({ bookingRs, bookingWhy }) =>
      isHigher(v, bookingRs) && bookingWhy === ''
        ? tr('Say why the booking amount is higher: did more money come, or was it typed wrongly?')
        : null,
    // The reason and mode are read from the third argument, not from the changes. The mode goes
    // along when an amount is sent, and the kit when there is one: a field left out stays as it is
    // on the server.
    send: ({ kit, ...changes }, keyed, { bookingMode, bookingWhy }) =>
      updateVehicleDeal(
        v.id,
        {
          ...changes,
          bookingWhy: bookingWhy || undefined,
          ...(changes.bookingRs && { bookingMode }),
          ...(kit && { kit: sentKit(kit) }),
        },
        keyed,
      ),
  })
  const { bookingRs, bookingWhy } = form.values
  const asksWhy = isHigher(v, bookingRs)
  // For a higher amount the way of payment is asked once the reason is MORE_CAME, since a
  // corrected typing error brings no money. Otherwise it is asked for a first amount.
  return (
    <>
      <DealBoxes
        of={form}
        why={asksWhy && <Boxes of={form} names={['bookingWhy']} />}
        hasNewMoney={
          asksWhy ? bookingWhy === 'MORE_CAME' : v.bookingPaise === 0 && bookingRs !== null
        }
        bill={<Boxes of={form} names={['invoiceNumber']} />}
      />
      <FormFoot form={form} />
    </>
  )
}
