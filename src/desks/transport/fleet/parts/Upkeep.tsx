import { useState } from 'react'
import { indiaDay } from '#/billing/indiaDay'
import { formatPaise, millisToQtyString } from '#/billing/units'
import { tr, trc, trf } from '#/i18n/tr'
import { Btn } from '#/ui/doc/Btn'
import { Card } from '#/ui/doc/Card'
import { Chips } from '#/ui/doc/Chips'
import { fmtDay } from '#/ui/doc/fmtDay'
import { Note } from '#/ui/doc/Note'
import { Section } from '#/ui/doc/Section'
import { dotted } from '#/ui/dotted'
import { useLoad } from '#/ui/page/useLoad'
import { alert } from '#/platform/alert'
import { editUpkeep, listFleetVehicles, listUpkeep, removeUpkeep, upkeepSummary } from '../client'
import type { UpkeepEntry, UpkeepKind } from '../records'
import { CHALLAN_STATUS, UPKEEP_KINDS, wordIn } from '../rules/fleetWords'
import { Rows } from './Rows'
import { Small } from './Small'
import { StatementImport } from './StatementImport'
import { UpkeepCard } from './UpkeepCard'
import { UpkeepForm } from './UpkeepForm'
import { type Runner, useRunner } from './useRunner'
import { Waiting } from './Waiting'

const KINDS = Object.keys(UPKEEP_KINDS) as UpkeepKind[]

/** The tyres, services, fuel, fines and tolls of each lorry. */
export function Upkeep() {
  const [kind, setKind] = useState<UpkeepKind | 'ALL'>('ALL')
  const [vehicleId, setVehicleId] = useState('')
  const summary = useLoad(upkeepSummary)
  const vehicles = useLoad(listFleetVehicles).data?.items ?? []
  const entries = useLoad(
    () =>
      listUpkeep({ kind: kind === 'ALL' ? undefined : kind, vehicleId: vehicleId || undefined }),
    [kind, vehicleId],
  )
  const reload = async () => {
    await Promise.all([summary.reload(), entries.reload()])
  }
  const runner = useRunner(reload)
  return (
    <>
      <Note>
        {tr(
          "Keep each vehicle's tyres, services, fuel, challans and tolls. This is a register: it does not add to your expenses, so record the cost in Expenses as before.",
        )}
      </Note>
      <Waiting load={summary} />
      {summary.data?.items.length === 0 && (
        <Note>{tr('Add a vehicle first (the Vehicles tab).')}</Note>
      )}
      {summary.data?.items.map((vehicle) => (
        <UpkeepCard key={vehicle.vehicleId} vehicle={vehicle} />
      ))}
      <Section>{tr('Add an entry')}</Section>
      <UpkeepForm vehicles={vehicles.filter(({ isActive }) => isActive)} onKept={reload} />
      <Section>{trc('upkeep', 'Entries')}</Section>
      <Chips
        options={[
          ['', tr('All vehicles')],
          ...vehicles.map(({ id, vehicleNo }) => [id, vehicleNo] as const),
        ]}
        value={vehicleId}
        onChange={setVehicleId}
      />
      <Chips
        options={[
          ['ALL', tr('All kinds')],
          ...KINDS.map((one) => [one, tr(UPKEEP_KINDS[one].label)] as const),
        ]}
        value={kind}
        onChange={setKind}
      />
      <Waiting load={entries} rows={3} />
      {entries.data?.items.length === 0 && <Note>{tr('No entries yet.')}</Note>}
      <Rows items={entries.data?.items} of={`${kind} ${vehicleId}`}>
        {(entry) => (
          <EntryRow
            key={entry.id}
            entry={entry}
            vehicleNo={vehicles.find(({ id }) => id === entry.vehicleId)?.vehicleNo ?? ''}
            runner={runner}
          />
        )}
      </Rows>
      <StatementImport onKept={reload} />
    </>
  )
}

interface EntryRowProps {
  entry: UpkeepEntry
  vehicleNo: string
  runner: Runner
}

const kindWords = (kind: UpkeepKind) => UPKEEP_KINDS[kind] ?? UPKEEP_KINDS.TOLL

function EntryRow({ entry, vehicleNo, runner: { busy, run } }: EntryRowProps) {
  const { id, kind, refNo, amountPaise, odometerKm, fuelMl, challanStatus } = entry
  const { tyrePosition, nextDueOn, nextDueKm, source } = entry
  const more = dotted([
    odometerKm != null && trf('{0} km', odometerKm),
    fuelMl != null && trf('{0} litres', millisToQtyString(fuelMl)),
    tyrePosition,
    challanStatus && tr(wordIn(CHALLAN_STATUS, challanStatus)),
    nextDueOn && trf('next {0}', fmtDay(nextDueOn)),
    nextDueKm != null && trf('next at {0} km', nextDueKm),
    source === 'IMPORT' && tr('From a statement'),
  ])
  const remove = () =>
    alert(tr('Take this entry off the list?'), '', [
      { text: tr('Cancel'), style: 'cancel' },
      {
        text: tr('Remove'),
        style: 'destructive',
        onPress: () => void run(`remove ${id}`, () => removeUpkeep(id)),
      },
    ])
  return (
    <Card gap={4}>
      <Small strong>
        {dotted([
          tr(kindWords(kind).label),
          [entry.title, refNo && `#${refNo}`].filter(Boolean).join(' '),
        ])}
      </Small>
      <Small>
        {dotted([fmtDay(entry.onDate), vehicleNo, amountPaise > 0 && formatPaise(amountPaise)])}
      </Small>
      {more ? <Small>{more}</Small> : null}
      {kind === 'CHALLAN' && challanStatus !== 'PAID' && (
        <Btn
          kind="ghost"
          label={tr('Mark paid')}
          disabled={busy}
          onPress={() =>
            void run(`paid ${id}`, () =>
              editUpkeep(id, { challanStatus: 'PAID', paidOn: indiaDay() }),
            )
          }
        />
      )}
      <Btn kind="ghost" label={tr('Remove')} disabled={busy} onPress={remove} />
    </Card>
  )
}
