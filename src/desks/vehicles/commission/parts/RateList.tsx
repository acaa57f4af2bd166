import { tr } from '#/i18n/tr'
import { alert } from '#/platform/alert'
import { pct } from '#/settings/business/rules/percent'
import { Body } from '#/ui/page/Body'
import { Card } from '#/ui/page/Card'
import { problemText } from '#/ui/page/failures'
import { Line } from '#/desks/retail/parts/Line'
import { deleteMechanicRate, type MechanicRate } from '#/desks/vehicles/client'
import type { Person } from './usePeople'

interface RateListProps {
  rates: readonly MechanicRate[]
  people: readonly Person[]
  /** For somebody who is not among the people any more. */
  unknown: string
  online: boolean
  onRemoved: () => void
}

export function RateList({ rates, people, unknown, online, onRemoved }: RateListProps) {
  const remove = async (id: string) => {
    try {
      await deleteMechanicRate(id)
      onRemoved()
    } catch (error) {
      alert(problemText(error))
    }
  }
  const ask = (id: string) =>
    alert(tr('Remove this rate?'), undefined, [
      { text: tr('Keep'), style: 'cancel' },
      { text: tr('Remove'), style: 'destructive', onPress: () => void remove(id) },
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
    </Card>
  )
}
