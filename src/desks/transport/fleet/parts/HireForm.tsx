import { useState } from 'react'
import { View } from 'react-native'
import { formatPaise } from '#/billing/units'
import {
  TDS_PAYER_ASK,
  TDS_PAYER_OTHER,
  TDS_PAYER_SMALL,
  type TdsPayer,
} from '#/books/banking/rules/tdsSections'
import { useTdsPayer } from '#/documents/purchases/parts/tds/useTdsPayer'
import { tr } from '#/i18n/tr'
import { Card } from '#/ui/doc/Card'
import { Chips } from '#/ui/doc/Chips'
import { Input } from '#/ui/doc/Input'
import { Note } from '#/ui/doc/Note'
import { dotted } from '#/ui/dotted'
import { useBooking } from '#/ui/page/useBooking'
import { useLoad } from '#/ui/page/useLoad'
import { usePaused } from '#/ui/page/usePaused'
import { ToggleLine } from '#/ui/signin/ToggleLine'
import { Choice as WrappedChoice } from '#/ui/form/Choice'
import { filled } from '#/ui/form/filled'
import { amountOf } from '#/desks/transport/rules/amountOf'
import {
  addFleetHireBill,
  fleetHireQuote,
  type HireFigures,
  listFleetTrips,
  listFleetVehicles,
} from '../client'
import type { FleetVehicle, HireBill, HireQuote, OwnerKind } from '../records'
import { type Choices, OWNER_KINDS } from '../rules/fleetWords'
import { AmountInput } from './AmountInput'
import { Choice } from './Choice'
import { FormFoot } from './FormFoot'
import { Small } from './Small'
import { labelled } from './TripSums'
import { useTypedForm } from './useTypedForm'

const PAYERS: Choices<TdsPayer> = [
  ['other', TDS_PAYER_OTHER],
  ['small', TDS_PAYER_SMALL],
]
const NO_MONEY = { hire: '', extra: '', advance: '' }
const NO_OWNER = {
  ownerName: '',
  ownerPan: '',
  upiId: '',
  bankName: '',
  bankAccountNo: '',
  bankIfsc: '',
}
const EMPTY = { ...NO_MONEY, ...NO_OWNER }

interface HireFormProps {
  /** Another number asks for the tax again. */
  asked: number
  onMade: () => Promise<void>
}

