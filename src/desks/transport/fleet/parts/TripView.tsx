import { useState } from 'react'
import { formatPaise } from '#/billing/units'
import { tr, trf } from '#/i18n/tr'
import { Btn } from '#/ui/doc/Btn'
import { Card } from '#/ui/doc/Card'
import { Chips } from '#/ui/doc/Chips'
import { fmtDay } from '#/ui/doc/fmtDay'
import { Note } from '#/ui/doc/Note'
import { Section } from '#/ui/doc/Section'
import { dotted } from '#/ui/dotted'
import { useLoad } from '#/ui/page/useLoad'
import {
  attachFleetLrs,
  closeFleetTrip,
  detachFleetLrs,
  editFleetTrip,
  getFleetAdvances,
  getFleetTrip,
  listFleetDrivers,
  reopenFleetTrip,
} from '../client'
import type { FleetTrip } from '../records'
import { Advances } from './Advances'
import { CostForm } from './CostForm'
import { LoadCard } from './LoadCard'
import { LrPicker } from './LrPicker'
import { OpenCard } from './OpenCard'
import { LoneBtn } from './LoneBtn'
import { Small } from './Small'
import { TripSums } from './TripSums'
import { type Runner, useRunner } from './useRunner'
import { Waiting } from './Waiting'
import { useDeskLoad } from './useDeskLoad'

interface TripViewProps {
  id: string
  onBack: () => void
  onOpenLr: (id: string) => void
}

/** One run of a lorry: what it carried, what it cost, and who drove it with how much money. */
export function TripView({ id, onBack, onOpenLr }: TripViewProps) {
  const trip = useDeskLoad(() => getFleetTrip(id), [id])
  const sheet = useLoad(() => getFleetAdvances(id), [id])
  const reload = async () => {
    await Promise.all([trip.reload(), sheet.reload()])
  }
  const runner = useRunner(reload)
  const { data } = trip
  return (
    <>
      <LoneBtn kind="ghost" label={tr('← All trips')} onPress={onBack} />
      <Waiting load={trip} />
      {data && (
        <>
          <TripHead trip={data} runner={runner} />
          <LoadCard load={data.load} tripNo={data.tripNo} />
          <TripLrs trip={data} runner={runner} onOpenLr={onOpenLr} />
          <TripCosts trip={data} onAdded={reload} />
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
          <Advances
            sheet={sheet}
            tripId={id}
            hasDriver={Boolean(data.driverId)}
            runner={runner}
            onChanged={reload}
          />
        </>
      )}
    </>
  )
}

interface PartProps {
  trip: FleetTrip
  runner: Runner
}

function TripHead({ trip, runner: { busy, run } }: PartProps) {
  const { id, tripNo, vehicleNo, fromPlace, toPlace, startDate, endDate, settled } = trip
  const isClosed = trip.status === 'CLOSED'
  const days = [fmtDay(startDate), endDate && fmtDay(endDate)].filter(Boolean).join(' → ')
  return (
    <Card gap={4}>
      <Small strong>{dotted([tripNo, vehicleNo])}</Small>
      <Small>
        {dotted([
          `${fromPlace} → ${toPlace}`,
          days,
          isClosed ? tr('Closed') : tr('Open'),
          settled && tr('Settled'),
        ])}
      </Small>
      {isClosed || settled ? (
        <Small>{trip.driverName ?? tr('No driver yet')}</Small>
      ) : (
        <DriverChips trip={trip} runner={{ busy, run }} />
      )}
      <TripSums of={trip} />
      <Small>
        {tr(
          'Freight is the LR freight and charges before GST. Costs are as paid, with the hire of a hired lorry.',
        )}
      </Small>
      <Btn
        kind="ghost"
        label={isClosed ? tr('Open the trip again') : tr('Close the trip')}
        disabled={busy || (isClosed && settled)}
        onPress={() =>
          void run('state', () => (isClosed ? reopenFleetTrip(id) : closeFleetTrip(id)))
        }
      />
    </Card>
  )
}

function DriverChips({ trip: { id, driverId }, runner: { busy, run } }: PartProps) {
  const drivers = useLoad(listFleetDrivers).data?.items ?? []
  const offered = drivers.filter((driver) => driver.isActive || driver.id === driverId)
  return (
    <Chips
      options={[
        ['', tr('No driver yet')],
        ...offered.map((driver) => [driver.id, driver.name] as const),
      ]}
      value={driverId ?? ''}
      // A driver can be changed, and not taken off.
      onChange={(next) =>
        void (
          next &&
          next !== driverId &&
          !busy &&
          run(`driver ${next}`, () => editFleetTrip(id, { driverId: next }))
        )
      }
    />
  )
}

function TripLrs({ trip, runner, onOpenLr }: PartProps & Pick<TripViewProps, 'onOpenLr'>) {
  const [isPicking, setPicking] = useState(false)
  const isOpen = trip.status === 'OPEN'
  const { busy, run } = runner
  const attach = async (lrIds: readonly string[]) => {
    const done = await run(`add ${lrIds.join(' ')}`, () => attachFleetLrs(trip.id, lrIds))
    if (done) setPicking(false)
  }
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
              <Btn
                kind="ghost"
                label={tr('Take off')}
                disabled={busy}
                onPress={() => void run(`off ${lr.id}`, () => detachFleetLrs(trip.id, [lr.id]))}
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
      {isOpen && (
        <LoneBtn
          kind="ghost"
          label={isPicking ? tr('Hide the LR list') : tr('Add LRs')}
          onPress={() => setPicking((was) => !was)}
        />
      )}
      {isOpen && isPicking && (
        <LrPicker tripId={trip.id} busy={busy} onAdd={(lrIds) => void attach(lrIds)} />
      )}
    </>
  )
}

function TripCosts({ trip, onAdded }: { trip: FleetTrip; onAdded: () => Promise<void> }) {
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
      <CostForm tripNo={trip.tripNo} onAdded={onAdded} />
    </>
  )
}
