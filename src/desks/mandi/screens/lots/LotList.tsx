/*
 * Lists the arrivals by day, state and search text, and leads from there to a single lot, a new
 * arrival or the desk's other views. Day, filter and search are kept as visit state; together they
 * make up the request, and a change in one of them loads the list again. The loaded lots go
 * through totalsOf for the title and lineOf for the rows. A lot can also be opened by its tag,
 * from the box among the filters or from the scan button.
 */
import { formatPaise } from '#/billing/units'
import { Answer } from '#/desks/kit/Answer'
import { DatePick } from '#/desks/kit/DatePick'
import { Filters } from '#/desks/kit/Filters'
import { Lines } from '#/desks/kit/Lines'
import { useVisitDay } from '#/desks/kit/useVisitDay'
import { useVisitState } from '#/desks/kit/useVisitState'
import { listMandiLots } from '#/desks/mandi/client'
import { LOT_STATE_TAGS } from '#/desks/mandi/rules/lotTags'
import { lotTotals } from '#/desks/mandi/rules/lots'
import { lotWord } from '#/desks/mandi/rules/lotWord'
import type { MandiMode } from '#/desks/mandi/rules/modes'
import { qtyShown } from '#/desks/mandi/rules/quantities'
import type { LotFilter, MandiLot } from '#/desks/mandi/types/lots'
import { ScanButton } from '#/devices/scan/ScanButton'
import { tr, trf, trk } from '#/i18n/tr'
import { EmptyState } from '#/ui/compact/EmptyState'
import { Btn } from '#/ui/doc/Btn'
import { Chips } from '#/ui/doc/Chips'
import { fmtDay } from '#/ui/doc/fmtDay'
import { Input } from '#/ui/doc/Input'
import { dotted } from '#/ui/dotted'
import { GuideAnchor } from '#/ui/page/GuideAnchor'
import { useLoad } from '#/ui/page/useLoad'
import { usePaused } from '#/ui/page/usePaused'
import { bagCount, lotCount } from '#/desks/mandi/rules/counts'
import { Words } from '#/ui/Words'
import { StyleSheet, View } from 'react-native'
import { DeskButtons } from './DeskButtons'
import { useLotTag } from './useLotTag'

type Filter = LotFilter | 'all'

/**
 * The values double as the status sent to the server, apart from 'all', which is left out of the
 * request. The labels go through tr when they are drawn.
 */
const FILTERS: readonly (readonly [Filter, string])[] = [
  ['all', trk('All')],
  ['open', trk('To sell')],
  ['unsettled', trk('Sold, no patti yet')],
  ['SETTLED', trk('Settled')],
  ['CANCELLED', trk('Cancelled')],
]

