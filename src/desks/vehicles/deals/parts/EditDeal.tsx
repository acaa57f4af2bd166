import { paiseText } from '#/sell/issued/change/rules/recordStart'
import { tr } from '#/i18n/tr'
import { FormFoot } from '#/desks/vehicles/parts/register/FormFoot'
import { TextBox } from '#/desks/vehicles/parts/register/TextBox'
import { useEdit } from '#/desks/vehicles/parts/register/useEdit'
import { useTexts } from '#/desks/vehicles/parts/register/useTexts'
import { type DealChanges, updateVehicleDeal, type VehicleDeal } from '../client'
import type { BookingMode } from '../rules/deal'
import { type KitRow, sentKit } from '../rules/kit'
import { BookingBox, type DealTexts, ExpectedBox, OrderBoxes, VehicleBoxes } from './DealBoxes'
import type { PanelProps } from './DealPanel'
import { KitEditor } from './KitEditor'
import { ModeChips } from './ModeChips'

interface Typed extends DealTexts {
  invoiceNumber: string
  mode: BookingMode
  kit: readonly KitRow[]
}

const typedOf = (v: VehicleDeal): Typed => ({
  customerName: v.customerName,
  customerPhone: v.customerPhone ?? '',
  customerAddress: v.customerAddress ?? '',
  make: v.make ?? '',
  model: v.model ?? '',
  variant: v.variant ?? '',
  colour: v.colour ?? '',
  expectedOn: v.expectedOn ?? '',
  bookingRs: v.bookingPaise > 0 ? paiseText(v.bookingPaise) : '',
  onRoadRs: v.onRoadPaise === null ? '' : paiseText(v.onRoadPaise),
  orderNo: v.orderNo ?? '',
  invoiceNumber: v.invoiceNumber ?? '',
  notes: v.notes ?? '',
  mode: 'CASH',
  kit: v.kit.map(({ name, qty, pricePaise, fitted }) => ({
    name,
    qty: String(qty),
    priceRs: paiseText(pricePaise),
    fitted,
  })),
})

function changesOf({ kit, customerName, bookingRs, mode, ...texts }: Typed): DealChanges {
  const orNull = (text: string) => text.trim() || null
  return {
    customerName: customerName.trim(),
    bookingRs: bookingRs.trim() || '0',
    bookingMode: mode,
    customerPhone: orNull(texts.customerPhone),
    customerAddress: orNull(texts.customerAddress),
    make: orNull(texts.make),
    model: orNull(texts.model),
    variant: orNull(texts.variant),
    colour: orNull(texts.colour),
    expectedOn: orNull(texts.expectedOn),
    onRoadRs: orNull(texts.onRoadRs),
    orderNo: orNull(texts.orderNo),
    invoiceNumber: orNull(texts.invoiceNumber),
    notes: orNull(texts.notes),
    kit: sentKit(kit),
  }
}

export function EditDeal({ v, onTyped, ...events }: PanelProps) {
  const { values, put } = useTexts(typedOf(v), onTyped)
  const { busy, error, save } = useEdit(v, events)
  const isFirstMoney = v.bookingPaise === 0 && values.bookingRs.trim() !== ''
  return (
    <>
      <VehicleBoxes values={values} put={put} />
      <ExpectedBox values={values} put={put} />
      <BookingBox values={values} put={put} />
      {isFirstMoney && <ModeChips value={values.mode} onChange={(mode) => put({ mode })} />}
      <OrderBoxes values={values} put={put} />
      <TextBox
        label={tr('Sale bill no.')}
        max={40}
        value={values.invoiceNumber}
        onChange={(invoiceNumber) => put({ invoiceNumber })}
      />
      <KitEditor rows={values.kit} onChange={(kit) => put({ kit })} />
      <FormFoot
        busy={busy}
        problem={error}
        disabled={values.customerName.trim() === ''}
        onSave={() => save((began) => updateVehicleDeal(v.id, changesOf(values), began))}
      />
    </>
  )
}
