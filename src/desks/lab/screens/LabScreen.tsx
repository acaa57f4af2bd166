/*
 * Puts the lab desk together: a list behind tabs, a form for a new sample and a view of one
 * sample. `useModes` holds which of these is open, and ListAndViews draws it from `viewsOf`. On
 * opening, `again` from the desk may carry a write, and its path decides whether the form or the
 * test list tab comes up first.
 */
import { useDesk } from '#/desks/kit/Desk'
import { ListAndViews, type Views } from '#/desks/kit/ListAndViews'
import { type Modes, useModes } from '#/desks/kit/useModes'
import { useVisitState } from '#/desks/kit/useVisitState'
import { tr, trk } from '#/i18n/tr'
import { Chips } from '#/ui/doc/Chips'
import { Here, usePlace } from '#/ui/page/leaving'
import { NewSample } from '../parts/NewSample'
import { SampleList } from '../parts/SampleList'
import { SampleView } from '../parts/SampleView'
import { TestList } from '../parts/TestList'
import type { SampleFilter } from '../rules/sample'

type LabMode = { mode: 'new' } | { mode: 'open'; id: string }

const viewsOf = ({ replace }: Modes<LabMode>): Views<LabMode> => ({
  new: {
    title: trk('Take a sample'),
    isForm: true,
    // The saved sample takes the place of its form through `replace`, while the list opens one
    // with `choose`.
    draw: () => <NewSample onSaved={(id) => replace({ mode: 'open', id })} />,
  },
  open: { title: trk('Lab sample'), draw: ({ id }) => <SampleView id={id} /> },
})

/** The desk of a laboratory. */
export function LabScreen() {
  const { again } = useDesk()
  // The path must match exactly, so a write of results or status, which has a longer path, does
  // not open the form.
  const modes = useModes<LabMode>(() =>
    again?.write.path === '/lab/orders' ? { mode: 'new' } : null,
  )
  return (
    <ListAndViews<LabMode>
      title={tr('Lab samples')}
      sub={tr('Samples, results and reports')}
      what={tr('Lab samples')}
      modes={modes}
      views={viewsOf(modes)}
      action={{ label: tr('Take'), next: { mode: 'new' } }}
      list={<Home onOpen={(id) => modes.choose({ mode: 'open', id })} />}
    />
  )
}

/**
 * The test list is a tab here but no filter of samples, so Home must draw TestList for it and
 * never pass it to SampleList.
 */
type Tab = SampleFilter | 'tests'

function Home({ onOpen }: { onOpen: (id: string) => void }) {
  const { again } = useDesk()
  // Changing tabs goes through `place.leave`, which is handed the change as a function instead of
  // having it run at once. The same place is given by Here to what the tab draws.
  const place = usePlace()
  const [tab, setTab] = useVisitState<Tab>('tab', () =>
    again?.write.path === '/lab/settings' ? 'tests' : 'open',
  )
  return (
    <>
      <Chips<Tab>
        options={[
          ['open', tr('To do')],
          ['ready', tr('Reports to hand over')],
          ['unbilled', tr('Not billed')],
          ['all', tr('All')],
          ['tests', tr('Test list')],
        ]}
        value={tab}
        onChange={(next) => place.leave(() => setTab(next))}
      />
      <Here value={place}>
        {tab === 'tests' ? <TestList /> : <SampleList filter={tab} onOpen={onOpen} />}
      </Here>
    </>
  )
}
