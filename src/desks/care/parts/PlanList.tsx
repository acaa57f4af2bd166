import { Answer } from '#/desks/kit/Answer'
import { useVisitState } from '#/desks/kit/useVisitState'
import { tr, trc, trf } from '#/i18n/tr'
import { EmptyState } from '#/ui/compact/EmptyState'
import { Btn } from '#/ui/doc/Btn'
import { DocRow } from '#/ui/doc/DocRow'
import { fmtDay } from '#/ui/doc/fmtDay'
import { Input } from '#/ui/doc/Input'
import { dotted } from '#/ui/dotted'
import { usePages } from '#/ui/page/usePages'
import { usePaused } from '#/ui/page/usePaused'
import { listCarePlans, type PlanFilter } from '../client'
import { type CareSection, words } from '../rules/sections'
import { whose } from './whose'

interface PlanListProps {
  section: CareSection
  /** Without one, all of them. */
  filter: PlanFilter | undefined
  onOpen: (id: string) => void
}

export function PlanList({ section, filter, onOpen }: PlanListProps) {
  const [search, setSearch] = useVisitState('search', () => '')
  const asked = usePaused(search)
  const load = usePages(
    (page) => listCarePlans({ section, page, status: filter, search: asked }),
    `${section} ${filter} ${asked}`,
  )
  return (
    <>
      <Input
        placeholder={tr('Plan no., name, phone or problem')}
        autoCapitalize="none"
        value={search}
        onChangeText={setSearch}
        style={{ marginBottom: 8 }}
      />
      <Answer load={load}>
        {({ items }) => (
          <>
            {items.length === 0 && (
              <EmptyState
                title={tr(words(section).empty)}
                body={tr(
                  'Start a plan for a patient, pick the procedure and plan the visits: the price comes from your procedure list.',
                )}
              />
            )}
            {items.map((plan) => (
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
            ))}
            {load.hasMore && (
              <Btn kind="ghost" label={tr('Show more')} onPress={() => void load.more()} />
            )}
          </>
        )}
      </Answer>
    </>
  )
}
