/*
 * Shows the open visits of all contracts and leads from each to its contract, where it can be
 * closed. VisitList loads them in one request without a filter or a page, and Visits draws the
 * rows that useFirst lets through, with its more element below them.
 */
import { useFirst } from '#/books/reports/parts/useFirst'
import { Answer } from '#/desks/kit/Answer'
import { tr } from '#/i18n/tr'
import { EmptyState } from '#/ui/compact/EmptyState'
import { DocRow } from '#/ui/doc/DocRow'
import { fmtDay } from '#/ui/doc/fmtDay'
import { dotted } from '#/ui/dotted'
import { useLoad } from '#/ui/page/useLoad'
import { listAmcVisits } from '../client'
import type { AmcVisit } from '../rules/contract'
import { statusTag } from './statusTag'

/** Every visit that is still to be made, the oldest first. */
export function VisitList({ onOpen }: { onOpen: (contractId: string) => void }) {
  // The reader is the same function on each render and depends on nothing, hence the empty list.
  const load = useLoad(listAmcVisits, [])
  return <Answer load={load}>{({ items }) => <Visits visits={items} onOpen={onOpen} />}</Answer>
}

interface VisitsProps {
  visits: readonly AmcVisit[]
  onOpen: (contractId: string) => void
}

/**
 * A row opens by contractId and not by the id of the visit, because the form that closes a visit
 * sits in the contract view.
 */
function Visits({ visits, onOpen }: VisitsProps) {
  // The hook has to stay above the early return below, since React needs the same hooks in the
  // same order on each render.
  const { first, more } = useFirst(visits)
  if (visits.length === 0) {
    return (
      <EmptyState
        title={tr('No visits waiting.')}
        body={tr('Every open visit ticket, oldest first. Open the contract to close one.')}
      />
    )
  }
  // Whether a visit is late is read from its overdue field and not worked out from dueOn here. The
  // other rows can take the DUE tag without a look at their status, as only open visits are
  // listed.
  return (
    <>
      {first.map((visit) => (
        <DocRow
          key={visit.id}
          title={dotted([
            visit.ticketNo,
            visit.kind === 'CALL' && tr('Breakdown call'),
            visit.clientName,
          ])}
          sub={dotted([
            fmtDay(visit.dueOn),
            visit.overdue && tr('late'),
            visit.appliance,
            visit.siteAddress,
          ])}
          tag={visit.overdue ? { label: tr('late'), tone: 'bad' } : statusTag('DUE')}
          onPress={() => onOpen(visit.contractId)}
        />
      ))}
      {more}
    </>
  )
}
