/*
 * Lists the planned visits of a section that are late or coming up, within a window picked by
 * chips. The window is kept as visit state and sent to the server as a number of days, and a new
 * window or section loads again. Pressing a row opens the plan that the visit belongs to.
 */
import { useFirst } from '#/books/reports/parts/useFirst'
import { Answer } from '#/desks/kit/Answer'
import { useVisitState } from '#/desks/kit/useVisitState'
import { tr } from '#/i18n/tr'
import { EmptyState } from '#/ui/compact/EmptyState'
import { Chips } from '#/ui/doc/Chips'
import { DocRow } from '#/ui/doc/DocRow'
import { fmtDay } from '#/ui/doc/fmtDay'
import { dotted } from '#/ui/dotted'
import { useLoad } from '#/ui/page/useLoad'
import { getCareDue } from '../client'
import type { CareDueVisit } from '../rules/plan'
import type { CareSection } from '../rules/sections'
import { whose } from './whose'

/**
 * Texts and not numbers, because they serve as the values of the chips; '0' becomes 0 days, which
 * is today.
 */
type Window = '0' | '7' | '30'

interface DueListProps {
  section: CareSection
  onOpen: (planId: string) => void
}

export function DueList({ section, onOpen }: DueListProps) {
  const [days, setDays] = useVisitState<Window>('days', () => '7')
  const load = useLoad(() => getCareDue(section, Number(days)), [section, days])
  return (
    <>
      <Chips<Window>
        options={[
          ['0', tr('Today')],
          ['7', tr('7 days')],
          ['30', tr('30 days')],
        ]}
        value={days}
        onChange={setDays}
      />
      <Answer load={load} rows={3}>
        {({ items }) =>
          items.length === 0 ? (
            <EmptyState
              title={tr('Nothing is due.')}
              body={tr('Planned visits that are late or come up in the next days, soonest first.')}
            />
          ) : (
            <Due visits={items} onOpen={onOpen} />
          )
        }
      </Answer>
    </>
  )
}

interface DueProps extends Pick<DueListProps, 'onOpen'> {
  visits: readonly CareDueVisit[]
}

/**
 * A component of its own because useFirst is a hook: it can run only once the visits are there,
 * and not inside a branch of the list above. Rows are keyed by visit, since one plan can have
 * several due.
 */
function Due({ visits, onOpen }: DueProps) {
  const { first, more } = useFirst(visits)
  return (
    <>
      {first.map((visit) => (
        <DocRow
          key={visit.visitId}
          title={dotted([fmtDay(visit.plannedOn), whose(visit)])}
          sub={dotted([visit.procedure, visit.toothNo, visit.phone, visit.planNumber])}
          tag={
            visit.late ? { label: tr('Late'), tone: 'bad' } : { label: tr('Planned'), tone: 'wait' }
          }
          onPress={() => onOpen(visit.planId)}
        />
      ))}
      {more}
    </>
  )
}
