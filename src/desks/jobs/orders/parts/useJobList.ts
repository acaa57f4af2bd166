import { useState } from 'react'
import { useSections } from '#/trade/useSections'
import { useTrade } from '#/trade/useTrade'
import { useLoad } from '#/ui/page/useLoad'
import { usePaused } from '#/ui/page/usePaused'
import { listJobOrders } from '../../client'
import { type JobKind, kindsFor, onlyKind } from '../../rules/kindsFor'

/** Lists of jobs by their step, and what else is shown in their place. */
export type JobFilter =
  | 'board'
  | 'working'
  | 'READY'
  | 'DELIVERED'
  | 'CANCELLED'
  | 'all'
  | 'calendar'
  | 'karigar'

const VIEWS: readonly JobFilter[] = ['board', 'calendar', 'karigar']

/** What is asked for, and what the server says to it. */
export function useJobList() {
  const trade = useTrade()
  const sections = useSections()
  const kinds = kindsFor(trade, sections)
  const [kind, setKind] = useState<JobKind | ''>(() => onlyKind(trade, sections) ?? '')
  const [filter, setFilter] = useState<JobFilter>('working')
  const [search, setSearch] = useState('')
  const asked = usePaused(search)
  // The view of another kind of job goes with its chip.
  const isGone =
    (filter === 'calendar' && kind !== '' && kind !== 'EVENT') ||
    (filter === 'karigar' && kind !== '' && kind !== 'TAILOR')
  const shown = isGone ? 'working' : filter
  const isList = !VIEWS.includes(shown)
  const list = useLoad(
    isList
      ? () =>
          listJobOrders({
            status: shown === 'all' ? undefined : shown,
            search: asked,
            ...(kind && { kind, sort: 'due' }),
          })
      : null,
    [shown, asked, kind],
  )
  return {
    trade,
    kinds,
    kind,
    setKind,
    filter: shown,
    setFilter,
    search,
    setSearch,
    /** What was typed is not asked for yet. */
    isTyping: search !== asked,
    isList,
    list,
  }
}

export type JobListState = ReturnType<typeof useJobList>
