import { useEffect, useRef, useState } from 'react'
import { indiaDay } from '#/billing/indiaDay'
import { formatPaise } from '#/billing/units'
import { useFirst } from '#/books/reports/parts/useFirst'
import { tr, trf, trk } from '#/i18n/tr'
import { Words } from '#/ui/Words'
import { ScreenState } from '#/ui/compact/ScreenState'
import { Btn } from '#/ui/doc/Btn'
import { Chips } from '#/ui/doc/Chips'
import { fmtDay } from '#/ui/doc/fmtDay'
import { Input } from '#/ui/doc/Input'
import { dotted } from '#/ui/dotted'
import { DatePick } from '#/ui/form/DatePick'
import { useToday } from '#/ui/useToday'
import { GuideAnchor } from '#/ui/page/GuideAnchor'
import { useLoad } from '#/ui/page/useLoad'
import { usePaused } from '#/ui/page/usePaused'
import { listMandiLots } from '#/desks/mandi/client'
import { Line } from '#/desks/mandi/parts/Line'
import { LOT_STATE_TAGS } from '#/desks/mandi/rules/lotTags'
import type { MandiMode } from '#/desks/mandi/rules/modes'
import { lotTotals } from '#/desks/mandi/rules/lots'
import { qtyShown } from '#/desks/mandi/rules/quantities'
import type { LotFilter, MandiLot } from '#/desks/mandi/types/lots'
import { DeskButtons } from './DeskButtons'
import { lotWord } from '#/desks/mandi/rules/lotWord'

type Filter = LotFilter | 'all'

const FILTERS: readonly (readonly [Filter, string])[] = [
  ['all', trk('All')],
  ['open', trk('To sell')],
  ['unsettled', trk('Sold, no patti yet')],
  ['SETTLED', trk('Settled')],
  ['CANCELLED', trk('Cancelled')],
]

interface LotListProps {
  onOpen: (next: MandiMode) => void
  /** Another text whenever the lots may have changed: they are read anew then. */
  news: string
}

/** The arrivals of a day, and the ways to the rest of the desk. */
export function LotList({ onOpen, news }: LotListProps) {
  const today = indiaDay(useToday())
  const [chosen, setDay] = useState<string | null>(null)
  // A desk that stands open overnight goes on with the new day.
  const day = chosen ?? today
  const [filter, setFilter] = useState<Filter>('all')
  const [typed, setTyped] = useState('')
  const search = usePaused(typed).trim()
  const load = useLoad(
    () => listMandiLots({ day, status: filter === 'all' ? undefined : filter, search }),
    [day, filter, search],
  )
  const { reload } = load
  const read = useRef(news)
  useEffect(() => {
    if (read.current === news) return
    read.current = news
    void reload()
  }, [news, reload])
  const lots = load.data?.items ?? []
  const { first, more } = useFirst(lots, 100)
  return (
    <>
      <DeskButtons onOpen={onOpen} />
      <DatePick value={day} onChange={setDay} hint={tr('Every day')} label={tr('Arrival day')} />
      <Chips
        options={FILTERS.map(([value, label]) => [value, tr(label)] as const)}
        value={filter}
        onChange={setFilter}
      />
      <Input
        placeholder={tr('Farmer, produce or vehicle')}
        value={typed}
        onChangeText={setTyped}
        style={{ marginBottom: 10 }}
      />
      {lots.length > 0 && <Words>{totalsOf(lots, filter === 'CANCELLED')}</Words>}
      <GuideAnchor id="mandi.list" style={{ marginTop: 8 }}>
        <ScreenState
          loading={load.loading && !load.data}
          error={load.data ? undefined : load.error}
          onRetry={() => void load.reload()}
          skeletonRows={4}
          isEmpty={lots.length === 0}
          empty={nothing(day, filter === 'all' && !search)}
        >
          {first.map((lot) => (
            <LotLine key={lot.id} lot={lot} onPress={() => onOpen({ mode: 'lot', id: lot.id })} />
          ))}
          {more}
        </ScreenState>
      </GuideAnchor>
      <GuideAnchor id="mandi.newLot">
        <Btn label={tr('+ New arrival')} onPress={() => onOpen({ mode: 'newLot' })} />
      </GuideAnchor>
    </>
  )
}

/** A filter that fits no lot says nothing of what arrived. */
function nothing(day: string, isAll: boolean) {
  if (!isAll) return { title: tr('No lot fits'), body: tr('Choose another day, state or search.') }
  return {
    title: day ? trf('No arrivals on {0}', fmtDay(day)) : tr('No arrivals yet'),
    body: tr(
      'Enter each lot as it comes in: the farmer, the produce, the bags and the net weight.',
    ),
  }
}

function totalsOf(lots: readonly MandiLot[], withCancelled: boolean): string {
  const totals = lotTotals(lots, withCancelled)
  return dotted([
    trf('{0} lots · {1} bags', totals.lots, totals.bags),
    ...totals.byUnit.map(({ unit, netQty }) => `${qtyShown(netQty)} ${unit}`),
  ])
}

function LotLine({ lot, onPress }: { lot: MandiLot; onPress: () => void }) {
  const { label, tone } = LOT_STATE_TAGS[lot.status]
  return (
    <Line
      title={dotted([lotWord(lot.lotNo), lot.produce])}
      sub={dotted([
        lot.farmerName,
        lot.farmerVillage,
        fmtDay(lot.arrivalDate),
        `${qtyShown(lot.netQty)} ${lot.unit}`,
        trf('{0} {1} left of this lot', qtyShown(lot.leftQty), lot.unit),
      ])}
      right={lot.sales > 0 ? formatPaise(lot.saleValuePaise) : undefined}
      tag={{ label: tr(label), tone }}
      onPress={onPress}
    />
  )
}
