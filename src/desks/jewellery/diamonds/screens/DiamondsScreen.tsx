/*
 * Joins the three tabs of the diamond desk, parcels, job work and brokers, with the views for
 * adding and opening a parcel. Modes decide which view stands over the list, and the tab decides
 * what the list holds. When a refused write is to be taken up again, its path sets both at the
 * start, so the person lands where that form is.
 */
import { useDesk } from '#/desks/kit/Desk'
import { ListAndViews, type Views } from '#/desks/kit/ListAndViews'
import { type Modes, useModes } from '#/desks/kit/useModes'
import { useVisitState } from '#/desks/kit/useVisitState'
import { tr, trk } from '#/i18n/tr'
import type { Again } from '#/net/keep/again'
import { Chips } from '#/ui/doc/Chips'
import { Here, usePlace } from '#/ui/page/leaving'
import { Brokers } from '../parts/Brokers'
import { Jobs } from '../parts/Jobs'
import { ParcelForm } from '../parts/ParcelForm'
import { ParcelList } from '../parts/ParcelList'
import { ParcelView } from '../parts/ParcelView'

type ParcelMode = { mode: 'new' } | { mode: 'open'; id: string }
type Tab = 'parcels' | 'jobs' | 'brokers'

/**
 * Keyed by the mode names, so a new member of ParcelMode needs its view here.
 */
const viewsOf = ({ replace, back }: Modes<ParcelMode>): Views<ParcelMode> => ({
  new: {
    title: trk('Add a parcel'),
    isForm: true,
    // The form is replaced by the parcel just saved, instead of the parcel being put on top of it.
    draw: () => <ParcelForm onSaved={(id) => replace({ mode: 'open', id })} />,
  },
  open: {
    title: trk('Diamond parcel'),
    draw: ({ id }) => <ParcelView id={id} onGone={back} />,
  },
})

/** Where the form of a refused write stands. */
function refusedIn(again: Again | undefined): { mode: ParcelMode | null; tab: Tab } {
  // The path starts with a slash, so the first piece is empty and the second is the desk.
  // "/diamonds/parcels/p7/sell" gives the kind "parcels" and the id "p7". Without a refused write
  // both are undefined, which ends in the plain parcel list.
  const [, , kind, id] = again?.write.path.split('/') ?? []
  if (kind === 'jobs') return { mode: null, tab: 'jobs' }
  if (kind !== 'parcels') return { mode: null, tab: 'parcels' }
  // Adding posts to "/diamonds/parcels" with no id and so leads to the empty form; a sale or
  // removal carries the id and leads to that parcel, where its form is drawn.
  return { mode: id ? { mode: 'open', id } : { mode: 'new' }, tab: 'parcels' }
}

/** The desk of a diamond trader: parcels by the carat, work for others, and brokers. */
export function DiamondsScreen() {
  const { again } = useDesk()
  const modes = useModes<ParcelMode>(() => refusedIn(again).mode)
  const [tab, setTab] = useVisitState<Tab>('tab', () => refusedIn(again).tab)
  const place = usePlace()
  return (
    <ListAndViews<ParcelMode>
      title={tr('Diamond parcels')}
      sub={tr('Parcels by carat, job work and broker commission')}
      what={tr('Diamond parcels')}
      modes={modes}
      {...(tab === 'parcels' && { action: { label: tr('Add'), next: { mode: 'new' } } })}
      views={viewsOf(modes)}
      list={
        <>
          <Chips<Tab>
            options={[
              ['parcels', tr('Parcels')],
              ['jobs', tr('Job work')],
              ['brokers', tr('Brokers')],
            ]}
            value={tab}
            onChange={(next) => {
              // Changing the tab takes the present one, with any half-filled form in it, off the
              // screen. The switch is therefore handed to place.leave as a callback and not made
              // directly. Pressing the current tab does nothing.
              if (next !== tab) place.leave(() => setTab(next))
            }}
          />
          <Here value={place}>
            {tab === 'parcels' && (
              <ParcelList onOpen={(id) => modes.choose({ mode: 'open', id })} />
            )}
            {tab === 'jobs' && <Jobs />}
            {tab === 'brokers' && <Brokers />}
          </Here>
        </>
      }
    />
  )
}
