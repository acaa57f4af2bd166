/*
 * Lists stays by page, narrowed by a status chip and a search text. Both are kept as visit state;
 * the filter and a delayed copy of the text then form the request and the key of the paged load.
 * Rows open a stay, and an empty list offers either advice or a first booking, depending on
 * whether anything was narrowed.
 */
import { useVisitState } from '#/desks/kit/useVisitState'
import { Answer } from '#/desks/kit/Answer'
import { tr, trc } from '#/i18n/tr'
import { EmptyState } from '#/ui/compact/EmptyState'
import { LoadingRows } from '#/ui/compact/LoadingRows'
import { Btn } from '#/ui/doc/Btn'
import { Chips } from '#/ui/doc/Chips'
import { DocRow } from '#/ui/doc/DocRow'
import { Input } from '#/ui/doc/Input'
import { dotted } from '#/ui/dotted'
import { usePages } from '#/ui/page/usePages'
import { usePaused } from '#/ui/page/usePaused'
import { Words } from '#/ui/Words'
import { listRoomStays } from '../client'
import type { StayStatus } from '../rules/stay'
import { daysText, guestText, roomText } from './stayTexts'
import { statusTag } from './tags'

interface StayListProps {
  onOpen: (stayId: string) => void
  /**
   * Called only from the empty state of the unsearched open list.
   */
  onNew: () => void
}

/**
 * 'open' and 'all' are not statuses of a stay but choices of this list. A no-show has no chip of
 * its own.
 */
type Filter = 'open' | 'all' | Exclude<StayStatus, 'NO_SHOW'>

/**
 * A function and not a constant, so the words are looked up at each render instead of once when
 * the module loads.
 */
const FILTERS = (): readonly (readonly [Filter, string])[] => [
  ['open', trc('state', 'Open')],
  ['BOOKED', tr('Booked')],
  ['CHECKED_IN', tr('Checked in')],
  ['CHECKED_OUT', tr('Checked out')],
  ['CANCELLED', tr('Cancelled')],
  ['all', tr('All')],
]

/** Bookings and guests, those that are open first: who left without a bill is one of them. */
export function StayList({ onOpen, onNew }: StayListProps) {
  // Starts on the open stays. Under this filter a checked-out stay is tagged "Not billed" in place
  // of its usual status, since the missing bill is what keeps it in the list.
  const [filter, setFilter] = useVisitState<Filter>('stays', () => 'open')
  const [search, setSearch] = useVisitState('searched stay', () => '')
  // Lags behind what is typed, so that not each letter sends a request. While the two differ,
  // loading rows take the place of the list, and results of the old text are never shown under the
  // new one.
  const asked = usePaused(search)
  // 'all' turns into no status at all, while 'open' is sent on as it is, like a status.
  const status = filter === 'all' ? undefined : filter
  // The key joins everything the request depends on, for example "BOOKED 101". A further condition
  // in the request has to go into the key as well, or a change of it would not show there.
  const load = usePages(
    (page) => listRoomStays({ status, search: asked, page }),
    `${filter} ${asked}`,
  )
  // Spaces alone don't count as a search, but 'all' counts as narrowed because it is not the
  // starting filter.
  const isNarrowed = search.trim() !== '' || filter !== 'open'
  return (
    <>
      <Chips<Filter> options={FILTERS()} value={filter} onChange={setFilter} />
      <Input
        placeholder={tr('Stay no. or guest')}
        name=""
        value={search}
        onChangeText={setSearch}
        style={{ marginBottom: 8 }}
      />
      {search !== asked ? (
        <LoadingRows rows={4} />
      ) : (
        <Answer load={load}>
          {({ items }) => (
            <>
              {items.length === 0 &&
                (isNarrowed ? (
                  <EmptyState
                    title={tr('No stays here.')}
                    body={tr('Try another word, or another filter above.')}
                  />
                ) : (
                  <EmptyState
                    title={tr('No stays here.')}
                    body={tr('Every booking: the guest, the room, the nights and the bill.')}
                    actionLabel={tr('+ Book a room')}
                    onAction={onNew}
                  />
                ))}
              {items.map((stay) => (
                <DocRow
                  key={stay.id}
                  title={guestText(stay.customerName)}
                  sub={dotted([roomText(stay.roomNumber), daysText(stay)])}
                  subLines={2}
                  tag={
                    filter === 'open' && stay.status === 'CHECKED_OUT'
                      ? { label: tr('Not billed'), tone: 'bad' }
                      : statusTag(stay.status)
                  }
                  onPress={() => onOpen(stay.id)}
                >
                  <Words tone="quiet">{stay.number}</Words>
                </DocRow>
              ))}
              {load.hasMore && (
                <Btn kind="ghost" label={tr('Show more')} onPress={() => void load.more()} />
              )}
            </>
          )}
        </Answer>
      )}
    </>
  )
}
