/*
 * Shows the rental desk's front page: a row of filter chips, and under it either a self-contained
 * view or a searchable list of bookings. The chosen filter decides which, and it also decides
 * whether this component fetches at all. Typed text reaches the server only after usePaused lets
 * it through, while a scan or the search key looks a tag up at once and opens the booking it
 * finds. Filter and search live in RentalHome, so the search text is still there after a visit to
 * one of the views.
 */
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { Answer } from '#/desks/kit/Answer'
import { ScanButton } from '#/devices/scan/ScanButton'
import { tr, trc, trf, trk } from '#/i18n/tr'
import { isLost } from '#/net/refusals'
import { alert } from '#/platform/alert'
import { EmptyState } from '#/ui/compact/EmptyState'
import { LoadingRows } from '#/ui/compact/LoadingRows'
import { Chips } from '#/ui/doc/Chips'
import { errText } from '#/ui/doc/errText'
import { Input } from '#/ui/doc/Input'
import { Here, usePlace } from '#/ui/page/leaving'
import { useLoad } from '#/ui/page/useLoad'
import { usePaused } from '#/ui/page/usePaused'
import { cleanScan, matchScan } from '#/ui/reader/rules/scan'
import { Words } from '#/ui/Words'
import { listRentals } from '../client'
import type { RentalPage } from '../rules/booking'
import type { RentalStatus } from '../rules/rental'
import { DueBack } from './DueBack'
import { RentalRow } from './RentalRow'
import { RentalCalendarView } from './stock/RentalCalendarView'
import { RentalStockView } from './stock/RentalStockView'

/**
 * onNew is offered only where the open list is empty and nothing is searched for; see NoBookings.
 */
interface RentalHomeProps {
  onOpen: (id: string) => void
  onNew: () => void
}

/**
 * Three kinds of value share this type: the views that fetch for themselves (due, calendar,
 * stock), the list filters open and all, and the plain booking statuses.
 */
type Filter = 'open' | 'due' | 'calendar' | 'stock' | 'all' | RentalStatus

/**
 * A count of 3 with 'Booked ({0})' gives "Booked (3)". A count of 0, or one that has not been
 * loaded, gives the bare word, so no chip ever shows a zero.
 */
const counted = (word: string, template: string, count = 0): string =>
  count > 0 ? trf(template, count) : tr(word)

/**
 * The counts come with the list's own answer, so they are missing until it has loaded and the
 * chips must read well without them.
 */
const filtersOf = (
  counts: Partial<RentalPage['openCounts']>,
): readonly (readonly [Filter, string])[] => [
  ['open', trc('enquiry', 'Open')],
  ['due', tr('Due back')],
  ['calendar', tr('Calendar')],
  ['stock', trc('rentals', 'What you own')],
  ['BOOKED', counted(trk('Booked'), trk('Booked ({0})'), counts.BOOKED)],
  ['OUT', counted(trk('Out'), trk('Out ({0})'), counts.OUT)],
  ['RETURNED', tr('Returned')],
  ['CANCELLED', tr('Cancelled')],
  ['all', tr('All')],
]

/**
 * A filter named here must also have its own branch in RentalHome: the list is neither fetched nor
 * drawn for it.
 */
const isView = (filter: Filter): boolean => ['due', 'calendar', 'stock'].includes(filter)

/** Whose tag it is: the booking's number, however it was typed. */
async function findByTag(code: string): Promise<string | undefined> {
  // The search may bring back several bookings. matchScan then compares the code with the booking
  // number alone, so a customer or venue that happens to contain it does not count as the tag.
  const { items } = await listRentals({ search: code })
  return matchScan(items, code, ({ number }) => [number])?.id
}

/** Who types a name and presses the keyboard's search key has the list before them: nothing is missing. */
async function openTyped(text: string, onOpen: (id: string) => void): Promise<void> {
  const code = cleanScan(text)
  // An empty code stops here without a request, and a failed request is treated like no match. In
  // both cases the user simply stays on the list.
  const id = code && (await findByTag(code).catch(() => undefined))
  if (id) onOpen(id)
}

/**
 * Someone who scans expects a booking to open, so unlike openTyped this says aloud when there is
 * none or when the request fails. It catches its own errors, which lets the caller start it
 * without waiting.
 */
