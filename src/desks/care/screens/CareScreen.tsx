/*
 * Draws the care desk of one section: a home list with tabs, a form for a new plan and a view of
 * one plan. Opening a plan from a list and finishing the form both end in the same "open" mode,
 * while the chosen tab is kept apart in visit state. A write that the desk holds in `again`
 * decides where the mode and the tab start.
 */
import { useDesk } from '#/desks/kit/Desk'
import { ListAndViews, type Views } from '#/desks/kit/ListAndViews'
import { type Modes, useModes } from '#/desks/kit/useModes'
import { useVisitState } from '#/desks/kit/useVisitState'
import { tr, trc, trk } from '#/i18n/tr'
import { Chips } from '#/ui/doc/Chips'
import { Here, usePlace } from '#/ui/page/leaving'
import type { PlanFilter } from '../client'
import { DueList } from '../parts/DueList'
import { NewPlan } from '../parts/NewPlan'
import { PlanList } from '../parts/PlanList'
import { PlanView } from '../parts/PlanView'
import { Procedures } from '../parts/Procedures'
import { type CareSection, words } from '../rules/sections'

type CareMode = { mode: 'new' } | { mode: 'open'; id: string }

const viewsOf = (section: CareSection, { replace }: Modes<CareMode>): Views<CareMode> => ({
  new: {
    title: trk('Start a plan'),
    isForm: true,
    // The form's mode gives way to the plan just made, found by the id that the form hands over.
    draw: () => <NewPlan section={section} onSaved={(id) => replace({ mode: 'open', id })} />,
  },
  open: { title: trk('Treatment plan'), draw: ({ id }) => <PlanView section={section} id={id} /> },
})

/** One desk for a dentist, a physiotherapist and an animal doctor. */
export function CareScreen({ section }: { section: CareSection }) {
  const { again } = useDesk()
  // Only the exact path of a new plan starts on the form; any other path, or none, gives no
  // starting mode.
  const modes = useModes<CareMode>(() =>
    again?.write.path === '/care/plans' ? { mode: 'new' } : null,
  )
  const { plans, sub } = words(section)
  return (
    <ListAndViews<CareMode>
      title={tr(plans)}
      sub={tr(sub)}
      what={tr(plans)}
      modes={modes}
      views={viewsOf(section, modes)}
      action={{ label: trc('plan', 'Start'), next: { mode: 'new' } }}
      list={<Home section={section} onOpen={(id) => modes.choose({ mode: 'open', id })} />}
    />
  )
}

/**
 * 'due' and 'procedures' draw lists of their own, and 'all' becomes an undefined filter before it
 * reaches the plan list.
 */
type Tab = PlanFilter | 'due' | 'all' | 'procedures'

interface HomeProps {
  section: CareSection
  onOpen: (id: string) => void
}

function Home({ section, onOpen }: HomeProps) {
  const { again } = useDesk()
  // A tab change is handed to this as a callback instead of being made directly, and the content
  // under the chips gets the same object through `Here`.
  const place = usePlace()
  // Any path that begins with '/care/settings' starts on the procedures, otherwise the open plans
  // come first.
  const [tab, setTab] = useVisitState<Tab>('tab', () =>
    again?.write.path.startsWith('/care/settings') ? 'procedures' : 'open',
  )
  return (
    <>
      <Chips<Tab>
        options={[
          ['open', trc('state', 'Open')],
          ['due', tr(words(section).due)],
          ['unbilled', tr('Not billed')],
          ['closed', tr('Closed')],
          ['all', tr('All')],
          ['procedures', tr('Procedures')],
        ]}
        value={tab}
        onChange={(next) => place.leave(() => setTab(next))}
      />
      <Here value={place}>
        {tab === 'procedures' ? (
          <Procedures section={section} />
        ) : tab === 'due' ? (
          <DueList section={section} onOpen={onOpen} />
        ) : (
          <PlanList section={section} filter={tab === 'all' ? undefined : tab} onOpen={onOpen} />
        )}
      </Here>
    </>
  )
}
