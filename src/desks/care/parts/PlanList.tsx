/*
 * A searchable list of a section's plans, read from the server page by page. SearchList supplies
 * the search text and the page, while the section and the filter come from the caller.
 */
import { SearchList } from '#/desks/kit/SearchList'
import { tr, trc, trf } from '#/i18n/tr'
import { DocRow } from '#/ui/doc/DocRow'
import { fmtDay } from '#/ui/doc/fmtDay'
import { dotted } from '#/ui/dotted'
import { listCarePlans, type PlanFilter } from '../client'
import { type CareSection, words } from '../rules/sections'
import { whose } from './whose'

/**
 * The filter belongs to the caller; the list keeps no choice of its own.
 */
interface PlanListProps {
  section: CareSection
  /** Without one, all of them. */
  filter: PlanFilter | undefined
  onOpen: (id: string) => void
}

/**
 * The question names the section and filter that read depends on, so it differs whenever either
 * does. Without a filter it still differs, as 'dental undefined'. The next visit and the unbilled
 * count are given to a row only where there are any.
 */
export const PlanList = ({ section, filter, onOpen }: PlanListProps) => (
  <SearchList
    placeholder={tr('Plan no., name, phone or problem')}
    read={(search, page) => listCarePlans({ section, page, status: filter, search })}
    question={`${section} ${filter}`}
    empty={{
      title: tr(words(section).empty),
      body: tr(
        'Start a plan for a patient, pick the procedure and plan the visits: the price comes from your procedure list.',
      ),
    }}
    renderItem={(plan) => (
      <DocRow
        key={plan.id}
        title={dotted([plan.number, whose(plan)])}
        sub={dotted([
          fmtDay(plan.startedOn),
          trf('{0} done, {1} planned', plan.done, plan.planned),
          plan.nextVisitOn && `${trc('visit', 'Next')} ${fmtDay(plan.nextVisitOn)}`,
          plan.unbilled > 0 && `${tr('Not billed')} ${plan.unbilled}`,
        ])}
        tag={
          plan.status === 'OPEN'
            ? { label: trc('state', 'Open'), tone: 'wait' }
            : { label: tr('Closed'), tone: 'off' }
        }
        onPress={() => onOpen(plan.id)}
      />
    )}
  />
)
