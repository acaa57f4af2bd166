/*
 * Shows one trip and lets it be worked on: its head with driver and profit, its load, receipts,
 * costs, hire bills and advances. A single load by id feeds these parts, except that the driver
 * chooser loads the drivers itself and `Advances` gets just the trip's id and whether it has a
 * driver. The trip's status and its settled flag decide what may still be changed. The parts send
 * their changes as requests and do not alter the loaded trip in place.
 */
import { formatPaise } from '#/billing/units'
import { Answer } from '#/desks/kit/Answer'
import { DeedButton } from '#/desks/kit/DeedButton'
import { Err } from '#/desks/kit/Err'
import { Unfold } from '#/desks/kit/Unfold'
import { useDeed } from '#/desks/kit/useDeed'
import { useMayDo } from '#/desks/kit/useMaySend'
import { tr, trc, trf } from '#/i18n/tr'
import { Card } from '#/ui/doc/Card'
import { fmtDay } from '#/ui/doc/fmtDay'
import { Note } from '#/ui/doc/Note'
import { Section } from '#/ui/doc/Section'
import { dotted } from '#/ui/dotted'
import { useLoad } from '#/ui/page/useLoad'
import {
  closeFleetTrip,
  detachFleetLrs,
  editFleetTrip,
  getFleetTrip,
  listFleetDrivers,
  reopenFleetTrip,
} from '../client'
import type { FleetTrip } from '../records'
import { Advances } from './Advances'
import { CostForm } from './CostForm'
import { LoadCard } from './LoadCard'
import { LoneBtn } from './LoneBtn'
import { LrPicker } from './LrPicker'
import { OneOf } from './OneOf'
import { OpenCard } from './OpenCard'
import { Small } from './Small'
import { TripSums } from './TripSums'

interface TripViewProps {
  id: string
  onBack: () => void
  onOpenLr: (id: string) => void
}

/** One run of a lorry: what it carried, what it cost, and who drove it with how much money. */
export function TripView({ id, onBack, onOpenLr }: TripViewProps) {
  const trip = useLoad(() => getFleetTrip(id), [id])
  // A hire bill's id is renamed `billId` so that `id` goes on meaning the trip, which `Advances`
  // needs further down. Cancelled bills stay in the list and are marked as such.
  return (
    <>
      <LoneBtn kind="ghost" label={tr('← All trips')} onPress={onBack} />
      <Answer load={trip} rows={2}>
        {(data) => (
          <>
            <TripHead trip={data} />
            <LoadCard load={data.load} tripNo={data.tripNo} />
            <TripLrs trip={data} onOpenLr={onOpenLr} />
            <TripCosts trip={data} />
            <Section>{tr('Hire bills on this trip')}</Section>
            {data.hireBills.length === 0 && (
              <Note>{tr('No hire bill. A hired lorry gets one on the Hire bills tab.')}</Note>
            )}
            {data.hireBills.map(({ id: billId, number, ownerName, grossPaise, status }) => (
              <Card key={billId}>
                <Small strong>
                  {dotted([
                    number,
                    ownerName,
                    formatPaise(grossPaise),
                    status === 'CANCELLED' && tr('Cancelled'),
                  ])}
                </Small>
              </Card>
            ))}
            <Advances tripId={id} hasDriver={Boolean(data.driverId)} />
          </>
        )}
      </Answer>
    </>
  )
}

/**
 * Closed and settled are separate facts, and the driver can be changed only while the trip is
 * neither. An open trip that is settled shows his name as plain text and can still be closed; a
 * closed one that is settled cannot be opened again.
 */
function TripHead({ trip }: { trip: FleetTrip }) {
  const { id, tripNo, vehicleNo, fromPlace, toPlace, startDate, endDate, settled } = trip
  const isClosed = trip.status === 'CLOSED'
  // Without an end date the filter leaves the start day by itself, with no arrow after it.
  const days = [fmtDay(startDate), endDate && fmtDay(endDate)].filter(Boolean).join(' → ')
  // `isClosed` picks the path in `sends`, the label and the request alike. They must change
  // together, or the button would announce one deed and do the other.
  return (
    <Card gap={4}>
      <Small strong>{dotted([tripNo, vehicleNo])}</Small>
      <Small>
        {dotted([
          `${fromPlace} → ${toPlace}`,
          days,
          isClosed ? tr('Closed') : trc('state', 'Open'),
          settled && tr('Settled'),
        ])}
      </Small>
      {isClosed || settled ? (
        <Small>{trip.driverName ?? tr('No driver yet')}</Small>
      ) : (
        <Driver trip={trip} />
      )}
      <TripSums of={trip} />
      <Small>
        {tr(
          'Freight is the LR freight and charges before GST. Costs are as paid, with the hire of a hired lorry.',
        )}
      </Small>
      <DeedButton
        sends={`POST /fleet/trips/${id}/${isClosed ? 'reopen' : 'close'}`}
        doing={tr('start a trip')}
        label={isClosed ? tr('Open the trip again') : tr('Close the trip')}
        disabled={isClosed && settled}
        send={(keyed) => (isClosed ? reopenFleetTrip(id, keyed) : closeFleetTrip(id, keyed))}
      />
    </Card>
  )
}

