/*
 * Lists the RA bills of all projects, narrowed by a status chip. Changing the chip changes the
 * dependency of the load, which then asks the server again, so no filtering is done on the loaded
 * rows. Rows draws what came back, and a press passes the bill's id up to the caller.
 */
import { View } from 'react-native'
import { formatPaise } from '#/billing/units'
import { useFirst } from '#/books/reports/parts/useFirst'
import { Answer } from '#/desks/kit/Answer'
import { useVisitState } from '#/desks/kit/useVisitState'
import { useWhole } from '#/desks/kit/useWhole'
import { tr, trc } from '#/i18n/tr'
import { EmptyState } from '#/ui/compact/EmptyState'
import { Chips } from '#/ui/doc/Chips'
import { DocRow } from '#/ui/doc/DocRow'
import { fmtDay } from '#/ui/doc/fmtDay'
import { Words } from '#/ui/Words'
import { listRaBills } from '../../client'
import { raTag } from '../../rules/raWords'
import type { RaListEntry } from '../../types/raBills'

/**
 * 'all' is known only to this screen and is turned into no status for the request; the other three
 * are sent as they are.
 */
type Filter = 'all' | 'unbilled' | 'billed' | 'cancelled'

/** Every RA bill of every site. */
export function RaList({ onOpen }: { onOpen: (id: string) => void }) {
  const [filter, setFilter] = useVisitState<Filter>('raFilter', () => 'all')
  // The filter has to be in the dependency list too, or a press on a chip would leave the old rows
  // standing.
  const load = useWhole(
    (page) => listRaBills({ page, status: filter === 'all' ? undefined : filter }),
    [filter],
  )
  return (
    <>
      <Words>{tr('Every running-account bill of every project, newest first.')}</Words>
      <View style={{ height: 10 }} />
      <Chips<Filter>
        options={[
          ['all', tr('All')],
          ['unbilled', tr('Measured — no bill yet')],
          ['billed', trc('ra bill', 'Billed')],
          ['cancelled', tr('Cancelled')],
        ]}
        value={filter}
        onChange={setFilter}
      />
      <Answer load={load}>{({ items }) => <Rows items={items} onOpen={onOpen} />}</Answer>
    </>
  )
}

function Rows({ items, onOpen }: { items: readonly RaListEntry[]; onOpen: (id: string) => void }) {
  // Hooks must run in the same order on each render, so this comes before the return for an empty
  // list. Below, first holds the rows to draw and more is placed after them.
  const { first, more } = useFirst(items)
  if (items.length === 0) {
    return (
      <EmptyState
        title={tr('No RA bills yet')}
        body={tr('Open a project and measure the work done to date: that is an RA bill.')}
      />
    )
  }
  return (
    <>
      {first.map((bill) => (
        <DocRow
          key={bill.id}
          title={`${bill.ra} · ${bill.projectName || '—'}`}
          sub={[bill.number, fmtDay(bill.measuredOn), bill.clientName].filter(Boolean).join(' · ')}
          amount={bill.figures ? formatPaise(bill.figures.netPayablePaise) : '—'}
          tag={raTag(bill)}
          onPress={() => onOpen(bill.id)}
        />
      ))}
      {more}
    </>
  )
}
