import { useState } from 'react'
import { tr } from '#/i18n/tr'
import { useBackGuard } from '#/shell/backGuards'
import { Card } from '#/ui/doc/Card'
import { Chips } from '#/ui/doc/Chips'
import { Input } from '#/ui/doc/Input'
import { Note } from '#/ui/doc/Note'
import { Section } from '#/ui/doc/Section'
import { dotted } from '#/ui/dotted'
import { useBooking } from '#/ui/page/useBooking'
import { useLoad } from '#/ui/page/useLoad'
import { addFleetTrip, listFleetDrivers, listFleetTrips, listFleetVehicles } from '../client'
import type { FleetTrip, FleetTripRow } from '../records'
import { FormFoot } from './FormFoot'
import { Rows } from './Rows'
import { Small } from './Small'
import { TripSums } from './TripSums'
import { TripView } from './TripView'
import { Waiting } from './Waiting'
import { useTypedForm } from './useTypedForm'
import { useDeskLoad } from './useDeskLoad'

interface TripsProps {
  onOpenLr: (id: string) => void
}

/** The trip sheets, or the one that is open. */
export function Trips({ onOpenLr }: TripsProps) {
  const [openId, setOpenId] = useState<string | null>(null)
  const close = () => setOpenId(null)
  useBackGuard(openId !== null, close)
  return openId ? (
    <TripView key={openId} id={openId} onBack={close} onOpenLr={onOpenLr} />
  ) : (
    <TripList onOpen={setOpenId} />
  )
}

function TripList({ onOpen }: { onOpen: (id: string) => void }) {
  const trips = useDeskLoad(listFleetTrips)
  return (
    <>
      <Note>
        {tr(
          'A trip sheet is one run of one vehicle. Put its LRs on it, record its costs, give the driver an advance, and see the profit.',
        )}
      </Note>
      <Waiting load={trips} />
      {trips.data?.items.length === 0 && <Note>{tr('No trips yet.')}</Note>}
      <Rows items={trips.data?.items}>
        {(trip) => <TripRow key={trip.id} trip={trip} onOpen={onOpen} />}
      </Rows>
      <Section>{tr('Start a trip')}</Section>
      <NewTrip onStarted={onOpen} />
    </>
  )
}

function TripRow({ trip, onOpen }: { trip: FleetTripRow; onOpen: (id: string) => void }) {
  const { id, tripNo, vehicleNo, fromPlace, toPlace, driverName, status, settled } = trip
  return (
    <Card gap={2} onPress={() => onOpen(id)}>
      <Small strong>{dotted([tripNo, vehicleNo])}</Small>
      <Small>
        {dotted([
          `${fromPlace} → ${toPlace}`,
          driverName,
          status === 'OPEN' ? tr('Open') : tr('Closed'),
          settled && tr('Settled'),
        ])}
      </Small>
      <TripSums of={trip} />
    </Card>
  )
}

function NewTrip({ onStarted }: { onStarted: (id: string) => void }) {
  const vehicles = useLoad(listFleetVehicles).data?.items.filter(({ isActive }) => isActive)
  const drivers = useLoad(listFleetDrivers).data?.items.filter(({ isActive }) => isActive)
  const [vehicleId, setVehicleId] = useState('')
  const [driverId, setDriverId] = useState('')
  const [fromPlace, setFromPlace] = useState('')
  const [toPlace, setToPlace] = useState('')
  const form = useBooking<FleetTrip>({
    form: 'new trip',
    doing: tr('start a trip'),
    tell: ({ tripNo }) => tripNo,
  })
  useTypedForm({ fromPlace, toPlace }, () => {
    setFromPlace('')
    setToPlace('')
  })
  const start = async () => {
    const trip = await form.book((keyed) =>
      addFleetTrip(
        {
          vehicleId,
          fromPlace: fromPlace.trim(),
          toPlace: toPlace.trim(),
          ...(driverId && { driverId }),
        },
        keyed,
      ),
    )
    if (trip) onStarted(trip.id)
  }
  if (vehicles?.length === 0) {
    return <Note>{tr('Add a vehicle first (the Vehicles tab).')}</Note>
  }
  return (
    <Card gap={8}>
      <Chips
        options={(vehicles ?? []).map(({ id, vehicleNo }) => [id, vehicleNo] as const)}
        value={vehicleId}
        onChange={setVehicleId}
      />
      <Chips
        options={[
          ['', tr('No driver yet')],
          ...(drivers ?? []).map(({ id, name }) => [id, name] as const),
        ]}
        value={driverId}
        onChange={setDriverId}
      />
      <Input
        placeholder={tr('From place')}
        value={fromPlace}
        onChangeText={setFromPlace}
        maxLength={80}
      />
      <Input
        placeholder={tr('To place')}
        value={toPlace}
        onChangeText={setToPlace}
        maxLength={80}
      />
      <FormFoot
        label={tr('Start trip')}
        form={form}
        disabled={!vehicleId || !fromPlace.trim() || !toPlace.trim()}
        onPress={() => void start()}
      />
    </Card>
  )
}
