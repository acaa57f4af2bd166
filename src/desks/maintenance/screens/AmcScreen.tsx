/*
 * Shows the yearly contracts desk: a tabbed list, a form for a new contract and the view of one
 * contract. The mode held by useModes decides which of them is drawn, and viewsOf gives the title
 * and drawing for each mode. A tap in the list chooses the open mode with that contract's id, and
 * a saved form replaces itself with the contract it made.
 */
import { ListAndViews, type Views } from '#/desks/kit/ListAndViews'
import { type Modes, useModes } from '#/desks/kit/useModes'
import { useVisitState } from '#/desks/kit/useVisitState'
import { tr, trk } from '#/i18n/tr'
import { Chips } from '#/ui/doc/Chips'
import { ContractList } from '../parts/ContractList'
import { ContractView } from '../parts/ContractView'
import { NewContract } from '../parts/NewContract'
import { VisitList } from '../parts/VisitList'
import type { AmcFilter } from '../rules/contract'

/**
 * Only the open mode carries an id, so its view cannot be drawn without one.
 */
type AmcMode = { mode: 'new' } | { mode: 'open'; id: string }

const viewsOf = ({ replace }: Modes<AmcMode>): Views<AmcMode> => ({
  new: {
    title: trk('New AMC contract'),
    isForm: true,
    serverFigures: true,
    draw: () => <NewContract onSaved={(id) => replace({ mode: 'open', id })} />,
  },
  open: {
    title: trk('AMC contract'),
    // A contract can lead on to another one, whose id then takes the place of this one in the
    // mode.
    draw: ({ id }) => (
      <ContractView id={id} onOpen={(next) => replace({ mode: 'open', id: next })} />
    ),
  },
})

/** Yearly contracts to keep an appliance going: visits, parts and renewals. */
export function AmcScreen() {
  const modes = useModes<AmcMode>(() => null)
  return (
    <ListAndViews<AmcMode>
      title={tr('AMC contracts')}
      sub={tr('Yearly contracts, visits, parts and renewals')}
      what={tr('AMC contracts')}
      modes={modes}
      views={viewsOf(modes)}
      action={{ label: tr('New'), next: { mode: 'new' } }}
      list={<Home onOpen={(id) => modes.choose({ mode: 'open', id })} />}
    />
  )
}

/**
 * The visits tab has a list of its own. Handling it first narrows the tab to AmcFilter, so it can
 * go to ContractList as the filter.
 */
type Tab = AmcFilter | 'visits'

function Home({ onOpen }: { onOpen: (id: string) => void }) {
  const [tab, setTab] = useVisitState<Tab>('tab', () => 'active')
  return (
    <>
      <Chips<Tab>
        options={[
          ['active', tr('AMC contracts')],
          ['visits', tr('Visits to do')],
          ['renewal', tr('Renewals due')],
          ['all', tr('All')],
        ]}
        value={tab}
        onChange={setTab}
      />
      {tab === 'visits' ? (
        <VisitList onOpen={onOpen} />
      ) : (
        <ContractList filter={tab} onOpen={onOpen} />
      )}
    </>
  )
}
