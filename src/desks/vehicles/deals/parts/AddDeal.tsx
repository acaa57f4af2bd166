import { todayIso } from '#/billing/calendarDay'
import { formatPaise } from '#/billing/units'
import { tr } from '#/i18n/tr'
import { useBooking } from '#/ui/page/useBooking'
import { filled } from '#/ui/form/filled'
import { FormFoot } from '#/desks/vehicles/parts/register/FormFoot'
import type { FormEvents } from '#/desks/vehicles/parts/register/Register'
import { TextBox } from '#/desks/vehicles/parts/register/TextBox'
import { useTexts } from '#/desks/vehicles/parts/register/useTexts'
import { createVehicleDeal, type VehicleDeal } from '../client'
import type { BookingMode } from '../rules/deal'
import { type KitRow, sentKit } from '../rules/kit'
import {
  BookingBox,
  type DealTexts,
  ExpectedBox,
  NO_TEXTS,
  OrderBoxes,
  VehicleBoxes,
} from './DealBoxes'
import { KitEditor } from './KitEditor'
import { ModeChips } from './ModeChips'

interface Typed extends DealTexts {
  bookedOn: string
  mode: BookingMode
  kit: readonly KitRow[]
}

/** A customer books a vehicle, and pays something on it. */
export function AddDeal({ onTyped, onDone }: FormEvents) {
  const { values, put } = useTexts<Typed>(
    { ...NO_TEXTS, bookedOn: todayIso(), mode: 'CASH', kit: [] },
    onTyped,
  )
  const { busy, problem, book } = useBooking<VehicleDeal>({
    doing: tr('take bookings'),
    tell: ({ customerName, bookingPaise }) => `${customerName}, ${formatPaise(bookingPaise)}`,
  })
  const { bookedOn, mode, kit, customerName, ...texts } = values
  const hasMoney = texts.bookingRs.trim() !== ''
  const save = async () => {
    const deal = {
      customerName: customerName.trim(),
      bookedOn: bookedOn.trim(),
      kit: sentKit(kit),
      ...filled(texts),
      ...(hasMoney && { bookingMode: mode }),
    }
    if (await book((keyed) => createVehicleDeal(deal, keyed))) onDone()
  }
  return (
    <>
      <VehicleBoxes values={values} put={put} />
      <TextBox
        kind="day"
        label={tr('Booked on')}
        example="2026-11-06"
        value={bookedOn}
        onChange={(text) => put({ bookedOn: text })}
      />
      <ExpectedBox values={values} put={put} />
      <BookingBox values={values} put={put} />
      {hasMoney && <ModeChips value={mode} onChange={(next) => put({ mode: next })} />}
      <OrderBoxes values={values} put={put} />
      <KitEditor rows={kit} onChange={(rows) => put({ kit: rows })} />
      <FormFoot
        label={tr('Save booking')}
        busy={busy}
        problem={problem}
        disabled={customerName.trim() === ''}
        onSave={() => void save()}
      />
    </>
  )
}
