/*
 * Lists the saved rates with the name of each person and removes one after a confirmation. A rate
 * holds only a contactId, so the name is looked up among the people, with the unknown text for
 * somebody no longer there.
 */
import { tr } from '#/i18n/tr'
import { Line } from '#/desks/kit/Line'
import { useDeed } from '#/desks/kit/useDeed'
import { deleteMechanicRate, type MechanicRate } from '#/desks/vehicles/client'
import { alert } from '#/platform/alert'
import { pct } from '#/settings/business/rules/percent'
import { useConnection } from '#/store/useConnection'
import { Body } from '#/ui/page/Body'
import { Card } from '#/ui/page/Card'
import { Err } from '#/desks/kit/Err'
import type { Person } from './usePeople'

interface RateListProps {
  rates: readonly MechanicRate[]
  people: readonly Person[]
  /** For somebody who is not among the people any more. */
  unknown: string
}

export function RateList({ rates, people, unknown }: RateListProps) {
  const { online } = useConnection()
  // One deed serves the whole list, so there is a single problem text below the rows.
  const { problem, run } = useDeed({
    sends: 'DELETE /auto/mechanic-rates',
    record: 'one',
    doing: tr('change this'),
  })
  // Nothing is deleted until Remove is pressed in the dialog; Keep has no handler. Offline the
  // lines cannot be pressed.
  const ask = (id: string) =>
    alert(tr('Remove this rate?'), undefined, [
      { text: tr('Keep'), style: 'cancel' },
      {
        text: tr('Remove'),
        style: 'destructive',
        // The record is the same for all rows, so the rate's id goes along as the step to tell one
        // removal from another.
        onPress: () => void run((keyed) => deleteMechanicRate(id, keyed), { step: id }),
      },
    ])
  return (
    <Card>
      {rates.length === 0 && <Body dim>{tr('No commission rates yet.')}</Body>}
      {rates.map(({ id, contactId, rateBps }, at) => (
        <Line
          key={id}
          first={at === 0}
          title={people.find((one) => one.id === contactId)?.name ?? unknown}
          right={pct(rateBps)}
          onPress={online ? () => ask(id) : undefined}
        />
      ))}
      <Err text={problem} />
    </Card>
  )
}
