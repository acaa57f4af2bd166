import { todayIso } from '#/billing/calendarDay'
import { formatPaise } from '#/billing/units'
import { tr } from '#/i18n/tr'
import { Chips } from '#/ui/doc/Chips'
import { Body } from '#/ui/page/Body'
import { useBooking } from '#/ui/page/useBooking'
import { filled } from '#/ui/form/filled'
import { FormFoot } from '#/desks/vehicles/parts/register/FormFoot'
import type { FormEvents } from '#/desks/vehicles/parts/register/Register'
import { TextBox } from '#/desks/vehicles/parts/register/TextBox'
import { useTexts } from '#/desks/vehicles/parts/register/useTexts'
import { createUsedVehicle, type NewUsedVehicle, type UsedVehicle } from '../client'
import type { SellerId } from '../rules/papers'
import { RcChips } from './RcChips'

interface Typed {
  chassisNo: string
  regNo: string
  engineNo: string
  make: string
  model: string
  year: string
  colour: string
  km: string
  source: UsedVehicle['source']
  sellerName: string
  sellerPhone: string
  idKind: SellerId | ''
  idLast4: string
  price: string
  purchasedOn: string
  itcTaken: boolean
  rcReceived: boolean
}

const start = (): Typed => ({
  chassisNo: '',
  regNo: '',
  engineNo: '',
  make: '',
  model: '',
  year: '',
  colour: '',
  km: '',
  source: 'PRIVATE',
  sellerName: '',
  sellerPhone: '',
  idKind: '',
  idLast4: '',
  price: '',
  purchasedOn: todayIso(),
  itcTaken: false,
  rcReceived: false,
})

function bodyOf(typed: Typed): NewUsedVehicle {
  const { regNo, engineNo, make, model, colour, sellerPhone, source, idKind } = typed
  return {
    chassisNo: typed.chassisNo.trim(),
    source,
    sellerName: typed.sellerName.trim(),
    purchaseRs: typed.price.trim(),
    purchasedOn: typed.purchasedOn,
    ...filled({ regNo, engineNo, make, model, colour, sellerPhone }),
    ...(typed.year && { yearOfMfg: Number(typed.year) }),
    ...(typed.km && { kmReading: Number(typed.km) }),
    ...(idKind && { sellerIdKind: idKind, sellerIdLast4: typed.idLast4.trim() }),
    itcClaimed: source === 'REGISTERED' && typed.itcTaken,
    rcReceived: typed.rcReceived,
  }
}

export function AddForm({ onTyped, onDone }: FormEvents) {
  const { values, put } = useTexts(start(), onTyped)
  const { busy, problem, book } = useBooking<UsedVehicle>({
    doing: tr('buy used vehicles'),
    tell: ({ chassisNo, purchasePaise }) => `${chassisNo}, ${formatPaise(purchasePaise)}`,
  })
  const save = async () => {
    const bought = await book((keyed) => createUsedVehicle(bodyOf(values), keyed))
    if (bought) onDone()
  }
  const box = (
    key: 'chassisNo' | 'regNo' | 'engineNo' | 'make' | 'model' | 'colour' | 'sellerName',
    label: string,
    max: number,
    kind?: 'capitals',
  ) => (
    <TextBox
      label={label}
      max={max}
      kind={kind}
      value={values[key]}
      onChange={(text) => put({ [key]: text })}
    />
  )
  return (
    <>
      {box('chassisNo', tr('Chassis no.'), 25, 'capitals')}
      {box('regNo', tr('Registration no.'), 20, 'capitals')}
      {box('engineNo', tr('Engine no.'), 25, 'capitals')}
      {box('make', tr('Make'), 40)}
      {box('model', tr('Model'), 60)}
      <TextBox
        kind="whole"
        label={tr('Year')}
        max={4}
        value={values.year}
        onChange={(year) => put({ year })}
      />
      {box('colour', tr('Colour'), 25)}
      <TextBox
        kind="whole"
        label={tr('Km reading')}
        value={values.km}
        onChange={(km) => put({ km })}
      />
      <Chips
        options={[
          ['PRIVATE', tr('Private person (no GST)')],
          ['REGISTERED', tr('Registered dealer')],
        ]}
        value={values.source}
        onChange={(source) => put({ source })}
      />
      {box('sellerName', tr('Seller name'), 191)}
      <TextBox
        kind="phone"
        label={tr('Seller phone')}
        max={20}
        value={values.sellerPhone}
        onChange={(sellerPhone) => put({ sellerPhone })}
      />
      <Chips
        options={[
          ['', tr('Not taken')],
          ['AADHAAR', tr('Aadhaar')],
          ['PAN', tr('PAN')],
          ['DL', tr('Driving licence')],
          ['VOTER', tr('Voter ID')],
          ['PASSPORT', tr('Passport')],
        ]}
        value={values.idKind}
        onChange={(idKind) => put({ idKind })}
      />
      {values.idKind !== '' && (
        <TextBox
          kind="capitals"
          label={tr('Last 4 characters')}
          max={4}
          value={values.idLast4}
          onChange={(idLast4) => put({ idLast4 })}
        />
      )}
      <TextBox
        kind="money"
        label={tr('Bought for (rupees)')}
        value={values.price}
        onChange={(price) => put({ price })}
      />
      <TextBox
        kind="day"
        label={tr('Bought on')}
        value={values.purchasedOn}
        onChange={(purchasedOn) => put({ purchasedOn })}
      />
      {values.source === 'REGISTERED' && (
        <>
          <Chips
            options={[
              ['no', tr('No input tax credit was taken')],
              ['yes', tr('Input tax credit was taken on this purchase')],
            ]}
            value={values.itcTaken ? 'yes' : 'no'}
            onChange={(answer) => put({ itcTaken: answer === 'yes' })}
          />
          <Body dim>
            {tr(
              "Enter the dealer's tax invoice as a purchase bill, too: the payment and the GST are booked from there.",
            )}
          </Body>
        </>
      )}
      <RcChips isReceived={values.rcReceived} onChange={(rcReceived) => put({ rcReceived })} />
      <Body dim>
        {tr(
          "A vehicle bought from a private person carries no GST. Keep the seller's ID and the RC transfer papers with this record.",
        )}
      </Body>
      <FormFoot busy={busy} problem={problem} onSave={() => void save()} />
    </>
  )
}