export function HireForm({ asked, onMade }: HireFormProps) {
  const vehicles = useLoad(listFleetVehicles).data?.items.filter(
    ({ isActive, kind }) => isActive && kind === 'MARKET',
  )
  const trips = useLoad(() => listFleetTrips({ status: 'OPEN' })).data?.items ?? []
  const [vehicleId, setVehicleId] = useState('')
  const [tripId, setTripId] = useState('')
  const [ownerKind, setOwnerKind] = useState<OwnerKind>('INDIVIDUAL')
  const [declared194C6, setDeclared] = useState(false)
  const [payer, setPayer] = useState<TdsPayer>('other')
  const keepPayer = useTdsPayer(() => setPayer('small'))
  const [typed, setTyped] = useState(EMPTY)
  const form = useBooking<HireBill>({
    form: 'new hire bill',
    doing: tr('make a hire bill'),
    tell: ({ number }) => number,
  })
  const set = (change: Partial<typeof EMPTY>) => {
    form.clear()
    setTyped((now) => ({ ...now, ...change }))
  }
  const chooseVehicle = (vehicle: FleetVehicle) => {
    setVehicleId(vehicle.id)
    setTripId('')
    setOwnerKind(vehicle.ownerKind)
    set({
      ownerName: vehicle.ownerName ?? '',
      ownerPan: vehicle.ownerPan ?? '',
      upiId: vehicle.upiId ?? '',
      bankName: vehicle.bankName ?? '',
      bankAccountNo: vehicle.bankAccountNo ?? '',
      bankIfsc: vehicle.bankIfsc ?? '',
    })
  }

  const { hire, extra, advance, ownerName, ownerPan, ...bank } = typed
  const hirePaise = amountOf(hire)
  const figures = {
    hirePaise: hirePaise ?? 0,
    payer,
    ownerKind,
    declared194C6,
    extraPaise: amountOf(extra) ?? 0,
    advancePaise: amountOf(advance) ?? 0,
    ...filled({ ownerName, ownerPan, vehicleId }),
  }
  // The owner's facts come with the lorry.
  useTypedForm({ hire, extra, advance }, () => set(NO_MONEY))
  const quote = useQuote(figures, asked)
  const make = async () => {
    const name = ownerName.trim()
    const made = await form.book((keyed) =>
      addFleetHireBill(
        { ...figures, ...filled({ ...bank, tripId }), vehicleId, ownerName: name },
        keyed,
      ),
    )
    if (!made) return
    set(NO_MONEY)
    await onMade()
  }
  const text = (key: keyof typeof NO_OWNER, label: string, maxLength: number) => ({
    placeholder: label,
    value: typed[key],
    maxLength,
    onChangeText: (value: string) => set({ [key]: value }),
  })
  const capitals = (key: keyof typeof NO_OWNER, label: string, maxLength: number) => ({
    ...text(key, label, maxLength),
    autoCapitalize: 'characters' as const,
    onChangeText: (value: string) => set({ [key]: value.toUpperCase() }),
  })
  const declaration = tr('The owner gave a 194C(6) declaration (up to 10 lorries, PAN quoted)')
  if (vehicles?.length === 0) {
    return <Note>{tr('Add the hired lorry on the Vehicles tab and mark it as hired.')}</Note>
  }
  return (
    <Card gap={8}>
      <Chips
        options={(vehicles ?? []).map(({ id, vehicleNo }) => [id, vehicleNo] as const)}
        value={vehicleId}
        onChange={(id) => {
          const chosen = vehicles?.find((vehicle) => vehicle.id === id)
          if (chosen) chooseVehicle(chosen)
        }}
      />
      <Chips
        options={[
          ['', tr('No trip')],
          ...trips
            .filter((trip) => trip.vehicleId === vehicleId)
            .map(
              ({ id, tripNo, fromPlace, toPlace }) =>
                [id, `${tripNo} · ${fromPlace} → ${toPlace}`] as const,
            ),
        ]}
        value={tripId}
        onChange={setTripId}
      />
      <Input {...text('ownerName', tr('Owner'), 80)} />
      <Input {...capitals('ownerPan', tr('Owner PAN'), 10)} />
      <Choice of={OWNER_KINDS} value={ownerKind} onChange={setOwnerKind} />
      <WrappedChoice
        label={tr(TDS_PAYER_ASK)}
        options={PAYERS.map(([value, label]) => ({ value, label: tr(label) }))}
        value={payer}
        onChange={(chosen) => {
          keepPayer(chosen)
          setPayer(chosen)
        }}
      />
      <AmountInput
        label={tr('Hire agreed (₹)')}
        value={hire}
        onChange={(value) => set({ hire: value })}
      />
      <AmountInput
        label={tr('Extra: loading, halting (₹)')}
        value={extra}
        onChange={(value) => set({ extra: value })}
      />
      <AmountInput
        label={tr('Advance (₹)')}
        value={advance}
        onChange={(value) => set({ advance: value })}
      />
      <Input {...text('upiId', tr('Owner UPI'), 60)} autoCapitalize="none" />
      <Input {...text('bankName', tr('Bank name'), 60)} />
      <Input {...text('bankAccountNo', tr('Account no.'), 24)} keyboardType="number-pad" />
      <Input {...capitals('bankIfsc', 'IFSC', 11)} />
      <ToggleLine value={declared194C6} onChange={setDeclared} label={declaration}>
        <View style={{ flex: 1 }}>
          <Small>{declaration}</Small>
        </View>
      </ToggleLine>
      {quote && <QuoteLines quote={quote} />}
      <FormFoot
        label={tr('Make the hire bill')}
        form={form}
        disabled={!vehicleId || !ownerName.trim() || !hirePaise || Boolean(quote?.problem)}
        onPress={() => void make()}
      />
    </Card>
  )
}

/** What the hire comes to once somebody has stopped typing; nothing while that is not known. */
function useQuote(figures: HireFigures, asked: number): HireQuote | undefined {
  const question = figures.hirePaise > 0 ? JSON.stringify(figures) : ''
  const paused = usePaused(question)
  const isCurrent = paused !== '' && paused === question
  const { data } = useLoad(isCurrent ? () => fleetHireQuote(figures) : null, [paused, asked])
  return isCurrent ? data : undefined
}

function QuoteLines({ quote }: { quote: HireQuote }) {
  if (quote.problem !== undefined) return <Small bad>{tr(quote.problem)}</Small>
  return (
    <>
      <Small strong>
        {dotted([
          labelled(tr('Hire and extra'), quote.grossPaise),
          `TDS: ${formatPaise(quote.tdsPaise)}`,
          labelled(tr('Balance after the advance'), quote.balancePaise),
        ])}
      </Small>
      <Small>{tr(quote.note)}</Small>
    </>
  )
}
