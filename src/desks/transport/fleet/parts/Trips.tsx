/*
 * Switches between the list of trips and one open trip, and starts new ones. `openId` alone
 * decides which is drawn. Moves between the two go through `place.leave`, which gives forms with
 * unsaved input their say before the view is swapped. A trip that was just started takes the same
 * way as a pressed row: its id goes up through `onStarted` and `onOpen`, and the trip opens.
 */
import { useState } from 'react'
import { AddHere } from '#/desks/kit/AddHere'
import { Answer } from '#/desks/kit/Answer'
import { Boxes } from '#/desks/kit/Boxes'
import { FormFoot } from '#/desks/kit/FormFoot'
import { useNews } from '#/desks/kit/news'
import { useDeskForm } from '#/desks/kit/useDeskForm'
import { tr, trc } from '#/i18n/tr'
import { useBackGuard } from '#/shell/backGuards'
import { Card } from '#/ui/doc/Card'
import { Note } from '#/ui/doc/Note'
import { Section } from '#/ui/doc/Section'
import { dotted } from '#/ui/dotted'
import { Here, usePlace } from '#/ui/page/leaving'
import { useLoad } from '#/ui/page/useLoad'
import { addFleetTrip, listFleetDrivers, listFleetTrips, listFleetVehicles } from '../client'
import type { FleetTripRow } from '../records'
import { TRIP } from '../rules/boxes'
import { OneOf } from './OneOf'
import { Rows } from './Rows'
import { Small } from './Small'
import { TripSums } from './TripSums'
import { TripView } from './TripView'
import { NewVehicle } from './Vehicles'

interface TripsProps {
  onOpenLr: (id: string) => void
}

/** The trip sheets, or the one that is open. */
export function Trips({ onOpenLr }: TripsProps) {
  const [openId, setOpenId] = useState<string | null>(null)
  const place = usePlace()
  const back = () => place.leave(() => setOpenId(null))
  // The guard is on only while a trip is open. The back press and the button inside the trip share
  // `back`, so both ask the same questions before leaving.
  useBackGuard(openId !== null, back)
  // The key makes a different trip a fresh `TripView`, so that no state of one is carried into the
  // next.
  return (
    <Here value={place}>
      {openId ? (
        <TripView key={openId} id={openId} onBack={back} onOpenLr={onOpenLr} />
      ) : (
        <TripList onOpen={(id) => place.leave(() => setOpenId(id))} />
      )}
    </Here>
  )
}

function TripList({ onOpen }: { onOpen: (id: string) => void }) {
  const trips = useLoad(listFleetTrips)
  // The form for a new trip stands outside `Answer`, so it does not wait for the list to load.
  return (
    <>
      <Note>
        {tr(
          'A trip sheet is one run of one vehicle. Put its LRs on it, record its costs, give the driver an advance, and see the profit.',
        )}
      </Note>
      <Answer load={trips} rows={2}>
        {({ items }) =>
          items.length === 0 ? (
            <Note>{tr('No trips yet.')}</Note>
          ) : (
            <Rows items={items}>
              {(trip) => <TripRow key={trip.id} trip={trip} onOpen={onOpen} />}
            </Rows>
          )
        }
      </Answer>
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
          status === 'OPEN' ? trc('state', 'Open') : tr('Closed'),
          settled && tr('Settled'),
        ])}
      </Small>
      <TripSums of={trip} />
    </Card>
  )
}

function NewTrip({ onStarted }: { onStarted: (id: string) => void }) {
  const lorries = useLoad(listFleetVehicles)
  // The lorries are loaded again on news, so that one added below takes the place of the note with
  // the form.
  useNews(lorries.reload)
  // Undefined while loading and an empty list once it is known that no lorry is active. The check
  // further down relies on this difference.
  const vehicles = lorries.data?.items.filter(({ isActive }) => isActive)
  // No inactive driver has to be kept here, since a new trip has none yet.
  const drivers = useLoad(listFleetDrivers).data?.items.filter(({ isActive }) => isActive)
  // The first lorry, which was added here: nobody has chosen it, and nobody is asked before it is left.
  const [made, setMade] = useState<string | null>(null)
  // Set up before the early return below, as hooks must run in the same order on every render. It
  // therefore lives on while the first vehicle is being added, and `start` then receives that
  // vehicle's id.
  const form = useDeskForm({
    sends: 'POST /fleet/trips',
    record: 'new',
    fields: TRIP,
    start: { vehicleId: made },
    doing: tr('start a trip'),
    send: addFleetTrip,
    tell: ({ tripNo }) => tripNo,
    onSaved: ({ id }) => onStarted(id),
  })
  // True only for a loaded list without active lorries. While loading, the comparison is undefined
  // against 0, so the form is drawn and the note does not flash up.
  if (vehicles?.length === 0) {
    return (
      <>
        <Note>{tr('Add a vehicle first (the Vehicles tab).')}</Note>
        <AddHere label={tr('Add a vehicle')}>
          <NewVehicle onMade={({ id }) => setMade(id)} />
        </AddHere>
      </>
    )
  }
  // Both choosers fall back to empty options while their lists are loading.
  return (
    <Card>
      <OneOf
        {...form.of('vehicleId')}
        options={(vehicles ?? []).map(({ id, vehicleNo }) => [id, vehicleNo] as const)}
      />
      <OneOf
        {...form.of('driverId')}
        none={tr('No driver yet')}
        options={(drivers ?? []).map(({ id, name }) => [id, name] as const)}
      />
      <Boxes of={form} names={['fromPlace', 'toPlace']} />
      <FormFoot form={form} label={tr('Start trip')} />
    </Card>
  )
}
