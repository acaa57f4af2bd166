import { tr } from '#/i18n/tr'
import { TextBox } from '#/desks/vehicles/parts/register/TextBox'

export interface DealTexts {
  customerName: string
  customerPhone: string
  customerAddress: string
  make: string
  model: string
  variant: string
  colour: string
  expectedOn: string
  bookingRs: string
  onRoadRs: string
  orderNo: string
  notes: string
}

export const NO_TEXTS: DealTexts = {
  customerName: '',
  customerPhone: '',
  customerAddress: '',
  make: '',
  model: '',
  variant: '',
  colour: '',
  expectedOn: '',
  bookingRs: '',
  onRoadRs: '',
  orderNo: '',
  notes: '',
}

interface BoxesProps {
  values: DealTexts
  put: (changes: Partial<DealTexts>) => void
}

/** Who books which vehicle. */
export function VehicleBoxes({ values, put }: BoxesProps) {
  const box = (
    key: 'customerAddress' | 'make' | 'model' | 'variant' | 'colour' | 'customerName',
    label: string,
    max: number,
  ) => (
    <TextBox
      label={label}
      max={max}
      value={values[key]}
      onChange={(text) => put({ [key]: text })}
    />
  )
  return (
    <>
      {box('customerName', tr('Customer name'), 191)}
      <TextBox
        kind="phone"
        label={tr('Phone')}
        max={20}
        value={values.customerPhone}
        onChange={(customerPhone) => put({ customerPhone })}
      />
      {box('customerAddress', tr('Address'), 300)}
      {box('make', tr('Make'), 40)}
      {box('model', tr('Model'), 60)}
      {box('variant', tr('Variant'), 60)}
      {box('colour', tr('Colour'), 40)}
    </>
  )
}

export const ExpectedBox = ({ values, put }: BoxesProps) => (
  <TextBox
    kind="day"
    label={tr('Expected delivery')}
    example="2026-11-20"
    value={values.expectedOn}
    onChange={(expectedOn) => put({ expectedOn })}
  />
)

export const BookingBox = ({ values, put }: BoxesProps) => (
  <TextBox
    kind="money"
    label={tr('Booking amount (Rs)')}
    value={values.bookingRs}
    onChange={(bookingRs) => put({ bookingRs })}
  />
)

export function OrderBoxes({ values, put }: BoxesProps) {
  return (
    <>
      <TextBox
        kind="money"
        label={tr('On-road price (Rs)')}
        value={values.onRoadRs}
        onChange={(onRoadRs) => put({ onRoadRs })}
      />
      <TextBox
        label={tr('Booking no.')}
        max={40}
        value={values.orderNo}
        onChange={(orderNo) => put({ orderNo })}
      />
      <TextBox
        label={tr('Notes')}
        max={500}
        value={values.notes}
        onChange={(notes) => put({ notes })}
      />
    </>
  )
}
