/*
 * Takes down one upkeep entry for a vehicle and sends it through `addUpkeep`. The chosen kind
 * steers the whole form: it picks the label and example of the title, the label of the reference,
 * and which extra boxes are drawn. The fields come from `UPKEEP` and the words from
 * `UPKEEP_KINDS`, so a new kind touches both rules files as well as the conditions here.
 */
import { Boxes } from '#/desks/kit/Boxes'
import { FormFoot } from '#/desks/kit/FormFoot'
import { TextBox } from '#/desks/kit/TextBox'
import { useDeskForm } from '#/desks/kit/useDeskForm'
import { tr } from '#/i18n/tr'
import { Card } from '#/ui/doc/Card'
import { addUpkeep } from '../client'
import type { FleetVehicle } from '../records'
import { today, UPKEEP } from '../rules/boxes'
import { UPKEEP_KINDS } from '../rules/fleetWords'
import { OneOf } from './OneOf'

interface UpkeepFormProps {
  /** Those in use. */
  vehicles: readonly FleetVehicle[]
}

export function UpkeepForm({ vehicles }: UpkeepFormProps) {
  // With no vehicles the starting id is undefined, and `UPKEEP` marks the vehicle as needed.
  const form = useDeskForm({
    sends: 'POST /fleet/upkeep',
    record: 'new',
    fields: UPKEEP,
    start: { vehicleId: vehicles[0]?.id, onDate: today() },
    keeps: ['vehicleId', 'kind', 'onDate'],
    doing: tr('add an entry'),
    // The challan status begins as OPEN whatever the kind, so it is taken out of the entry and put
    // back for a CHALLAN alone. For FUEL the spread of `false` adds nothing, and the entry goes
    // without that key.
    send: ({ challanStatus, ...entry }, keyed) =>
      addUpkeep({ ...entry, ...(entry.kind === 'CHALLAN' && { challanStatus }) }, keyed),
    tell: ({ title }) => title,
  })
  const { kind, challanStatus } = form.values
  // The lookup needs no fallback, because the record type demands words for each upkeep kind.
  const words = UPKEEP_KINDS[kind]
  return (
    <Card>
      <OneOf
        {...form.of('vehicleId')}
        options={vehicles.map(({ id, vehicleNo }) => [id, vehicleNo] as const)}
      />
      <Boxes of={form} names={['kind', 'onDate']} />
      <TextBox {...form.of('title')} label={tr(words.label)} example={tr(words.title)} />
      <Boxes of={form} names={['amountPaise', 'odometerKm']} />
      {kind === 'TYRE' && <Boxes of={form} names={['tyrePosition']} />}
      {kind === 'FUEL' && <Boxes of={form} names={['litres']} />}
      {kind === 'SERVICE' && <Boxes of={form} names={['nextDueKm', 'nextDueOn']} />}
      {kind === 'CHALLAN' && <Boxes of={form} names={['challanStatus']} />}
      {kind === 'CHALLAN' && challanStatus === 'PAID' && <Boxes of={form} names={['paidOn']} />}
      <TextBox {...form.of('refNo')} label={tr(words.reference)} />
      <FormFoot form={form} label={tr('Keep this entry')} />
    </Card>
  )
}
