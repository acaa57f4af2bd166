import { indiaDay } from '#/billing/indiaDay'
import { isQueued } from '#/net/keep/model'
import { LoadingRows } from '#/ui/compact/LoadingRows'
import { dotted } from '#/ui/dotted'
import { useLoad } from '#/ui/page/useLoad'
import { createMandiLot } from '#/desks/mandi/client'
import { newLot } from '#/desks/mandi/rules/lotForm'
import type { Desk } from '../desk'
import { LotFields } from './LotFields'
import { lotAgain } from './lotAgain'
import { lotWord } from '#/desks/mandi/rules/lotWord'

/** A new arrival, empty or with what is known of it already. */
export function LotForm({ desk }: { desk: Desk }) {
  const { again, start } = desk
  const { data: first } = useLoad(async () =>
    again ? lotAgain(again.body, indiaDay()) : newLot(indiaDay(), start),
  )
  if (!first) return <LoadingRows rows={4} />
  return (
    <LotFields
      first={first}
      again={again}
      onBack={desk.back}
      send={(lot, keyed, day) => createMandiLot({ ...lot, arrivalDate: day }, keyed)}
      tell={({ lotNo, produce }) => dotted([lotWord(lotNo), produce])}
      onSaved={(lot) => (isQueued(lot) ? desk.back() : desk.replace({ mode: 'lot', id: lot.id }))}
    />
  )
}