/** The arrivals of a day, and the ways to the rest of the desk. */
export function LotList({ onOpen }: { onOpen: (next: MandiMode) => void }) {
  const [filter, setFilter] = useVisitState<Filter>('filter', () => 'all')
  const arrival = useVisitDay('day')
  // What still waits came on other days, too.
  const anyDay = useVisitState('waiting since', () => '')
  // Two days are kept side by side. 'open' and 'unsettled' share one that begins empty, so older
  // lots show as well; the other filters share the arrival day. Going from 'All' to 'To sell' and
  // back therefore finds the first day unchanged.
  const [day, setDay] = filter === 'open' || filter === 'unsettled' ? anyDay : arrival
  const [typed, setTyped] = useVisitState('search', () => '')
  // Trimmed after the pause, so 'onion ' and 'onion' are one search and a trailing space does not
  // load the list again.
  const search = usePaused(typed).trim()
  // One hook serves both ways of reading a tag: the text box feeds tag.take, and the scan button
  // calls tag.open, answering with the code when it was taken and null when not.
  const tag = useLotTag(onOpen)
  // What the request reads must also stand in the dependencies, or a changed filter would leave
  // the old list on the screen.
  const load = useLoad(
    () => listMandiLots({ day, status: filter === 'all' ? undefined : filter, search }),
    [day, filter, search],
  )
  return (
    <>
      <DeskButtons onOpen={onOpen} />
      <Filters
        chosen={[
          day ? fmtDay(day) : tr('Every day'),
          tr(FILTERS.find(([value]) => value === filter)?.[1] ?? ''),
        ]}
      >
        <DatePick label={tr('Arrival day')} none={tr('Every day')} value={day} onChange={setDay} />
        <Chips
          options={FILTERS.map(([value, label]) => [value, tr(label)] as const)}
          value={filter}
          onChange={setFilter}
        />
        <Input
          placeholder={tr('Scan a lot tag (QR)')}
          autoCapitalize="none"
          value={tag.scanned}
          onChangeText={tag.take}
        />
      </Filters>
      <View style={styles.search}>
        <Input
          placeholder={tr('Farmer, produce or vehicle')}
          value={typed}
          onChangeText={setTyped}
          style={styles.typed}
        />
        <ScanButton
          compact
          onCode={(code) => (tag.open(code) ? code : null)}
          miss={() => tr('This is not the code of a lot tag')}
        />
      </View>
      {tag.isWrong && <Words tone="danger">{tr('This is not the code of a lot tag')}</Words>}
      <GuideAnchor id="mandi.list">
        <Answer load={load}>
          {({ items }) =>
            items.length === 0 ? (
              <EmptyState {...nothing(day, filter === 'all' && !search)} />
            ) : (
              <Lines
                title={totalsOf(items, filter === 'CANCELLED')}
                items={items}
                none=""
                lineOf={(lot) => ({
                  ...lineOf(lot),
                  // lineOf at the foot gives the texts and the tag; the press is added here, where
                  // onOpen is known.
                  onPress: () => onOpen({ mode: 'lot', id: lot.id }),
                })}
              />
            )
          }
        </Answer>
      </GuideAnchor>
      <GuideAnchor id="mandi.newLot">
        <Btn label={tr('+ New arrival')} onPress={() => onOpen({ mode: 'newLot' })} />
      </GuideAnchor>
    </>
  )
}

/** A filter that fits no lot says nothing of what arrived. */
function nothing(day: string, isAll: boolean) {
  // With a search for onion on a day that brought 12 lots of wheat, 'No arrivals on…' would be
  // untrue.
  if (!isAll) return { title: tr('No lot fits'), body: tr('Choose another day, state or search.') }
  // An empty day stands for every day, so there is no date to name.
  return {
    title: day ? trf('No arrivals on {0}', fmtDay(day)) : tr('No arrivals yet'),
    body: tr(
      'Enter each lot as it comes in: the farmer, the produce, the bags and the net weight.',
    ),
  }
}

/**
 * withCancelled is true under the 'Cancelled' filter, whose lots are then the ones to be counted.
 */
function totalsOf(lots: readonly MandiLot[], withCancelled: boolean): string {
  const totals = lotTotals(lots, withCancelled)
  // Each unit keeps its own weight, as quantities in different units cannot be added: lots in kg
  // and in quintal end the title with two figures.
  return dotted([
    lotCount(totals.lots),
    bagCount(totals.bags),
    ...totals.byUnit.map(({ unit, netQty }) => `${qtyShown(netQty)} ${unit}`),
  ])
}

/**
 * The sale value appears from the first sale on; with sales at 0 the right side stays undefined
 * rather than showing a zero sum.
 */
function lineOf(lot: MandiLot) {
  const { label, tone } = LOT_STATE_TAGS[lot.status]
  return {
    title: dotted([lotWord(lot.lotNo), lot.produce]),
    sub: dotted([
      lot.farmerName,
      lot.farmerVillage,
      fmtDay(lot.arrivalDate),
      `${qtyShown(lot.netQty)} ${lot.unit}`,
      trf('{0} {1} left of this lot', qtyShown(lot.leftQty), lot.unit),
    ]),
    right: lot.sales > 0 ? formatPaise(lot.saleValuePaise) : undefined,
    tag: { label: tr(label), tone },
  }
}

const styles = StyleSheet.create({
  search: { flexDirection: 'row', alignItems: 'center', gap: 8, marginBottom: 10 },
  typed: { flex: 1, minWidth: 0 },
})
