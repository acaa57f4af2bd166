/*
 * Shows the sales of a chosen day and status, below a folded auction floor and the rate board. The
 * day picked here drives both the rate board and the page query, while the status narrows the
 * query alone. Pages come through `usePages` and `Answer` to `Sales`, which draws a `SaleRow` for
 * each sale it lets through and hands the lot's id back to the caller.
 */
import type { ReactNode } from 'react'
import { useFirst } from '#/books/reports/parts/useFirst'
import { Answer } from '#/desks/kit/Answer'
import { DatePick } from '#/desks/kit/DatePick'
import { Unfold } from '#/desks/kit/Unfold'
import { CloseForm } from '#/desks/kit/useDeed'
import { useVisitDay } from '#/desks/kit/useVisitDay'
import { useVisitState } from '#/desks/kit/useVisitState'
import { mandiSalesPage } from '#/desks/mandi/client'
import type { MandiSale } from '#/desks/mandi/types/sales'
import { tr, trc } from '#/i18n/tr'
import { EmptyState } from '#/ui/compact/EmptyState'
import { Btn } from '#/ui/doc/Btn'
import { Chips } from '#/ui/doc/Chips'
import { Note } from '#/ui/doc/Note'
import { usePages } from '#/ui/page/usePages'
import { QuickFloor } from './QuickFloor'
import { RateBoardCard } from './RateBoardCard'
import { SaleRow } from './SaleRow'

type Status = 'all' | 'unbilled' | 'billed' | 'cancelled'

/** The auction: selling lot after lot, the rates of a day, and every sale. */
export function SalesList({ onLot }: { onLot: (lotId: string) => void }) {
  const [day, setDay] = useVisitDay('sale day')
  const [status, setStatus] = useVisitState<Status>('sales', () => 'all')
  // "All" is not sent as a status: spreading `false` adds nothing, so the query is `{ day }`,
  // while "Billed" makes it `{ day, status: 'billed' }`. The string after it carries both choices,
  // so a new filter used in the query must be added there too.
  const load = usePages(
    (page) => mandiSalesPage({ day, ...(status !== 'all' && { status }) }, page),
    `${day} ${status}`,
  )
  return (
    <>
      <Note>
        {tr(
          "Every sale of a lot to a buyer. Sell from a lot's page; bill each buyer from Buyer bills.",
        )}
      </Note>
      <Unfold label={tr('Quick auction floor')} closeLabel={tr('Close the quick auction floor')}>
        {/* The next lot is called at once. */}
        <CloseForm value={null}>
          <QuickFloor />
        </CloseForm>
      </Unfold>
      <RateBoardCard day={day} />
      <DatePick label={tr('Sale day')} none={tr('Every day')} value={day} onChange={setDay} />
      <Chips
        options={[
          ['all', tr('All')],
          ['unbilled', tr('Not billed')],
          ['billed', trc('sale', 'Billed')],
          ['cancelled', tr('Cancelled')],
        ]}
        value={status}
        onChange={setStatus}
      />
      <Answer load={load}>
        {({ items }) => (
          <Sales items={items} onLot={onLot}>
            {load.hasMore && (
              <Btn kind="ghost" label={tr('Show more')} onPress={() => void load.more()} />
            )}
          </Sales>
        )}
      </Answer>
    </>
  )
}

interface SalesProps {
  items: readonly MandiSale[]
  onLot: (id: string) => void
  /** Below the last of them. */
  children: ReactNode
}

/**
 * `items` holds what has been loaded so far, and `useFirst` splits it again for drawing. Its hook
 * must run before the return for an empty list, as hooks have to be called in the same order on
 * each render.
 */
function Sales({ items, onLot, children }: SalesProps) {
  const { first, more } = useFirst(items)
  if (items.length === 0) {
    return (
      <EmptyState
        title={tr('No sales here')}
        body={tr('Open a lot from Arrivals and sell it to a buyer at the auction rate.')}
      />
    )
  }
  // `more` comes before `children`, so the button that asks the server for another page appears
  // only once `useFirst` has nothing further to offer from the sales already loaded.
  return (
    <>
      {first.map((sale) => (
        <SaleRow key={sale.id} sale={sale} onLot={() => onLot(sale.lotId)} />
      ))}
      {more || children}
    </>
  )
}