async function openScanned(code: string, onOpen: (id: string) => void): Promise<void> {
  try {
    const id = await findByTag(code)
    if (id) onOpen(id)
    else alert(tr('Not found'), trf('No booking has the tag {0}.', code))
  } catch (error) {
    // What could not be asked is not told as nothing.
    alert(isLost(error) ? tr('That did not work') : tr('Not found'), errText(error))
  }
}

/** The booking book: what is out, what is promised, and what the shop has to hire out. */
export function RentalHome({ onOpen, onNew }: RentalHomeProps) {
  const [filter, setFilter] = useState<Filter>('open')
  // Given to the stock view through Here, and asked again when a chip is pressed: the filter
  // changes only when leave runs the function it was handed.
  const place = usePlace()
  const [search, setSearch] = useState('')
  // Lags behind search while the user types. As long as the two differ, the list gives way to
  // loading rows, so the results of an older word never stand under a newer one.
  const asked = usePaused(search)
  // All is sent as no status. The names of the views pass through here too, but never reach the
  // request, because useLoad gets null for them.
  const status = filter === 'all' ? undefined : filter
  const load = useLoad(
    isView(filter) ? null : () => listRentals({ status: status as RentalStatus, search: asked }),
    [filter, asked],
  )
  // Open without a word is the starting point. Every other filter counts as narrowed, even All,
  // and a search of nothing but spaces does not.
  const isNarrowed = search.trim() !== '' || filter !== 'open'
  return (
    <>
      <Chips<Filter>
        options={filtersOf(load.data?.openCounts ?? {})}
        value={filter}
        onChange={(next) => place.leave(() => setFilter(next))}
      />
      {filter === 'due' && <DueBack onOpen={onOpen} />}
      {filter === 'calendar' && <RentalCalendarView onOpen={onOpen} />}
      {filter === 'stock' && (
        <Here value={place}>
          <RentalStockView />
        </Here>
      )}
      {!isView(filter) && (
        <>
          <View style={styles.search}>
            <Input
              placeholder={tr('Booking no., customer or venue')}
              name=""
              value={search}
              onChangeText={setSearch}
              onSubmitEditing={() => void openTyped(search, onOpen)}
              returnKeyType="search"
              style={styles.grow}
            />
            <ScanButton
              compact
              title={tr('Scan the booking tag')}
              onCode={(code) => {
                const text = cleanScan(code)
                if (!text) return null
                // The code also goes into the search box, so the list narrows to it even if no
                // booking opens.
                setSearch(text)
                void openScanned(text, onOpen)
                return text
              }}
            />
          </View>
          {search === asked ? (
            <Answer load={load}>
              {({ items, pagination }) => (
                <>
                  {items.length === 0 && <NoBookings isNarrowed={isNarrowed} onNew={onNew} />}
                  {items.map((b) => (
                    <RentalRow
                      key={b.id}
                      b={b}
                      isOpen={filter === 'open'}
                      onPress={() => onOpen(b.id)}
                    />
                  ))}
                  {pagination.total > items.length && items.length > 0 && (
                    <Words tone="quiet">
                      {trf(
                        'Showing the newest {0} of {1} — search to find the others.',
                        items.length,
                        pagination.total,
                      )}
                    </Words>
                  )}
                </>
              )}
            </Answer>
          ) : (
            <LoadingRows rows={4} />
          )}
        </>
      )}
    </>
  )
}

/**
 * An empty list has two meanings. After a search or another filter the advice is to look
 * elsewhere; on the plain open list it is to write the first booking.
 */
function NoBookings({ isNarrowed, onNew }: { isNarrowed: boolean; onNew: () => void }) {
  if (isNarrowed) {
    return (
      <EmptyState
        title={tr('No bookings here.')}
        body={tr('Try another word, or another filter above.')}
      />
    )
  }
  return (
    <EmptyState
      title={tr('No open bookings')}
      body={tr(
        'Write down what goes out, to whom and when it comes back. Take a deposit, record the return, and make the bill from the booking.',
      )}
      actionLabel={tr('+ New booking')}
      onAction={onNew}
    />
  )
}

const styles = StyleSheet.create({
  search: { flexDirection: 'row', gap: 8, marginVertical: 8 },
  grow: { flex: 1, minWidth: 0 },
})
