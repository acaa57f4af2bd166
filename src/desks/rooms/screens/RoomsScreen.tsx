/*
 * Draws the rooms desk: a list side with three tabs, and beside it the views to book, read and
 * change a stay. `useModes` holds which view is open, and the callbacks of the board and the list
 * choose a new one by its mode. The tab is kept apart from that, in the state of the visit. When
 * the desk is opened with a prepared booking, it begins in the booking form.
 */
import { ListAndViews, type Views } from '#/desks/kit/ListAndViews'
import { type Modes, useModes } from '#/desks/kit/useModes'
import { useVisitState } from '#/desks/kit/useVisitState'
import { tr, trk } from '#/i18n/tr'
import { useConnection } from '#/store/useConnection'
import { ChipStrip } from '#/ui/page/ChipStrip'
import { Here, usePlace } from '#/ui/page/leaving'
import { Board } from '../parts/Board'
import { RoomSetup } from '../parts/RoomSetup'
import { StayEdit } from '../parts/StayEdit'
import { StayForm } from '../parts/StayForm'
import { StayList } from '../parts/StayList'
import { StayView } from '../parts/StayView'
import type { StayStart } from '../rules/stayStart'

/**
 * Each mode carries just what its view needs. The views get an id and not a stay, so a stay is not
 * handed over from the list.
 */
type RoomsMode =
  | { mode: 'newStay'; roomId?: string; start?: StayStart }
  | { mode: 'stay'; id: string }
  | { mode: 'editStay'; id: string }

/**
 * Takes the moves from `useModes` so that a view can lead on to another one: a new booking leads
 * to its stay, a stay to its editing, and a saved change back.
 */
const viewsOf = ({ open, replace, back }: Modes<RoomsMode>): Views<RoomsMode> => ({
  newStay: {
    title: trk('Book a room'),
    // What was said beforehand is put into the shape of the form here, with the guest's `id` as
    // `serverId`. The guests come as text: "3" becomes 3, while an empty text or none at all fails
    // the test above zero. The key is then left out, so that it cannot write over a default. Once
    // saved, the stay replaces the form.
    draw: ({ roomId, start }) => (
      <StayForm
        start={{
          roomId,
          guest: start?.guest && { serverId: start.guest.id, name: start.guest.name },
          checkOutOn: start?.outDay,
          ...(Number(start?.guests) > 0 && { guests: Number(start?.guests) }),
        }}
        onSaved={({ id }) => replace({ mode: 'stay', id })}
      />
    ),
  },
  stay: {
    title: trk('Room stay'),
    // Opened on top of the stay, so that `back` in the view below returns to it after saving.
    draw: ({ id }) => <StayView id={id} onEdit={() => open({ mode: 'editStay', id })} />,
  },
  editStay: {
    title: trk('Room stay'),
    draw: ({ id }) => <StayEdit id={id} onSaved={back} />,
  },
})

/**
 * The order here is the order of the chips. `Tab` is derived from it, and `TAB_WORDS` must then
 * have a word for each.
 */
const TABS = ['board', 'stays', 'setup'] as const
type Tab = (typeof TABS)[number]
const TAB_WORDS: Readonly<Record<Tab, string>> = {
  board: trk('Room board'),
  stays: trk('Stays'),
  setup: trk('Rooms & tariffs'),
}

interface RoomsScreenProps {
  /** What is known of a booking that is to be made at once. */
  start: StayStart | undefined
  /**
   * Has an effect only together with `start`; by itself it opens no form.
   */
  roomId: string | undefined
}

/** The desk of a lodge: its rooms, who is in them, and one bill a stay. */
export function RoomsScreen({ start, roomId }: RoomsScreenProps) {
  // Without `start` no view is open at first. An empty `roomId` is left out and not passed on as
  // undefined.
  const modes = useModes<RoomsMode>(() =>
    start ? { mode: 'newStay', start, ...(roomId && { roomId }) } : null,
  )
  const { choose } = modes
  const [tab, setTab] = useVisitState<Tab>('tab', () => 'board')
  const place = usePlace()
  const { online } = useConnection()
  const openStay = (id: string) => choose({ mode: 'stay', id })
  const newStay = () => choose({ mode: 'newStay' })
  // The setup tab differs twice: it has no "New" action, since that books a stay and adds no room,
  // and its content is not tied to `online` here. The board and the list of stays are drawn only
  // with a connection.
  return (
    <ListAndViews<RoomsMode>
      title={tr('Rooms')}
      sub={tr('Room board, check-in and check-out')}
      what={tr('Stays')}
      offline={tr(
        'Rooms and stays are kept on the server, so they can only be made and read online. Reconnect to see them.',
      )}
      modes={modes}
      {...(tab !== 'setup' && { action: { label: tr('New'), next: { mode: 'newStay' } } })}
      views={viewsOf(modes)}
      list={
        <>
          <ChipStrip
            label={tr('Rooms')}
            items={TABS.map((key) => ({ key, label: tr(TAB_WORDS[key]) }))}
            value={tab}
            onChange={(key) => {
              // Looking the key up in `TABS` narrows it to a `Tab` without a cast. Picking the tab
              // that is already open does nothing; any other change goes through `place.leave`, on
              // the same place that `Here` hands to the content below.
              const next = TABS.find((one) => one === key)
              if (next && next !== tab) place.leave(() => setTab(next))
            }}
          />
          <Here value={place}>
            {online && tab === 'board' && (
              <Board
                onStay={openStay}
                onBook={(id) => choose({ mode: 'newStay', roomId: id })}
                onSetup={() => setTab('setup')}
              />
            )}
            {online && tab === 'stays' && <StayList onOpen={openStay} onNew={newStay} />}
            {tab === 'setup' && <RoomSetup />}
          </Here>
        </>
      }
    />
  )
}
