/*
 * Switches between the commission report, the outstanding bills and the list of agents, mounting
 * only the chosen one.
 */
import { usePeriod } from '#/desks/kit/usePeriod'
import { useVisitState } from '#/desks/kit/useVisitState'
import { tr } from '#/i18n/tr'
import { Chips } from '#/ui/doc/Chips'
import { AgentList } from './AgentList'
import { Commission } from './Commission'
import { Outstanding } from './Outstanding'

type View = 'commission' | 'outstanding' | 'list'

/** Brokers who bring buyers, and earn on their bills. */
export function AgentsTab() {
  const [view, setView] = useVisitState<View>('agents', () => 'commission')
  // Held here and not in the views, so that a period picked under Commission still applies after
  // switching to Outstanding and back. The agent list takes no period.
  const period = usePeriod()
  return (
    <>
      <Chips<View>
        options={[
          ['commission', tr('Commission')],
          ['outstanding', tr('Outstanding by agent')],
          ['list', tr('Agent list and rates')],
        ]}
        value={view}
        onChange={setView}
      />
      {view === 'commission' && <Commission period={period} />}
      {view === 'outstanding' && <Outstanding range={period.range} />}
      {view === 'list' && <AgentList />}
    </>
  )
}
