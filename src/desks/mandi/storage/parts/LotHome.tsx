/*
 * Shows the totals of the store and below them the list of lots, narrowed by a row of chips and a
 * search. The chip and the search text turn into a status and a query for the server, and useWhole
 * asks for the list by page number. Lots with a loan or interest are not a status the server is
 * asked for, so they are picked out here from the open ones. A press on a row hands the id of its
 * lot to onOpen.
 */
import { formatPaise } from '#/billing/units'
import { Answer } from '#/desks/kit/Answer'
import { useAside } from '#/desks/kit/useAside'
import { useVisitState } from '#/desks/kit/useVisitState'
import { useWhole } from '#/desks/kit/useWhole'
import { useFirst } from '#/books/reports/parts/useFirst'
import { tr, trc } from '#/i18n/tr'
import { EmptyState } from '#/ui/compact/EmptyState'
import { Card } from '#/ui/doc/Card'
import { Chips } from '#/ui/doc/Chips'
import { DocRow } from '#/ui/doc/DocRow'
import { Input } from '#/ui/doc/Input'
import { KV } from '#/ui/doc/KV'
import { dotted } from '#/ui/dotted'
import { usePaused } from '#/ui/page/usePaused'
import { bagCount } from '#/desks/mandi/rules/counts'
import { listWarehouseLots, warehouseSummary } from '../client'
import { rentUnbilledOf, type StorageLot } from '../rules/lot'
import { lotTag } from './lotTag'

type Filter = 'open' | 'loans' | 'CLOSED' | 'all'

/**
 * Loans ask the server for the same lots as open does. Undefined sends no status at all, so lots
 * in both states come back.
 */
const STATUS = { open: 'open', loans: 'open', CLOSED: 'CLOSED', all: undefined } as const

export function LotHome({ onOpen }: { onOpen: (id: string) => void }) {
  const [filter, setFilter] = useVisitState<Filter>('filter', () => 'open')
  const [search, setSearch] = useVisitState('search', () => '')
  // The list is loaded by this text and not by search, so that typing does not send a request for
  // each letter.
  const asked = usePaused(search)
  // It depends on the status and not on the chip: going from open to loans leaves it at "open", so
  // nothing is loaded again and only the filter below changes.
  const load = useWhole(
    (page) => listWarehouseLots({ page, status: STATUS[filter], search: asked }),
    [STATUS[filter], asked],
  )
  // Under loans a lot stays while either sum is above 0: one with its principal paid back and ₹40
  // of interest due is still listed. The other chips let every loaded lot through.
  return (
    <>
      <Totals />
      <Chips<Filter>
        options={[
          ['open', trc('state', 'Open')],
          ['loans', tr('Loans & interest')],
          ['CLOSED', tr('Closed')],
          ['all', tr('All')],
        ]}
        value={filter}
        onChange={setFilter}
      />
      <Input
        placeholder={tr('Lot no., depositor, goods or chamber')}
        autoCapitalize="none"
        value={search}
        onChangeText={setSearch}
        style={{ marginBottom: 8 }}
      />
      <Answer load={load}>
        {({ items }) => (
          <Lots
            lots={items.filter(
              ({ principalPaise, interestDuePaise }) =>
                filter !== 'loans' || principalPaise > 0 || interestDuePaise > 0,
            )}
            onOpen={onOpen}
          />
        )}
      </Answer>
    </>
  )
}

function Totals() {
  const data = useAside(warehouseSummary)
  // The list does not wait for the totals: without them the card is simply left out.
  if (!data) return null
  return (
    <Card gap={6}>
      <KV label={tr('Open lots')} value={String(data.openLots)} />
      <KV label={tr('Bags inside')} value={String(data.bagsInside)} />
      <KV label={tr('Loans out')} value={formatPaise(data.loanPaise)} />
      <KV label={tr('Interest due')} value={formatPaise(data.interestDuePaise)} />
      <KV strong label={tr('Rent not billed yet')} value={formatPaise(data.rentUnbilledPaise)} />
    </Card>
  )
}

interface LotsProps {
  lots: readonly StorageLot[]
  onOpen: (id: string) => void
}

function Lots({ lots, onOpen }: LotsProps) {
  // Called before the return for an empty list, because React needs the same hooks in the same
  // order on each render.
  const { first, more } = useFirst(lots)
  if (lots.length === 0) {
    return (
      <EmptyState
        title={tr('No lots here.')}
        body={tr(
          'Open a lot when a depositor brings goods: write the bags, the rent per bag and, if you lend against the stock, the loan terms.',
        )}
      />
    )
  }
  // The amount of a row is the rent still to be billed, not the loan, and it is left out at 0. The
  // principal stands in the smaller line, and only while some of it is out.
  return (
    <>
      {first.map((lot) => (
        <DocRow
          key={lot.id}
          title={dotted([lot.number, lot.depositorName])}
          sub={dotted([
            lot.commodity,
            lot.chamber,
            bagCount(lot.bagsBalance),
            lot.principalPaise > 0 && `${tr('Loan')} ${formatPaise(lot.principalPaise)}`,
          ])}
          amount={rentUnbilledOf(lot) > 0 ? formatPaise(rentUnbilledOf(lot)) : undefined}
          tag={lotTag(lot)}
          onPress={() => onOpen(lot.id)}
        />
      ))}
      {more}
    </>
  )
}
