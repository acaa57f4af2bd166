import { RateLines } from '#/desks/kit/RateLines'
import { deleteMechanicRate, type MechanicRate } from '#/desks/vehicles/client'
import type { Person } from './usePeople'

interface RateListProps {
  rates: readonly MechanicRate[]
  people: readonly Person[]
  /** For somebody who is not among the people any more. */
  unknown: string
}

export const RateList = ({ rates, people, unknown }: RateListProps) => (
  <RateLines
    rates={rates}
    titleOf={({ contactId }) => people.find(({ id }) => id === contactId)?.name ?? unknown}
    sends="DELETE /auto/mechanic-rates"
    remove={deleteMechanicRate}
  />
)