/**
 * The default turns a missing driver into null, so that undefined and null both reach `OneOf` as
 * no choice.
 */
function Driver({ trip: { id, driverId = null } }: { trip: FleetTrip }) {
  // Until the list has come there are no drivers to offer, and the chooser is drawn without them.
  const drivers = useLoad(listFleetDrivers).data?.items ?? []
  // A driver who is no longer active stays on offer if he is the one on this trip, as his id would
  // otherwise match no option. With A active, and B and C not, a trip driven by B offers A and B.
  const offered = drivers.filter((driver) => driver.isActive || driver.id === driverId)
  const { problem, run } = useDeed({ sends: `PATCH /fleet/trips/${id}`, doing: tr('start a trip') })
  return (
    <>
      <OneOf
        none={tr('No driver yet')}
        options={offered.map((driver) => [driver.id, driver.name] as const)}
        value={driverId}
        // A driver can be changed, and not taken off.
        onChange={(next) => {
          // Choosing the same driver again sends nothing either.
          if (!next || next === driverId) return
          // Nothing waits for the promise; a failure is shown through `problem` below the chooser.
          void run((keyed) => editFleetTrip(id, { driverId: next }, keyed), { replaces: true })
        }}
      />
      <Err text={problem} />
    </>
  )
}

interface TripLrsProps {
  trip: FleetTrip
  onOpenLr: (id: string) => void
}

/**
 * Receipts can be put on or taken off only while the trip is open, but they can be looked at in
 * any state.
 */
function TripLrs({ trip, onOpenLr }: TripLrsProps) {
  const isOpen = trip.status === 'OPEN'
  // Called before the status is looked at, since a hook has to run on every render. The form for
  // adding needs both the right to send and an open trip.
  const mayAdd = useMayDo(`POST /fleet/trips/${trip.id}/lrs`)
  // The take-off buttons all share one path, so `record` carries the receipt's id to tell them
  // apart. The request takes a list of ids and gets a list of one.
  return (
    <>
      <Section>{tr('Lorry receipts on this trip')}</Section>
      {trip.lrs.length === 0 && <Note>{tr('No LRs on this trip yet.')}</Note>}
      {trip.lrs.map((lr) => (
        <OpenCard
          key={lr.id}
          onPress={() => onOpenLr(lr.id)}
          actions={
            isOpen && (
              <DeedButton
                sends={`POST /fleet/trips/${trip.id}/lrs/remove`}
                record={lr.id}
                doing={tr('start a trip')}
                label={tr('Take off')}
                send={(keyed) => detachFleetLrs(trip.id, [lr.id], keyed)}
              />
            )
          }
        >
          <Small strong>{dotted([lr.number, formatPaise(lr.totalPaise)])}</Small>
          <Small>
            {dotted([
              `${lr.fromPlace} → ${lr.toPlace}`,
              `${lr.consignorName ?? ''} → ${lr.consigneeName ?? ''}`,
              lr.otherVehicle && trf('LR names vehicle {0}', lr.otherVehicle),
            ])}
          </Small>
        </OpenCard>
      ))}
      {isOpen && mayAdd && (
        <Unfold label={tr('Add LRs')}>
          <LrPicker tripId={trip.id} />
        </Unfold>
      )}
    </>
  )
}

/**
 * A new cost is tied to the trip by its number, not its id, which is why the form gets `tripNo`.
 * The form is drawn for closed trips too.
 */
function TripCosts({ trip }: { trip: FleetTrip }) {
  // The vendor line ends in null and not in a bare `&&`, because an empty name would then be left
  // as loose text outside a `Text`, which React Native does not allow.
  return (
    <>
      <Section>{tr('Costs of this trip')}</Section>
      {trip.costs.length === 0 && <Note>{tr('No costs recorded on this trip.')}</Note>}
      {trip.costs.map(({ id, date, category, totalPaise, vendorName }) => (
        <Card key={id}>
          <Small strong>{dotted([fmtDay(date), tr(category), formatPaise(totalPaise)])}</Small>
          {vendorName ? <Small>{vendorName}</Small> : null}
        </Card>
      ))}
      <CostForm tripNo={trip.tripNo} />
    </>
  )
}
