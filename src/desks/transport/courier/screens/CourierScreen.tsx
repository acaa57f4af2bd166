/*
 * Joins the courier desk into one screen: a home with tabs, and the views for booking a parcel and
 * for an open one. useModes keeps which view is shown, and Home passes the id of a pressed row up
 * to it. Where the desk holds a write in `again`, its path decides the start: the booking form for
 * a consignment, the rate chart for the settings.
 */
import { useDesk } from '#/desks/kit/Desk'
import { ListAndViews, type Views } from '#/desks/kit/ListAndViews'
import { type Modes, useModes } from '#/desks/kit/useModes'
import { useVisitState } from '#/desks/kit/useVisitState'
import { tr, trc, trk } from '#/i18n/tr'
import { Chips } from '#/ui/doc/Chips'
import { Here, usePlace } from '#/ui/page/leaving'
import { BookForm } from '../parts/BookForm'
import { CodDesk } from '../parts/CodDesk'
import { ParcelList } from '../parts/ParcelList'
import { ParcelView } from '../parts/ParcelView'
import { RateChart } from '../parts/RateChart'
import { Report } from '../parts/Report'
import type { ParcelFilter } from '../rules/parcel'

type CourierMode = { mode: 'new' } | { mode: 'open'; id: string }

const viewsOf = ({ replace }: Modes<CourierMode>): Views<CourierMode> => ({
  new: {
    title: trk('Book a parcel'),
    isForm: true,
    // The new parcel takes the place of the form through replace, whereas a row of the list opens
    // its parcel through choose.
    draw: () => <BookForm onSaved={(id) => replace({ mode: 'open', id })} />,
  },
  open: { title: trk('Parcel'), draw: ({ id }) => <ParcelView id={id} /> },
})

/** The counter of a shop that sends parcels for others. */
export function CourierScreen() {
  const { again } = useDesk()
  // Null means that no view is chosen at the start, so the list shows.
  const modes = useModes<CourierMode>(() =>
    again?.write.path === '/courier/consignments' ? { mode: 'new' } : null,
  )
  return (
    <ListAndViews<CourierMode>
      title={tr('Courier parcels')}
      sub={tr('Parcels, cash on delivery, rate chart and your commission')}
      what={tr('Courier parcels')}
      modes={modes}
      views={viewsOf(modes)}
      action={{ label: trc('parcel', 'Book'), next: { mode: 'new' } }}
      list={<Home onOpen={(id) => modes.choose({ mode: 'open', id })} />}
    />
  )
}

/**
 * The last two are no parcel filters. Home handles them, and 'cod' as well, before the rest
 * reaches ParcelList as its filter.
 */
type Tab = ParcelFilter | 'rates' | 'report'

function Home({ onOpen }: { onOpen: (id: string) => void }) {
  const { again } = useDesk()
  const place = usePlace()
  const [tab, setTab] = useVisitState<Tab>('tab', () =>
    again?.write.path === '/courier/settings' ? 'rates' : 'open',
  )
  // The tab changes when place.leave runs the callback, and Here gives the same place to whatever
  // the tab draws. The key on ParcelList mounts a new list for each filter, so state kept inside
  // one list does not carry over to the next.
  return (
    <>
      <Chips<Tab>
        options={[
          ['open', trc('state', 'Open')],
          ['DELIVERED', tr('Delivered')],
          ['RETURNED', tr('Returned')],
          ['unbilled', tr('Not billed')],
          ['all', tr('All')],
          ['cod', tr('Cash on delivery')],
          ['rates', tr('Rate chart')],
          ['report', tr('Report')],
        ]}
        value={tab}
        onChange={(next) => place.leave(() => setTab(next))}
      />
      <Here value={place}>
        {tab === 'cod' ? (
          <CodDesk onOpen={onOpen} />
        ) : tab === 'rates' ? (
          <RateChart />
        ) : tab === 'report' ? (
          <Report />
        ) : (
          <ParcelList key={tab} filter={tab} onOpen={onOpen} />
        )}
      </Here>
    </>
  )
}
