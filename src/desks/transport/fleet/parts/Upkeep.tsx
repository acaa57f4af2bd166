/*
 * Keeps the register of upkeep for the lorries: a summary for each vehicle, a form for a new
 * entry, the entries with their filters, and the statement import. The summary, the vehicles and
 * the entries are three separate loads, so one can be shown while another is still on its way. The
 * two filters go into the request for entries, and changing one loads them anew. The vehicles
 * serve three ends: the form, the filter and the number on each entry.
 */
import { useState } from 'react'
import { indiaDay } from '#/billing/indiaDay'
import { formatPaise, millisToQtyString } from '#/billing/units'
import { Answer } from '#/desks/kit/Answer'
import { DeedButton } from '#/desks/kit/DeedButton'
import { tr, trc, trf } from '#/i18n/tr'
import { Card } from '#/ui/doc/Card'
import { Chips } from '#/ui/doc/Chips'
import { fmtDay } from '#/ui/doc/fmtDay'
import { Note } from '#/ui/doc/Note'
import { Section } from '#/ui/doc/Section'
import { dotted } from '#/ui/dotted'
import { useLoad } from '#/ui/page/useLoad'
import { editUpkeep, listFleetVehicles, listUpkeep, removeUpkeep, upkeepSummary } from '../client'
import type { UpkeepEntry, UpkeepKind } from '../records'
import { CHALLAN_STATUS, UPKEEP_KINDS, wordIn } from '../rules/fleetWords'
import { Rows } from './Rows'
import { Small } from './Small'
import { StatementImport } from './StatementImport'
import { UpkeepCard } from './UpkeepCard'
import { UpkeepForm } from './UpkeepForm'

/**
 * The chips follow the order in which the kinds are written in `UPKEEP_KINDS`. The cast is needed
 * because `Object.keys` gives plain strings.
 */
const KINDS = Object.keys(UPKEEP_KINDS) as UpkeepKind[]

/** The tyres, services, fuel, fines and tolls of each lorry. */
export function Upkeep() {
  // ALL exists for the chips alone; the request gets undefined in its place, as it does for an
  // empty vehicle id.
  const [kind, setKind] = useState<UpkeepKind | 'ALL'>('ALL')
  const [vehicleId, setVehicleId] = useState('')
  const summary = useLoad(upkeepSummary)
  const lorries = useLoad(listFleetVehicles)
  // Inactive vehicles are kept here, so their old entries can still be filtered and show a number.
  // The form for a new entry is given the active ones only.
  const vehicles = lorries.data?.items ?? []
  const entries = useLoad(
    () =>
      listUpkeep({ kind: kind === 'ALL' ? undefined : kind, vehicleId: vehicleId || undefined }),
    [kind, vehicleId],
  )
  // The `of` text joins both filters, as in "FUEL" and a vehicle's id, so that a change of either
  // takes the list back to its first rows.
  return (
    <>
      <Note>
        {tr(
          "Keep each vehicle's tyres, services, fuel, challans and tolls. This is a register: it does not add to your expenses, so record the cost in Expenses as before.",
        )}
      </Note>
      <Answer load={summary} rows={2}>
        {({ items }) =>
          items.length === 0 ? (
            <Note>{tr('Add a vehicle first (the Vehicles tab).')}</Note>
          ) : (
            items.map((vehicle) => <UpkeepCard key={vehicle.vehicleId} vehicle={vehicle} />)
          )
        }
      </Answer>
      <Section>{tr('Add an entry')}</Section>
      <Answer load={lorries} rows={1}>
        {({ items }) => <UpkeepForm vehicles={items.filter(({ isActive }) => isActive)} />}
      </Answer>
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
      <Answer load={entries} rows={3}>
        {({ items }) =>
          items.length === 0 ? (
            <Note>{tr('No entries yet.')}</Note>
          ) : (
            <Rows items={items} of={`${kind} ${vehicleId}`}>
              {(entry) => (
                <EntryRow
                  key={entry.id}
                  entry={entry}
                  vehicleNo={vehicles.find(({ id }) => id === entry.vehicleId)?.vehicleNo ?? ''}
                />
              )}
            </Rows>
          )
        }
      </Answer>
      <StatementImport />
    </>
  )
}

interface EntryRowProps {
  entry: UpkeepEntry
  vehicleNo: string
}

/**
 * The fallback matters for a kind that the table lacks: reading `label` from undefined would throw
 * and break the whole list.
 */
const kindWords = (kind: UpkeepKind) => UPKEEP_KINDS[kind] ?? UPKEEP_KINDS.TOLL

/**
 * `vehicleNo` is empty when the entry's vehicle is not among those loaded, which is also so while
 * they are still loading.
 */
function EntryRow({ entry, vehicleNo }: EntryRowProps) {
  const { id, kind, refNo, amountPaise, odometerKm, fuelMl, challanStatus } = entry
  const { tyrePosition, paidOn, nextDueOn, nextDueKm, source } = entry
  // Numbers are tested against null and not for truth, so a reading of 0 km is still shown. Fuel
  // is held in thousandths of a litre: 45500 stands for 45.5 litres.
  const more = dotted([
    odometerKm != null && trf('{0} km', odometerKm),
    fuelMl != null && trf('{0} litres', millisToQtyString(fuelMl)),
    tyrePosition,
    challanStatus && tr(wordIn(CHALLAN_STATUS, challanStatus)),
    paidOn && fmtDay(paidOn),
    nextDueOn && trf('next {0}', fmtDay(nextDueOn)),
    nextDueKm != null && trf('next at {0} km', nextDueKm),
    source === 'IMPORT' && tr('From a statement'),
  ])
  const doing = tr('add an entry')
  // An amount of zero is left out, and a missing reference leaves the title without a trailing
  // space. A challan counts as unpaid unless its status is PAID, so one without a status gets the
  // button too. The day of payment is taken when the button is pressed, not when the row is drawn,
  // and goes in the same request as the status.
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
        <DeedButton
          sends={`PATCH /fleet/upkeep/${id}`}
          doing={doing}
          label={tr('Mark paid')}
          send={(keyed) => editUpkeep(id, { challanStatus: 'PAID', paidOn: indiaDay() }, keyed)}
        />
      )}
      <DeedButton
        sends={`DELETE /fleet/upkeep/${id}`}
        doing={doing}
        title={tr('Take this entry off the list?')}
        asks=""
        label={tr('Remove')}
        send={(keyed) => removeUpkeep(id, keyed)}
      />
    </Card>
  )
}
